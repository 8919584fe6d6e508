#pragma once
#include "game/kit/views/View.h"
#include "game/kit/views/motion/LiveContent.h"

namespace game {

/// The place among the friends under a dialog that invites the player to find more.
class FacebookConnectPanel : public View {
public:
    /// Its upper left corner.
    FacebookConnectPanel(Point pos, Callback<> pressCallback)
        : _pos(pos), _pressCallback(std::move(pressCallback)) {}

protected:
    void build() override;

private:
    void createIcon();
    void createButton();
    void onPressed();
    void onReleased();
    Tween& springTo(double scale);

    Point _pos;
    Callback<> _pressCallback;
    Ref<LiveContent> _pulse;
};

}  // namespace game
