#pragma once
#include "game/kit/views/Controller.h"

namespace game {

/// Shows the box of every text on the screen, so that one sees which has no room in another language.
class TextBorders : public Controller {
public:
    static void toggle();
    static bool areShown();

    void destroy() override;

protected:
    void build() override;

private:
    void draw();

    Ref<Group> _boxes;
};

}  // namespace game
