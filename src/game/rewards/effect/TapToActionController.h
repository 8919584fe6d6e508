#pragma once
#include <optional>

#include "engine/scene/Group.h"
#include "game/kit/flows/BaseViewController.h"

namespace game {

class TapToActionElement;
class TouchButton;

/// Takes all taps on the screen and the back key, and tells of them while its text asks for one.
class TapToActionController : public BaseViewController {
public:
    /// Without a place the text stands above the foot of the screen.
    TapToActionController(std::string_view label, Group* container, std::optional<Point> position = {})
        : _label(label), _container(container), _position(position) {}

    void createTapTextOrSetVisible();
    void hideTapText();
    EventSender<> onTapTouched{this};

    void dispose() override;

protected:
    void onStart() override;

private:
    void takeBackKey();
    void onTap();

    std::string _label;
    Ref<Group> _container;
    std::optional<Point> _position;
    Ref<TouchButton> _button;
    Ref<TapToActionElement> _text;
};

}  // namespace game
