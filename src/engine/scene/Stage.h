#pragma once
#include "engine/input/Touch.h"
#include "engine/scene/Group.h"

namespace engine {

/// The root of all that is shown. Its space is the one of touches and of `localToGlobal`.
class Stage : public Group {
public:
    Stage(double width, double height) : _width(width), _height(height) {}

    double stageWidth() const { return _width; }
    double stageHeight() const { return _height; }
    Rectangle area() const { return {0, 0, _width, _height}; }
    void resize(double width, double height);

    Stage* stage() const override { return const_cast<Stage*>(this); }
    /// A touch that nobody takes is the stage's own.
    Node* hit(Point point) override;

    EventSender<> resized{this};
    EventSender<Key> keyDown{this}, keyUp{this};

private:
    double _width, _height;
};

}  // namespace engine
