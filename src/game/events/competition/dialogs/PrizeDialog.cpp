/*
 * Shows the closed chest, and on a tap of the button lets its prize fly out before the dialog
 * closes. fill() sets the scene, onClose() locks it and starts the flight, the flight's end calls
 * forceClose(), and onRemove() restores the counter and goes to a new map. Without a prize, both
 * the flight and the change of map are left out.
 */
#include "game/events/competition/dialogs/PrizeDialog.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/Config.h"
#include "game/events/competition/race/RaceConfig.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/device/IBanner.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/tools/MathUtils.h"
#include "game/kit/views/motion/TransitionsTesk.h"
#include "game/names/Sounds.h"
#include "game/rewards/effect/RewardEffectController.h"
#include "game/rewards/effect/SimplePresent.h"
#include "game/shop/DiamondsCounter.h"

namespace game {

namespace {

using namespace competition;
using Model = BoostersModel;

// Ordered by _chest: 0 is gold and 3 is copper.
constexpr MovieName APPEARING[] = {gold_chest_animation_mc1, silver_chest_animation_mc1,
                                   bronze_chest_animation_mc1, copper_chest_animation_mc1};

/// The dialog that holds it is still open.
LibraryFrondel* chestLibrary() {
    // presents() knows no race, so the first of the two sets whose library can be had is taken.
    for (const std::string_view race : {CompetitionEventType::SLIME, CompetitionEventType::HUSKY})
        if (auto* library = eventLibrary(theRace()->tableArt(race))) return library;
    return nullptr;
}

}  // namespace

std::vector<PresentLook> CompetitionPrizeDialog::presents() {
    return {{Model::COMPETITION_PRIZE_GOLD, chestLibrary, gold_chest_animation_mc2, gold_chest_animation_mc3,
             gold_chest_animation_mc4},
            {Model::COMPETITION_PRIZE_SILVER, chestLibrary, silver_chest_animation_mc2,
             silver_chest_animation_mc3, silver_chest_animation_mc4},
            {Model::COMPETITION_PRIZE_BRONZE, chestLibrary, bronze_chest_animation_mc2,
             bronze_chest_animation_mc3, bronze_chest_animation_mc4},
            {Model::COMPETITION_PRIZE_COPPER, chestLibrary, copper_chest_animation_mc2,
             copper_chest_animation_mc3, copper_chest_animation_mc4}};
}

/// Its 0 0 is the chest's middle.
void CompetitionPrizeDialog::adaptDialogSize() {
    panel()->setScale(DeviceInfo::isPhone() ? DialogLook::PHONE_SCALE : 1);
    panel()->setPosition(DeviceInfo::stageWidth() / 2, (DeviceInfo::safeZoneTop() + bannerTop()) / 2);
}

/// The diamonds' counter stays, as it counts those that are won, but leads to no shop.
void CompetitionPrizeDialog::fill() {
    // Kept so that onRemove() brings the plus back only if it was there before.
    _hadPlus = DiamondsCounter::isPlusVisible();
    DiamondsCounter::hidePlus();
    // An index outside the four is pulled to the nearest: -1 gives gold, 9 gives copper.
    _closed = drawAni(APPEARING[std::clamp<int>(_chest, 0, std::size(APPEARING) - 1)], ONCE);
    // Divided by the panel's scale, so that the title may take 1300 on the stage: at a scale of
    // 1.25 the limit is 1040 here.
    const double width = 1300 / panel()->scale();
    _title = addChild(makeTextAround({0, -590}, getText("competition_reward_title"), 116,
                                     {.maxWidth = width, .shadow = TextShadow{}}));
    _button = addButton(GreenLargeButton, {.y = 620, .text = getText("meta_day_completed_BTN"), .width = 600},
                        on<&CompetitionPrizeDialog::onClose>(this));
    popIn(_title);
}

void CompetitionPrizeDialog::popIn(Node* node) {
    node->setScale(0);
    node->setRotation(toRadians(-8));
    tween(node, 0.3)
        .to(SCALE, 1)
        .to(ROTATION, 0)
        .delay(0.2)
        .ease(TransitionsTesk::createEaseInBack(300, TransitionsTesk::Way::REVERSE));
}

/// It opens, and the prizes fly.
void CompetitionPrizeDialog::onClose() {
    if (isLocked()) return;
    if (!_prize) return forceClose();
    // Held in a member until the dialog goes, so that another tap ends at isLocked() and starts no
    // second flight.
    _flight = lock();
    for (Node* node : {_title.get(), _button.get(), static_cast<Node*>(_closed.get())}) {
        // popIn() may still be at work on the title; its tweens are dropped so that they don't run
        // on beside the fade.
        globalClock()->removeTweens(node);
        tween(node, 0.25).to(ALPHA, 0);
    }
    const Ref flight = make<RewardEffectController>(_prize, RewardStage{.position = panel()->position()});
    listen(flight->completed(), [this] { forceClose(); });
    run(flight);
}

/// The map that is left opens nothing more.
void CompetitionPrizeDialog::onRemove() {
    if (_hadPlus) DiamondsCounter::showPlus();
    // The map is asked for before RacePage::onRemove(), in which the base classes finish the
    // removal.
    if (_prize)
        app()->goToMap({.isFinalLevel = appData()->levelNum >= Config::LEVEL_COUNT,
                        .afterCompetitionPrizeAchieved = true});
    RacePage::onRemove();
}

}  // namespace game
