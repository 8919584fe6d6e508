#pragma once
#include "engine/anim/Clock.h"
#include "engine/gfx/Renderer.h"
#include "engine/input/TouchRouter.h"
#include "engine/scene/Stage.h"
#include "platform/Device.h"

namespace engine {

/// The game's stage with its clocks and touches, and the order of things in a frame: what came from outside,
/// the clocks, the steps, layout, drawing. There is one, `global<Display>()`.
class Display : public Object {
public:
    /// The screen in pixels. The stage is `stageWidth` wide, and as high as the screen's shape makes it.
    Display(platform::Size pixels, double stageWidth);

    Stage* stage() const { return _stage; }
    /// The game is in the root. Above it lie the start picture and the developer's windows.
    Group* root() const { return _root; }
    Group* overlay() const { return _overlay; }
    TouchRouter& touches() { return *_touches; }

    /// Seconds since the start, but for time spent stopped. Nearly everything is on it.
    Clock* clock() const { return _clock; }
    /// The same time, for what a paused board must not stop: curved flights, fades of music.
    Clock* pathClock() const { return _pathClock; }

    /// Sent so many times a second whatever the screen does, and at most four times in one frame.
    EventSender<> step{this};
    void setStepsPerSecond(int steps) { _stepLength = 1.0 / steps; }

    /// While stopped, the clocks and steps stand still.
    void start() { _isRunning = true; }
    void stop() { _isRunning = false; }
    bool isRunning() const { return _isRunning; }

    /// Moves everything on by the true time, by a second at most, and lays out what has changed.
    void advance(double seconds);
    /// Draws the present state, where there is a GPU: into a window of so many pixels, which on a desktop is
    /// often smaller than the screen that it stands for. In one of another shape the stage lies in the
    /// middle.
    void draw(platform::Size window);
    void draw() { draw(_pixels); }
    /// What the player sees: black where nothing is drawn.
    Bitmap picture();
    const Painter& painter() const { return _painter; }

    /// Calls once, after the steps and before the next picture.
    void layOutLater(Callback<> layout) { _layouts.push_back(std::move(layout)); }

    /// Another height of the stage; a stage unit stays as large as it was.
    void resize(platform::Size pixels);
    double pixelsPerUnit() const { return _pixelsPerUnit; }

protected:
    void build() override;

private:
    void runSteps(double seconds);
    void layOut();
    Renderer::View view(platform::Size window) const;

    platform::Size _pixels;
    double _pixelsPerUnit;
    Ref<Stage> _stage;
    Ref<Group> _root, _overlay;
    Ref<Clock> _clock, _pathClock;
    std::unique_ptr<TouchRouter> _touches;
    Painter _painter;
    std::vector<Callback<>> _layouts;
    double _stepLength = 1.0 / 60, _stepTime = 0;
    bool _isRunning = false;
};

}  // namespace engine
