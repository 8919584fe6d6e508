#include "game/kit/buttons/TouchAreas.h"

#include "game/app/Application.h"
#include "game/kit/buttons/ButtonUtil.h"
#include "game/kit/buttons/press/TouchEffectFactory.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/views/ImageUtil.h"
#include "game/kit/views/QuickView.h"
#include "game/names/Sounds.h"
#include "game/names/ui.h"

namespace game {

Image* makeTouchArea(const Rectangle& area) {
    Image* image = ImageUtil::createSquare(app()->uiAtlas, ui::blackBack,
                                           {area.x, area.y, area.width, area.height, true});
    image->setAlpha(0);
    return image;
}

TouchButton* makeUnseenButton(Point size, TouchButton::TouchFunction onTouched) {
    constexpr bool IS_CENTERED = false;
    TouchButton* button =
        ButtonUtil::createButton(ui::blackBack, {}, {}, std::move(onTouched), nullptr, IS_CENTERED);
    button->setSize(size.x, size.y);
    button->setAlpha(0);
    return button;
}

TouchButton* makeScreenButton(TouchButton::TouchFunction onTouched) {
    return makeUnseenButton({DeviceInfo::stageWidth(), DeviceInfo::stageHeight()}, std::move(onTouched));
}

TouchButton* addIconButton(QuickView* icon, std::string_view name, const Callback<>& onTap) {
    const auto clickAndAct = [onTap] {
        playSound(ClickS);
        onTap();
    };
    Group* face = icon->content();
    const Rectangle drawn = face->bounds(face);
    TouchButton* button =
        face->addChild(makeUnseenButton({drawn.width, drawn.height}, icon->tied<TouchButton*>(clickAndAct)));
    button->setPosition(drawn.x, drawn.y);
    button->setName(name);
    button->setTouchEffectProcessor(
        TouchEffectFactory::createGeneralTouchEffectProcessor(face)->setUseDefaultOrigin(false));
    return button;
}

}  // namespace game
