/*
 * Lets the player pick boosters in a tray above the banner and hands the choice to the manager on
 * closing. The slots keep their own selection, and onClose() reads it from them, so the next
 * button and the back key both end in the same place. The first visits may add a tutorial, which
 * goes away at the first touch on a slot.
 */
#include "game/play/timeBoosters/TimeBoostersDialog.h"

#include "game/analytics/CommonLogger.h"
#include "game/app/Application.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/device/IBanner.h"
#include "game/kit/texts/TextUtil.h"
#include "game/play/timeBoosters/names/ui.h"
#include "game/wallet/TimeBoostersManager.h"

namespace game {

namespace {

constexpr DialogFrame TRAY{.width = 1500, .height = 500, .titleY = -84, .titleWidth = 560, .isTiled = true};
constexpr double SLOTS_X = 590, SLOTS_Y = 262, NEXT_X = 1280, BANNER_Y = -310;

}  // namespace

DialogLook TimeBoostersDialog::look() const {
    return {.frame = TRAY,
            .title = getText("pre_level_boost_dialog_title"),
            .closedBy = ClosedBy::BACK_KEY,
            .shadow = 0.2};
}

void TimeBoostersDialog::adaptDialogSize() {
    const double scale = DeviceInfo::isPhone() ? 1 : 0.75;
    panel()->setScale(scale);
    // Centres the scaled tray and rests it on the banner's upper edge. On a stage 2000 wide, a
    // phone gets x = (2000 - 1500) / 2 = 250; at scale 0.75 the tray is 1125 wide and x is 437.5.
    panel()->setPosition((DeviceInfo::stageWidth() - TRAY.width * scale) / 2,
                         bannerTop() - TRAY.height * scale);
}

void TimeBoostersDialog::fill() {
    _slots = TimeBoosterElement::createRow(this, {SLOTS_X, SLOTS_Y}, TimeBoosterElement::SELECTABLE);
    createNextButton();
    if (app()->timeBoostersManager->canShowTutorial()) showTutorial();
}

void TimeBoostersDialog::createNextButton() {
    LargeButton* next = LargeButton::create(GreenLargeButton, {.x = NEXT_X, .y = SLOTS_Y, .width = 280},
                                            on<&TimeBoostersDialog::onClose>(this));
    next->setName("next");
    next->foreSprite->removeChildren();
    next->foreSprite->addChild(createGraphics(ui::new_icon_arrow_bg1))->setScale(1.1);
    next->alignForeSprite();
    addChild(next, ANIMATED);
}

void TimeBoostersDialog::showTutorial() {
    // Reported as soon as it is shown, without waiting for the player to touch anything.
    app()->timeBoostersManager->tutorialShown();
    _banner = addChild(make<Group>());
    _banner->setPosition(middle().x, BANNER_Y);
    Node* band = _banner->addChild(createGraphics(ui::new_frame_time_boosters_txt_bg1));
    // The band is a child of the scaled panel, so the scale is divided out. At 0.75 a stage of
    // 2000 needs about 2667 units to be covered from edge to edge.
    band->setWidth(DeviceInfo::stageWidth() / panel()->scale());
    band->setX(-band->width() / 2);
    _banner->addChild(makeTextAround({0, 102}, getText("pre_level_boost_tutor"), 60,
                                     {.color = Style::COLOR_BROWN, .box = {1080, 160}}));

    TimeBoosterElement* pointedAt = _slots[TimeBooster::VERTICAL];
    addChild(pointedAt)->showTutorialArrow();  // its hand lies over the others
    // A touch on any slot ends the tutorial, not just on the one pointed at.
    for (const auto& slot : _slots) listen(slot->touchEnded, on<&TimeBoostersDialog::hideTutorial>(this));
}

void TimeBoostersDialog::hideTutorial() {
    _banner = free(_banner);
    _slots[TimeBooster::VERTICAL]->disposeTutorialArrow();
}

void TimeBoostersDialog::onClose() {
    // Has to come before the choice is applied, so that a call on a locked dialog neither applies
    // nor logs anything.
    if (isLocked()) return;
    std::vector<TimeBooster::Id> choice;
    for (const TimeBooster::Id type : {TimeBooster::VERTICAL, TimeBooster::HORIZONTAL, TimeBooster::MOVES})
        if (_slots[type]->isSelected())
            choice.push_back(_slots[type]->isTimeMode() ? TimeBooster::unlimited(type) : type);
    // Logs the ids that the manager returns, which need not be the list that was handed in.
    for (const TimeBooster::Id id : app()->timeBoostersManager->applySelectedBoosters(choice))
        CommonLogger::logBoosterUsed(TimeBooster::of(id).boosterName);
    FrondelDialog::onClose();
}

}  // namespace game
