#pragma once
#include "game/events/seasonPass/look/PassArt.h"
#include "game/events/seasonPass/season/PassBar.h"
#include "game/kit/views/QuickView.h"

namespace game {

/// The way to the next step: coins fill it, and at its end waits a parcel. Its 0 0 is the middle of its left
/// end.
class SeasonPassProgressBar : public QuickView {
public:
    SeasonPassProgressBar(const PassLook& look, LibraryFrondel* library, Atlas* atlas)
        : _look(look), _library(library), _atlas(atlas) {}

    /// Gives the seconds that it moves.
    double show(const PassBar& bar);

private:
    void build() override;
    double way() const { return _way; }
    void setWay(double way);
    void drawPack(bool isFull);

    const PassLook& _look;
    Ref<LibraryFrondel> _library;
    Ref<Atlas> _atlas;
    PassBar _bar;
    double _way = 0;  // from 0 to 1
    Ref<Movie> _filling;
    Ref<SmartTextField> _count;
    Ref<Group> _pack;
};

}  // namespace game
