/*
 * Puts a button on the map while a key is to be found or to come again, and answers a tap with a
 * bubble. The manager's state chooses between the list of gifts and a text about the lost key. The
 * bubble is kept in _bubble until it has finished hiding, and that field tells the next tap
 * whether to open or to close.
 */
#include "game/events/levelUp/strip/LevelUpMapButton.h"

#include "game/calendar/Events.h"
#include "game/events/levelUp/LevelUpArt.h"
#include "game/events/levelUp/LevelUpManager.h"
#include "game/events/levelUp/names/chest_map.h"
#include "game/kit/texts/Language.h"
#include "game/rewards/popup/CommonGiftsPopupFactory.h"

namespace game {

bool LevelUpMapButton::isDue() {
    constexpr int STATES[] = {LevelUpData::KEY_TO_FIND, LevelUpData::KEY, LevelUpData::KEY_LOST,
                              LevelUpData::LOSS_TO_TELL};
    return eventLibrary(LevelUpArt::mapSet()) &&
           std::ranges::count(STATES, LevelUpManager::getInstance()->state()) > 0;
}

EventFace LevelUpMapButton::face() const {
    return {.picture = levelUp::btn_emerald_bg_chest_all1,
            .library = eventLibrary(LevelUpArt::mapSet()),
            .place = {110, 110}};
}

void LevelUpMapButton::onTap() {
    constexpr size_t MANY = 3;
    const LevelUpManager* chest = LevelUpManager::getInstance();
    const auto gifts = GiftBoosterData::convertToGiftData(chest->getGiftData());
    const bool isLost = chest->state() == LevelUpData::KEY_LOST;
    // The text about the lost key doesn't close with a tap, but the gifts do.
    if (_bubble && isLost) return;
    if (_bubble) return _bubble->startHideAnimation();
    if (!isLost && gifts.empty()) return;
    // Text, or three gifts and more, is aligned to the left; one or two gifts are centred.
    const bool isWide = isLost || gifts.size() >= MANY;
    const CommonGiftsPopupFactory bubbles{.alignPosition = isWide ? PopupAlign::LEFT : PopupAlign::CENTER};
    _bubble = addChild(isLost ? bubbles.createTextPopup(getText("level_up_pop_up_key_is_not"))
                              : bubbles.createPrizePopup(gifts));
    _bubble->setPosition({110, 20});
    // Freed only after its animation, and the field is cleared with it, so that the next tap makes
    // a new bubble.
    listen(_bubble->hideAnimationCompleted, [this] { _bubble = free(_bubble); });
    _bubble->startShowAnimation();
}

}  // namespace game
