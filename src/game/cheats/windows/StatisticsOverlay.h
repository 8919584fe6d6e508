#pragma once
#include "engine/scene/Group.h"
#include "game/app/Framework.h"
#include "platform/Job.h"

namespace engine {
class TextField;
}

namespace game {

/// What the game costs, at the right edge: pictures a second, draw calls, memory of textures, living objects.
class StatisticsOverlay : public Group {
public:
    static void toggle();
    static void show();
    static bool isShown();

    /// Once for each picture.
    void draw(Painter& painter, const DrawState& outer) override;

protected:
    void build() override;

private:
    void update();

    Ref<TextField> _text;
    platform::Job _timer;
    int _pictures = 0;
};

}  // namespace game
