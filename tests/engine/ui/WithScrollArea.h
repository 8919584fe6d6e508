#pragma once
#include "engine/ui/ScrollArea.h"
#include "tests/support/DisplayTest.h"

namespace engine {

/// A window of 1000 × 1000 units on a strip that is 5000 high and starts at the top left of the stage.
class WithScrollArea : public DisplayTest {
protected:
    WithScrollArea() {
        area = root->addChild(make<ScrollArea>(1000, 1000));
        strip = area->content()->addChild(picture(1000, 5000));
        area->scrollStarted.addListener(always([this] { events.push_back("started"); }));
        area->scrollCompleted.addListener(always([this] { events.push_back("completed"); }));
        frame();
    }

    /// A finger goes so far up within the time, and lifts at once.
    void flick(double way, double seconds, double framesPerSecond = 60) {
        const auto frames = std::lround(seconds * framesPerSecond);
        press(500, 900);
        for (int i = 1; i <= frames; ++i) {
            frame(1 / framesPerSecond);
            move(500, 900 - way * i / frames);
        }
        lift(500, 900 - way);
        frame(1 / framesPerSecond);
    }

    ScrollArea* area;
    Image* strip;
    std::vector<std::string> events;
};

}  // namespace engine
