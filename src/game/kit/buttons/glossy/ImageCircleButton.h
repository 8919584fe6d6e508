#pragma once
#include "game/kit/buttons/glossy/ButtonBase.h"
#include "game/kit/buttons/glossy/ButtonKinds.h"
#include "game/names/ArtName.h"

namespace game {

struct CircleButtonData {
    Whole x = 0, y = 0;            // of its middle
    PictureName icon = {};         // none, if its kind has one drawn in
    const Atlas* atlas = nullptr;  // otherwise the interface's
};

/// A button of one picture with an icon in its middle:
///     ImageCircleButton::create(BlueCircleButton, {.x = 538, .y = 558, .icon = ui::ok_blue_icon_btn},
///     on<…>(this))
class ImageCircleButton : public ButtonBase {
public:
    static ImageCircleButton* create(const CircleButtonKind& kind, const CircleButtonData& data,
                                     TouchFunction touchFunction) {
        return make<ImageCircleButton>(kind, data, std::move(touchFunction));
    }
    ImageCircleButton(const CircleButtonKind& kind, const CircleButtonData& data, TouchFunction touchFunction)
        : ButtonBase(data.x, data.y, std::move(touchFunction), data.atlas), _kind(kind), _icon(data.icon) {}

protected:
    void createBack() override;
    void createFore() override;

    /// Both for subclasses that show something else. No fore object is no icon.
    virtual Node* createBackDisplayObject();
    virtual Node* createForeDisplayObject();

    CircleButtonKind _kind;

private:
    PictureName _icon;
};

}  // namespace game
