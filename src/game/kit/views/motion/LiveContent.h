#pragma once
#include "engine/anim/Tween.h"
#include "game/app/Framework.h"

namespace game {

/// How far a pulse goes, in parts of the object's own scale, and the seconds of each way.
struct LiveContentScalesConfig {
    double min_scale = 0.97, max_scale = 1.03;
    double scale_time = 0.9;
};

/// An endless gentle pulse that draws the eye to a button or an icon. It begins at once; whoever made it
/// keeps it and destroys it.
class LiveContent : public Object {
public:
    explicit LiveContent(Node* object, const LiveContentScalesConfig& scales = {});

    /// The object keeps the scale that it has, until `resume`.
    void stop();
    void resume();
    /// Begins again from the object's own scale.
    void reset();
    /// Gives the object its own scale back and ends all its tweens, also those of others.
    void destroy();

protected:
    void build() override;

private:
    void shrink();
    void grow();
    void tweenTo(double scale, Callback<> then);
    void setScale(double scale);

    Ref<Node> _object;
    double _scaleX, _scaleY;
    LiveContentScalesConfig _scales;
    Ref<Tween> _tween;
};

}  // namespace game
