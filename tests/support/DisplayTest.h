/*
 * Gives engine tests a display without a game around it, whose time moves only when a test calls
 * frame or wait. Touches go straight to the display's touch handling, between frames.
 */
#pragma once
#include <gtest/gtest.h>

#include "core/Context.h"
#include "engine/Display.h"
#include "engine/scene/Mesh.h"

namespace engine {

/// A picture of a size of its own, without pixels.
inline Image* picture(double width, double height, double x = 0, double y = 0) {
    // The texture's area alone gives the size; it may be larger than its 100 × 100 page, as no
    // pixels are read here.
    Image* image = make<Image>(make<Texture>(make<TexturePage>(100, 100), Rectangle{0, 0, width, height}));
    image->setPosition(x, y);
    return image;
}

/// A stage of 1536 × 2048 units with clocks and fingers, whose time the test moves on.
class DisplayTest : public testing::Test {
protected:
    DisplayTest() : _entry(context) {
        display = make<Display>(platform::Size{1536, 2048}, 1536);
        context.set<Display>(display);
        display->start();
        root = display->root();
    }

    void frame(double seconds = 1.0 / 60) {
        display->advance(seconds);
        // Discarded objects go after each frame, so a test must not hold on to them across one.
        emptyBin();
    }
    void wait(double seconds, double framesPerSecond = 60) {
        // Rounded to whole frames: 0.5 seconds at 60 make 30, and less than half a frame makes
        // none.
        for (int i = 0; i < std::lround(seconds * framesPerSecond); ++i) frame(1 / framesPerSecond);
    }

    void press(double x, double y, int finger = 0) { touch(finger, TouchPhase::BEGAN, x, y); }
    void move(double x, double y, int finger = 0) { touch(finger, TouchPhase::MOVED, x, y); }
    void lift(double x, double y, int finger = 0) { touch(finger, TouchPhase::ENDED, x, y); }
    void tap(double x, double y) {
        press(x, y);
        lift(x, y);
    }
    void touch(int finger, TouchPhase phase, double x, double y) {
        context.enter([&] { display->touches().touch(finger, phase, {x, y}); });
    }

    Context context;
    Display* display;
    Group* root;

private:
    // Declared after context, so it is entered once that exists and left before it is destroyed.
    Context::Entry _entry;
};

}  // namespace engine
