/*
 * Books the loss while it is built, then shows the goals and a button to try again, with an offer
 * to remove adverts or an event's strip where they apply. Retrying and closing decide the dialog
 * before anything else. A retry may first pass through an event's offer, while closing leads to
 * the player's own levels or to the map.
 */
#include "game/play/dialogs/DefeatDialog.h"

#include "game/analytics/AppsFlyerLogger.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/board/GameLocation.h"
#include "game/calendar/LevelDialogEvents.h"
#include "game/calendar/OwnLevels.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/sound/MusicManager.h"
#include "game/levels/PreLevelPlayResolver.h"
#include "game/levels/booking/FailuresDataCalculator.h"
#include "game/mobile/ads/AdUtils.h"
#include "game/names/Sounds.h"
#include "game/play/dialogs/DialogTaskView.h"
#include "game/play/dialogs/names/ui.h"
#include "game/play/hud/Stars.h"
#include "game/shop/DiamondsShopFacade.h"

namespace game {

DefeatDialog::DefeatDialog() : LevelRelatedDialogBase(appData()->levelNum) {}

void DefeatDialog::build() {
    LevelRelatedDialogBase::build();
    // Without a score there are no stars to book; a win without one counts as three instead.
    FailuresDataCalculator::calculateAndWriteData(levelLook().panels.hasScore ? Stars(*loc()).count() : 0);
}

DialogLook DefeatDialog::look() const {
    const std::string title =
        loc()->outcome.noPossibleMoves ? getText("no_more_moves") : getText("keep_trying");
    DialogLook look = lookOf(levelLook().lost, title, exitLevelMapAvailable());
    look.isLockedUntilItStands = true;
    // The same test as in fill(), so the room is there exactly when the strip is.
    if (hasStrip()) {
        constexpr double STRIP_HEIGHT = 440;  // to the middle of its button
        // The part of the strip that sticks out below the frame: with the strip at 1000 and a
        // frame of 1200, that is 1000 + 440 - 1200 = 240.
        look.roomBelow = levelLook().lost.strip->y + STRIP_HEIGHT - look.frame.height;
        look.lift = -look.heroHeight / 6;
        if (!DeviceInfo::isPhoneLong()) look.phoneScale = 1.18;
    }
    return look;
}

bool DefeatDialog::hasStrip() {
    // The look is tested first. A true result therefore promises that lost.strip is set, and
    // look() and fill() read it without another check.
    return levelLook().lost.strip && LevelDialogEvents::hasStrip(LevelDialogEvents::LOST);
}

void DefeatDialog::fill() {
    const LevelDialogLook& look = levelLook().lost;
    createScene(look);
    // The goals get a view of their own so that offerNoAds() can move them together. It is made
    // even when the look has no goals.
    QuickView* goals = addChild(make<QuickView>());
    if (look.goals)
        DialogTaskView::createRow(goals, loc()->goals->all(), *look.goals, DialogTaskView::WITH_MARK);
    Node* retry = addButtonOf(look.main, "retry_complete_dialog"_text, on<&DefeatDialog::onRetryTouch>(this));
    // Only for players who have never paid, and only once the map can be reached from here.
    if (look.other && !appData()->wasAnyPurchase && exitLevelMapAvailable()) offerNoAds(*look.other, goals);
    if (hasStrip()) LevelDialogEvents::addStrip(LevelDialogEvents::LOST, panel(), *look.strip);
    createHardLevelUpperText();
    if (loc()->setup.isCollectible)
        drawAni(ui::CandyGoCounterDefeat, LOOP)->setPosition(CANDY_PLACE.x, isHard() ? 190 : 240);
    // Without a sound of its own, the loss leaves the music as it is.
    if (look.sound) lowerMusic();
    if (!look.hasAdvert || look.hasAdvert()) AdUtils::showFullscreenAd(AdUtils::FROM_LEVEL_10);
    LevelDialogEvents::decorate(LevelDialogEvents::LOST, levelNum(), this, retry);
    AppsFlyerLogger::logDialogView("defeat");
}

/// The goals make room for the button, until he has paid.
void DefeatDialog::offerNoAds(const LevelButton& look, View* goals) {
    constexpr Point ROOM{0, -94};
    Node* button =
        addButtonOf(look, "no_ads_complete_dialog"_text, on<&DefeatDialog::onRemoveAdsTouch>(this));
    goals->setPosition(ROOM);
    // The purchase undoes both changes: the button goes and the goals return to their first place.
    listen(app()->onFirstPurchaseEvent, [=] {
        free(button);
        goals->setPosition({});
    });
}

/// It makes room for the sound of the loss.
void DefeatDialog::lowerMusic() {
    // Fades out at once and comes back half a second later. The callback belongs to the music
    // manager, so it needs nothing of this dialog.
    app()->mus->fadeOut();
    globalClock()->delayCall(on<&MusicManager::fadeIn>(app()->mus.get()),
                             0.5);  // also if the dialog is gone by then
}

void DefeatDialog::onRetryTouch() {
    decide();
    AppsFlyerLogger::logDialogAction("defeat", "retry");
    // In normal mode the events receive this callback and can put their offer in front of the
    // retry; in other modes it runs straight away.
    const Callback<> again = tied(on<&DefeatDialog::playAgain>(this));
    if (GameMode::isNormal())
        LevelDialogEvents::offerBeforeRetry(again);
    else
        again();
}

void DefeatDialog::playAgain() {
    make<PreLevelPlayResolver>(tied(on<&DefeatDialog::reconsider>(this)))
        ->resolveAction({.dialogParent = PreLevelData::AGAIN, .fromXmasToy = loc()->setup.isPlayFromXmasToy});
}

void DefeatDialog::onClose() {
    // Must come before decide(), or a tap during the opening would settle the dialog without
    // leaving it.
    if (isLocked()) return;
    decide();
    playSound(ClickS);
    AppsFlyerLogger::logDialogAction("defeat", "close");
    if (const OwnLevels* own = OwnLevels::of()) return own->open(OwnLevels::AFTER_LOSS);
    app()->goToMap({.fromLevelNum = levelNum(), .fromColLvl = loc()->setup.isPlayFromXmasToy});
}

void DefeatDialog::onRemoveAdsTouch() {
    AppsFlyerLogger::logDialogAction("defeat", "rem_ads");
    // The dialog isn't decided by this, so retrying and closing remain possible after the shop.
    DiamondsShopFacade::getInstance()->openShopDialog(true);
}

}  // namespace game
