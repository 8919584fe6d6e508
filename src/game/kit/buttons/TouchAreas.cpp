#include "game/kit/buttons/TouchAreas.h"

#include "engine/scene/Stage.h"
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

std::function<void()> clickAnd(Callback<> act) {
    return [act = std::move(act)] {
        playSound(ClickS);
        act();
    };
}

TouchButton* makeButtonOf(Group* face, const Rectangle& area, std::string_view name,
                          TouchButton::TouchFunction onTapped) {
    TouchButton* button = face->addChild(makeUnseenButton({area.width, area.height}, std::move(onTapped)));
    button->setPosition(area.x, area.y);
    button->setName(name);
    button->setTouchEffectProcessor(TouchEffectFactory::createGeneralTouchEffectProcessor(face));
    return button;
}

TouchButton* makeButtonOf(Group* face, Point size, std::string_view name,
                          TouchButton::TouchFunction onTapped) {
    return makeButtonOf(face, {-size.x / 2, -size.y / 2, size.x, size.y}, name, std::move(onTapped));
}

namespace {

/// Two fingers touch two icons at once, and what the first one opens lies over the other by now.
bool isCovered(const Group* face) {
    const Rectangle area = face->bounds(nullptr);
    const Node* foremost = face->stage()->hit({area.x + area.width / 2, area.y + area.height / 2});
    return !foremost || !face->contains(foremost);
}

}  // namespace

TouchButton* addIconButton(QuickView* icon, std::string_view name, const Callback<>& onTap) {
    Group* face = icon->content();
    const auto answer = icon->tied<TouchButton*>([face, act = clickAnd(onTap)] {
        if (!isCovered(face)) act();
    });
    TouchButton* button = makeButtonOf(face, face->bounds(face), name, answer);
    button->setTouchEffectProcessor(
        TouchEffectFactory::createGeneralTouchEffectProcessor(face)->setUseDefaultOrigin(false));
    return button;
}

}  // namespace game
