#pragma once
#include "game/kit/views/QuickView.h"

namespace game {

/// The penguin beside the wheel, and what he says. His 0 0 is the ground between his feet.
class FortuneHero : public QuickView {
public:
    enum Mood { GREETING, WAITING, CLAPPING, TENSE, GLAD };

    explicit FortuneHero(LibraryFrondel* library, Atlas* atlas);

    /// At once. Who greets or is glad waits again afterwards.
    void act(Mood mood);
    void say(std::string_view text);
    void hush();
    /// To his place, from the side of the screen; and back.
    void come();
    void leave();

    void destroy() override;

private:
    void build() override;
    void play(Mood mood);

    Ref<Movie> _figure;
    Ref<Group> _bubble;
    bool _hasCome = false;
    Mood _mood = WAITING;
};

}  // namespace game
