#include "game/events/doubleProfit/DoubleProfitWelcomeDialog.h"

#include "game/app/DiamondsBehind.h"
#include "game/calendar/TimerElement.h"
#include "game/cloud/logs/CloudLog.h"
#include "game/events/doubleProfit/DoubleProfitGlobalTimer.h"
#include "game/events/doubleProfit/DoubleProfitManager.h"
#include "game/events/doubleProfit/names/double_profit.h"
#include "game/kit/buttons/ButtonUtil.h"
#include "game/kit/resources/ResourceMapper.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/Sounds.h"
#include "game/shop/DiamondsShopFacade.h"

namespace game {

ResourceLoadLibrary DoubleProfitWelcomeDialog::artSet() {
    return ResourceMapper::createInstalledLibrary("double_profit");
}

DoubleProfitWelcomeDialog::DoubleProfitWelcomeDialog(Opening opening)
    : EventDialog(artSet()), _opening(opening) {}

DialogLook DoubleProfitWelcomeDialog::look() const {
    return {.frame = {doubleProfit::dialogue_double_profit_c1, 880, 900, -27, 670, {-23, 16}},
            .title = getText("DV_welcom_title"),
            .titleSize = 80,
            .library = eventLibrary(artSet())};
}

void DoubleProfitWelcomeDialog::fill() {
    own(DiamondsBehind::hold());
    Movie* shine = ImageUtil::createLoopPlayMovie(doubleProfit::double_profit_shine_a1, libraryDefault(),
                                                  {.x = middle().x, .y = middle().y});
    panel()->addChildAt(shine, 0);
    globalClock()->add(shine);
    if (DoubleProfitManager::getInstance()->offer()) {
        TimerElement* timer = addChild(make<TimerElement>(TimerLook{.maxWidth = 400, .size = 76}));
        timer->setPosition({middle().x, 130});
        timer->follow(*DoubleProfitGlobalTimer::getInstance());
    }
    addText(getText("DV_welcom_descr"), {.y = 345, .size = 58, .width = 640, .height = 230});
    addChild(ImageUtil::createLoopPlayMovie(doubleProfit::double_profit_gifts_a1, libraryDefault(),
                                            {.x = middle().x, .y = 740}),
             ANIMATED);
    Node* back = ImageUtil::createStaticMovie(doubleProfit::btn_short_green2_c1, libraryDefault(),
                                              {.touchable = true});
    addChild(ButtonUtil::createDisplayTextButton(
                 back, {.text = getText("DV_welcom_btn"), .size = 76, .maxWidth = 380, .hasShadow = true},
                 Point{middle().x, 890}, on<&DoubleProfitWelcomeDialog::goOn>(this)),
             ANIMATED);
    log(_opening == BY_MAP ? "show" : "sho");
    DoubleProfitManager::getInstance()->updateWelcomeShownTime();
}

void DoubleProfitWelcomeDialog::goOn() {
    if (isLocked()) return;
    playSound(ClickS);
    _hasGoneOn = true;
    log("btn_view");
    forceClose();
    DiamondsShopFacade::getInstance()->openShopDialog(false);
}

void DoubleProfitWelcomeDialog::onRemove() {
    if (!_hasGoneOn) log("btn_close");
    EventDialog::onRemove();
}

void DoubleProfitWelcomeDialog::log(std::string_view act) const {
    CloudLog::logDialogsShowing(join(_opening == BY_MAP ? "DV_avto_" : "DV_icon_", act), "DoubleValue");
}

}  // namespace game
