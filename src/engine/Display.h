#pragma once
#include "engine/anim/Clock.h"
#include "engine/gfx/Renderer.h"
#include "engine/input/TouchRouter.h"
#include "engine/scene/Stage.h"
#include "platform/App.h"

namespace engine {

/// The game's stage with its clocks and touches, and the order of things in a frame: what came from outside,
/// the clocks, the steps, layout, drawing. Steps run 60 times a second whatever the display does.
class Display : public Object {
public:
    /// The screen in pixels; the stage is `stageWidth` wide, and as high as the screen's shape makes it.
    Display(platform::Size pixels, double stageWidth);

    Stage* stage() const { return _stage; }
    /// Above everything: the start picture, developer's windows.
    Group* overlay() const { return _overlay; }
    /// Seconds since the start, but for time spent in the background. Nearly everything is on it.
    Clock& clock() const { return *_clock; }
    /// The same time for what the board's pause must not stop: curved flights, fades of music.
    Clock& pathClock() const { return *_pathClock; }
    TouchRouter& touches() { return _touches; }

    /// Sent 60 times a second, at most four times in one frame.
    EventSender<> step{this};
    int framesPerSecond() const { return _stepsPerSecond; }
    void setFramesPerSecond(int steps) { _stepsPerSecond = steps; }

    void start() { _isRunning = true; }
    void stop() { _isRunning = false; }
    bool isRunning() const { return _isRunning; }

    /// The pixels change, the size of a stage unit stays.
    void resize(platform::Size pixels);
    double pixelsPerUnit() const { return _pixelsPerUnit; }
    Renderer::View view() const;

    /// Moves everything on by the true time, at most a second; nothing while stopped.
    void advance(double seconds);
    /// Draws the present state, if there is a GPU.
    void draw();
    const Painter& painter() const { return _painter; }

    /// What must lay itself out before the next picture registers here for once.
    void layOutLater(Callback<> layout) { _layouts.push_back(std::move(layout)); }

protected:
    void build() override;

private:
    void step60(double seconds);
    void layOut();

    platform::Size _pixels;
    double _pixelsPerUnit;
    Ref<Stage> _stage;
    Ref<Group> _root, _overlay;
    Ref<Clock> _clock, _pathClock;
    TouchRouter _touches;
    Painter _painter;
    std::vector<Callback<>> _layouts;
    int _stepsPerSecond = 60;
    double _stepTime = 0;
    bool _isRunning = false;
};

}  // namespace engine
