#pragma once
#include "game/kit/views/QuickView.h"
#include "game/names/SoundClass.h"

namespace game {

/// Somebody in an event's dialog. He speaks at once, and again with each round of his movie, whose 0 0 is
/// his place. Without a voice he is silent.
class TalkingHero : public QuickView {
public:
    TalkingHero(LibraryFrondel* library, MovieName movie, SoundClass voice)
        : _library(library), _name(movie), _voice(voice) {}

    void destroy() override;

private:
    void build() override;

    Ref<LibraryFrondel> _library;
    MovieName _name;
    SoundClass _voice;
};

}  // namespace game
