#pragma once
#include "game/kit/views/QuickView.h"
#include "game/names/SoundClass.h"

namespace game {

/// The squirrel in a dialog. It speaks at once, and again with each round of its movie; its feet are at 0 0.
class TalkingSquirrel : public QuickView {
public:
    TalkingSquirrel(LibraryFrondel* library, MovieName movie, SoundClass voice)
        : _library(library), _name(movie), _voice(voice) {}

    void destroy() override;

private:
    void build() override;

    Ref<LibraryFrondel> _library;
    MovieName _name;
    SoundClass _voice;
};

}  // namespace game
