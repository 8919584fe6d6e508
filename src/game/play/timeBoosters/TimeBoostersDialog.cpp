#include "game/play/timeBoosters/TimeBoostersDialog.h"

#include "game/app/Application.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/texts/TextUtil.h"
#include "game/play/timeBoosters/TimeBoostersManager.h"

namespace game {

namespace {

constexpr DialogFrame CHOICE_AREA{.width = 1200, .height = 1060, .titleY = 40, .titleWidth = 1100};
constexpr double SLOTS_Y = 390, BANNER_Y = 640, NEXT_Y = 980;

}  // namespace

DialogLook TimeBoostersDialog::look() const {
    return {.frame = CHOICE_AREA,
            .title = getText("pre_level_boost_dialog_title"),
            .closedBy = ClosedBy::BACK_KEY};
}

void TimeBoostersDialog::fill() {
    _slots = TimeBoosterElement::createRow(this, {middle().x, SLOTS_Y}, TimeBoosterElement::SELECTABLE);
    createNextButton();
    if (app()->timeBoostersManager->canShowTutorial()) showTutorial();
}

void TimeBoostersDialog::createNextButton() {
    LargeButton* next = LargeButton::create(GreenLargeButton, {.x = middle().x, .y = NEXT_Y, .width = 374},
                                            on<&TimeBoostersDialog::onClose>(this));
    next->setName("next");
    next->foreSprite->removeChildren();
    next->foreSprite->addChild(createGraphics(ui::new_icon_arrow_bg1))->setScale(1.1);
    next->alignForeSprite();
    addChild(next, ANIMATED);
}

void TimeBoostersDialog::showTutorial() {
    app()->timeBoostersManager->tutorialShown();
    _banner = addChild(make<Group>());
    _banner->setPosition(middle().x, BANNER_Y);
    Node* band = _banner->addChild(createGraphics(ui::new_frame_time_boosters_txt_bg1));
    band->setWidth(DeviceInfo::stageWidth() / panel()->scale());
    band->setX(-band->width() / 2);
    _banner->addChild(makeTextAround({0, 102}, getText("pre_level_boost_tutor"), 60,
                                     {.color = Style::COLOR_BROWN, .box = {1080, 160}}));

    TimeBoosterElement* pointedAt = _slots[TimeBooster::VERTICAL];
    addChild(pointedAt)->showTutorialArrow();  // its hand lies over the others
    for (const auto& slot : _slots) listen(slot->touchEnded, on<&TimeBoostersDialog::hideTutorial>(this));
}

void TimeBoostersDialog::hideTutorial() {
    _banner = free(_banner);
    _slots[TimeBooster::VERTICAL]->disposeTutorialArrow();
}

void TimeBoostersDialog::onClose() {
    if (isLocked()) return;
    std::vector<TimeBooster::Id> choice;
    for (const TimeBooster::Id type : {TimeBooster::VERTICAL, TimeBooster::HORIZONTAL, TimeBooster::MOVES})
        if (_slots[type]->isSelected())
            choice.push_back(_slots[type]->isTimeMode() ? TimeBooster::unlimited(type) : type);
    app()->timeBoostersManager->applySelectedBoosters(choice);
    FrondelDialog::onClose();
}

}  // namespace game
