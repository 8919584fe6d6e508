#include "game/events/seasonPass/SeasonPassCheatsDialog.h"

#include "game/app/AppData.h"
#include "game/cloud/server/OnlineTimeManager.h"
#include "game/events/seasonPass/dialogs/SeasonPassFarewell.h"
#include "game/events/seasonPass/dialogs/SeasonPassPurchaseDialogs.h"
#include "game/events/seasonPass/dialogs/SeasonPassWelcomeDialog.h"
#include "game/events/seasonPass/ladder/SeasonPassMainDialog.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/rewards/effect/RewardEffectController.h"

namespace game {

namespace {

/// As if they had been won.
void cheatPoints(int points) {
    theSeasonPass()->season().progress.welcomeShown = true;
    theSeasonPass()->season().addPoints(points);
    theSeasonPass()->save();
}

void cheatSegments(int left) {
    Season& season = theSeasonPass()->season();
    const int last = season.table.segments.back().id - left;
    while (season.lastCompletedSegment() < last) {
        const PassBar bar = segmentBar(season);
        cheatPoints(std::max(1, bar.total - bar.to));
    }
}

Ref<BoostersModel> firstPaidGifts() {
    const auto gifts = usableGifts(theSeasonPass()->season(), {0, false});
    return make<BoostersModel>(std::vector<GiftBoosterData>(gifts.begin(), gifts.end()));
}

Ref<BoostersModel> someDiamonds() {
    return make<BoostersModel>(std::vector<GiftBoosterData>{{"diamonds", 10}},
                               BoostersModel::SEASON_PASS_BONUS_BANK);
}

void showClaimed(const Ref<BoostersModel>& reward, Node* title = nullptr) {
    if (reward)
        app()->screenManager->currentScreen->run(
            make<RewardEffectController>(reward, RewardStage{.title = title}));
}

void claimFirstPaid() {
    constexpr SeasonPassPrize FIRST_PAID{0, false};
    Season& season = theSeasonPass()->season();
    showClaimed(claimPrize(season, FIRST_PAID, usableGifts(season, FIRST_PAID)));
}

/// As at the season's end; but they stay unclaimed, to be seen again.
void showUnclaimed() {
    Season copy = theSeasonPass()->season();
    const std::string title = unclaimedPassTitle(*theSeasonPass()->look());
    showClaimed(claimAllPrizes(copy, ClaimedBy::PLAYER),
                makeUnclaimedTitle(title, "season_ended_reward_descr"_text));
}

}  // namespace

void SeasonPassCheatsDialog::createButtons() {
    if (!theSeasonPass()->look()) return;  // no season has begun
    createTimeButtons();
    createPointButtons();
    addNewColumn();
    createStateButtons();
    addNewColumn();
    createDialogButtons();
}

/// The clock of all events goes with it.
void SeasonPassCheatsDialog::createTimeButtons() {
    const auto time = [] { return app()->onlineTimeManager.get(); };
    createSimpleCheatButton("+1 hour", [time] { time()->cheatsAddHour(1); });
    createSimpleCheatButton("+1 day", [time] { time()->cheatsAddDay(1); });
    createSimpleCheatButton("+5 days", [time] { time()->cheatsAddDay(5); });
    createSimpleCheatButton("ResetTimerOffset", [time] { time()->cheatsReset(); });
}

void SeasonPassCheatsDialog::createPointButtons() {
    for (const int points : {1, 5, 10})
        createSimpleCheatButton(join("+ ", points, " point"), [points] { cheatPoints(points); });
    for (const int diamonds : {10, 49})
        createSimpleCheatButton(join("+ ", diamonds, " diamonds"), [diamonds] {
            cheatPoints(diamonds * theSeasonPass()->season().bank.exchangeRate);
        });
    createSimpleCheatButton("+ 10 coins", [] {
        theSeasonPass()->seasons().addCoins(10);
        theSeasonPass()->save();
    });
}

void SeasonPassCheatsDialog::createStateButtons() {
    const auto change = [this](std::string_view label, auto act) {
        createSimpleCheatButton(label, [act] {
            act(theSeasonPass()->season().progress);
            theSeasonPass()->save();
        });
    };
    using Progress = SeasonPassUserProgressData;
    change("ResetProgress", [](Progress& progress) {
        Progress fresh;
        fresh.typeId = progress.typeId;
        fresh.iteration = progress.iteration;
        progress = fresh;
    });
    change("ResetWelcome", [](Progress& progress) { progress.welcomeShown = false; });
    change("CompleteSegment", [](Progress&) { cheatPoints(segmentBar(theSeasonPass()->season()).total); });
    change("CompleteAllButOne", [](Progress&) { cheatSegments(1); });
    change("ResetGoldenPass", [](Progress& progress) { progress.paidPrizesUnlocked = false; });
    change("ResetTimerCompleted", [](Progress& progress) { progress.timerCompletedShown = false; });
    change("ResetPrizedPurchase", [](Progress& progress) { progress.prizedPurchaseShown = false; });
    change("ResetTutorial", [](Progress& progress) {
        progress.lastTutorialStep = 0;
        theSeasonPass()->seasons().wasTaught = false;
    });
    change("ResetBonusBank", [](Progress& progress) {
        progress.bonusBankPoints = progress.bonusBankPaid = progress.pendingUpdatePoints = 0;
        progress.bonusBankCollected = false;
    });
    createClosingButton("CollectFirstReward", claimFirstPaid);
}

void SeasonPassCheatsDialog::createDialogButtons() {
    const PassLook& look = *theSeasonPass()->look();
    createClosingButton("Ladder", [] { SeasonPassMainDialog::open(); });
    createDialogButton("Welcome", [&look]() -> Ref<Dialog> { return make<SeasonPassWelcomeDialog>(look); });
    createDialogButton("PrizedPurchase",
                       [&look]() -> Ref<Dialog> { return make<SeasonPassPrizedPurchaseDialog>(look); });
    createDialogButton("PurchaseSuccessful",
                       [&look]() -> Ref<Dialog> { return make<SeasonPassPurchaseSuccessfulDialog>(look); });
    createDialogButton("FirstPaidPrize", [&look]() -> Ref<Dialog> {
        return make<SeasonPassFirstPaidRewardDialog>(look, firstPaidGifts());
    });
    createDialogButton("LastSegment",
                       [&look]() -> Ref<Dialog> { return make<SeasonPassLastSegmentCompletedDialog>(look); });
    createDialogButton("TimerCompleted",
                       [&look]() -> Ref<Dialog> { return make<SeasonPassTimerCompletedDialog>(look); });
    createDialogButton("BonusBankReward", [&look]() -> Ref<Dialog> {
        return make<SeasonPassBonusBankRewardDialog>(look, someDiamonds());
    });
    createClosingButton("UnclaimedPrizes", showUnclaimed);
    createLogsButton();
}

/// A new one for each state: the letters of one that was pressed stay white.
LargeButton* SeasonPassCheatsDialog::createLogsButton() {
    const bool areShown = theSeasonPass()->areLogsShown;
    const auto change = [this, areShown](ButtonBase* last) {
        theSeasonPass()->areLogsShown = !areShown;
        createLogsButton()->setPosition(last->x(), last->y());
        free(last);
    };
    return createSimpleCheatButton(areShown ? "LOGs YES" : "LOGs   no", change,
                                   areShown ? COLOR_ON : COLOR_OFF);
}

}  // namespace game
