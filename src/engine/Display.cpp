#include "engine/Display.h"

#include "core/Context.h"

namespace engine {

namespace {

constexpr double LONGEST_FRAME = 1;      // seconds: after a busy moment nothing is flung to its end
constexpr double UPLOADS_PER_FRAME = 4;  // milliseconds
constexpr int MOST_STEPS = 4;

// A frame of 60 a second lasts now a little less, now a little more than a step: each still gets exactly one.
constexpr double EARLY = 0.25;

}  // namespace

Display::Display(platform::Size pixels, double stageWidth)
    : _pixels(pixels), _pixelsPerUnit(pixels.width / stageWidth) {}

void Display::build() {
    _stage = make<Stage>(_pixels.width / _pixelsPerUnit, _pixels.height / _pixelsPerUnit);
    _root = make<Group>();
    _overlay = make<Group>();
    _stage->addChild(_root);
    _stage->addChild(_overlay);
    _clock = make<Clock>();
    _pathClock = make<Clock>();
    _pathClock->setUsualEasing("easeOutQuad");  // what flies comes to rest softly
    _touches = std::make_unique<TouchRouter>(_stage);
}

void Display::resize(platform::Size pixels) {
    _pixels = pixels;
    _stage->resize(pixels.width / _pixelsPerUnit, pixels.height / _pixelsPerUnit);
}

void Display::advance(double seconds) {
    if (_isRunning && seconds > 0) {
        seconds = std::min(seconds, LONGEST_FRAME);
        _clock->advanceTime(seconds);
        _pathClock->advanceTime(seconds);
        runSteps(seconds);
    }
    layOut();
}

void Display::runSteps(double seconds) {
    _stepTime += seconds;
    for (int steps = 0; steps < MOST_STEPS && _stepTime > _stepLength * (1 - EARLY); ++steps) {
        _stepTime -= _stepLength;
        guarded([&] { step.dispatch(); });
    }
    _stepTime = std::min(_stepTime, _stepLength);
}

void Display::layOut() {
    // A layout may ask for another one: that waits for the next picture.
    for (const Callback<>& layout : std::exchange(_layouts, {})) guarded([&] { layout(); });
}

Renderer::View Display::view(platform::Size window) const {
    const auto [left, top, width, height] = platform::fitInto(window, _pixels);
    // Whole pixels make the shape a little wrong. The stage covers them all: a bare row would be a bright
    // line.
    const double scale = std::max(width / _stage->stageWidth(), height / _stage->stageHeight());
    return {width, height, scale, left, window.height - top - height};
}

void Display::draw(platform::Size window) {
    const auto renderer = global<Renderer>();
    if (!renderer) return;
    renderer->upload(UPLOADS_PER_FRAME);
    _painter.paint(*_stage);
    renderer->draw(_painter, view(window));
}

Bitmap Display::picture() {
    const auto renderer = global<Renderer>();
    if (!renderer) return {};
    _painter.paint(*_stage);
    Bitmap picture = renderer->drawToBitmap(_painter, view(_pixels));
    for (size_t alpha = 3; alpha < picture.pixels.size(); alpha += 4) picture.pixels[alpha] = 255;
    return picture;
}

}  // namespace engine
