#include "game/play/dialogs/DefeatDialog.h"

#include "game/analytics/AppsFlyerLogger.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/board/GameLocation.h"
#include "game/events/LevelDialogEvents.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/sound/MusicManager.h"
#include "game/levels/booking/FailuresDataCalculator.h"
#include "game/map/LevelPack.h"
#include "game/mobile/ads/AdUtils.h"
#include "game/names/Sounds.h"
#include "game/names/ui.h"
#include "game/play/LevelScreen.h"
#include "game/play/dialogs/DialogTaskView.h"
#include "game/play/hud/Stars.h"
#include "game/shop/DiamondsShopFacade.h"

namespace game {

DefeatDialog::DefeatDialog() : LevelRelatedDialogBase(appData()->levelNum) {}

void DefeatDialog::build() {
    LevelRelatedDialogBase::build();
    FailuresDataCalculator::calculateAndWriteData(Stars(*loc()).count());
}

DialogLook DefeatDialog::look() const {
    const StaticMovieName usualFrame = exitLevelMapAvailable() ? ui::ui_defeat_bgMc : ui::ui_defeat_2_bgMc;
    const bool hasStrip = LevelDialogEvents::hasStrip(LevelDialogEvents::LOST);
    return {.frame = {isHard() ? ui::ui_defeat_hm_bgMc : usualFrame, 930, 754, -27, 520},
            .title = loc()->outcome.noPossibleMoves ? getText("no_more_moves") : getText("keep_trying"),
            .titleColor = titleColor(),
            .closedBy = exitLevelMapAvailable() ? ClosedBy::BUTTON_AND_BACK_KEY : ClosedBy::NOTHING,
            .isLockedUntilItStands = true,
            .phoneScale = hasStrip && !DeviceInfo::isPhoneLong() ? 1.18 : DialogLook::PHONE_SCALE,
            .heroHeight = HERO_HEIGHT,
            .lift = hasStrip ? 150.0 : 0};
}

void DefeatDialog::fill() {
    const bool offersNoAds = !appData()->wasAnyPurchase && exitLevelMapAvailable();
    DialogTaskView::createRow(this, loc()->goals->all(), {middle().x, offersNoAds ? 172.0 : 266},
                              DialogTaskView::WITH_MARK);
    Node* retry =
        addButton(BlueLargeButton,
                  {.y = 732, .text = getText("retry_complete_dialog"), .width = 600, .maxTextWidth = 290},
                  on<&DefeatDialog::onRetryTouch>(this));
    if (offersNoAds)
        addButton(YellowLargeButton,
                  {.y = 550,
                   .text = getText("no_ads_complete_dialog"),
                   .width = 600,
                   .fontSize = 64,
                   .scaleY = 0.8},
                  on<&DefeatDialog::onRemoveAdsTouch>(this));
    LevelDialogEvents::addStrip(LevelDialogEvents::LOST, panel(), {24, 724});
    createHero(CONSOLING);
    createHardLevelUpperText();
    if (loc()->setup.isCollectible)
        drawAni(ui::CandyGoCounterDefeat, LOOP)->setPosition(CANDY_PLACE.x, isHard() ? 190 : 240);
    playJingle();
    AdUtils::showFullscreenAd(AdUtils::FROM_LEVEL_10);
    LevelDialogEvents::decorate(LevelDialogEvents::LOST, levelNum(), this, retry);
    AppsFlyerLogger::logDialogView("defeat");
}

void DefeatDialog::playJingle() {
    playSound(FailS);
    app()->mus->fadeOut();
    globalClock()->delayCall(on<&MusicManager::fadeIn>(app()->mus.get()),
                             0.5);  // also if the dialog is gone by then
}

void DefeatDialog::onRetryTouch() {
    decide();
    AppsFlyerLogger::logDialogAction("defeat", "retry");
    actionsForRetryTouchByGameMode();
}

void DefeatDialog::actionsForRetryTouchByGameMode() {
    LevelDialogEvents::offerBeforeRetry(tied([] {
        app()->changeScreen(make<LevelScreen>(loc()->setup.isCollectible, loc()->setup.isPlayFromXmasToy));
    }));
}

void DefeatDialog::onClose() {
    if (isLocked()) return;
    decide();
    playSound(ClickS);
    AppsFlyerLogger::logDialogAction("defeat", "close");
    actionForMenuTouchByGameMode();
}

void DefeatDialog::actionForMenuTouchByGameMode() {
    app()->changeScreen(make<LevelPack>(
        LevelPackInitData{.fromLevelNum = levelNum(), .fromColLvl = loc()->setup.isPlayFromXmasToy}));
}

void DefeatDialog::onRemoveAdsTouch() {
    AppsFlyerLogger::logDialogAction("defeat", "rem_ads");
    DiamondsShopFacade::getInstance()->openShopDialog(true);
}

}  // namespace game
