#pragma once
#include "game/events/seasonPass/SeasonPassFeatureManager.h"
#include "game/kit/texts/SmartTextField.h"
#include "game/kit/views/QuickView.h"

namespace game {

/// The coins on the way to the next prize, around 0 0. After a win it shows them arrive; a tap opens the
/// ladder.
class SeasonPassProgressCounterView : public QuickView {
public:
    /// Without points nothing arrives.
    SeasonPassProgressCounterView(const PassCounterBefore& before, int points)
        : _before(before), _points(points) {}

private:
    void build() override;
    void draw(const PassBar& bar);
    void drawPack(const PassBar& bar, bool isFull);
    void addCoins();
    void arrive(const PassBar& bar);
    void beat();
    void onTap();
    void onLadderClosed();

    const PassCounterBefore _before;
    int _points;
    Ref<Group> _drawn, _pack;
    Ref<Movie> _filling;
    Ref<SmartTextField> _count;
    Ref<Image> _coin;
};

}  // namespace game
