/*
 * Gives developers buttons that change the saved data behind the offer, so that its states can be
 * tried without waiting for days to pass, and one that opens the welcome dialog directly.
 */
#include "game/events/doubleProfit/DoubleProfitCheatDialog.h"

#include "game/analytics/StatisticSavableData.h"
#include "game/app/AppData.h"
#include "game/events/doubleProfit/DoubleProfitManager.h"
#include "game/events/doubleProfit/DoubleProfitWelcomeDialog.h"
#include "game/kit/tools/Clocks.h"
#include "game/kit/tools/TimeUtils.h"

namespace game {

namespace {

/// One more, as long ago as the first that is known.
void addPlayDay() {
    std::vector<OneDayData>& days = appData()->statisticData->pastDaysData;
    // Put in front with the date of the former first, it adds a day to the count and keeps the
    // dates in order.
    days.insert(days.begin(), OneDayData{.date = days.empty() ? deviceTime() : days.front().date});
    appData()->write();
}

}  // namespace

void DoubleProfitCheatDialog::createButtons() {
    DoubleProfitManager* offer = DoubleProfitManager::getInstance();
    createSimpleCheatButton("Reset Data", [offer] { offer->cheatResetLocalData(); });
    createSimpleCheatButton("Reset Welcome", [offer] { offer->cheatResetWelcomeShown(); });
    addSeparator();
    createSimpleCheatButton("PurchaseDate -1", [] {
        // Each tap moves the purchase one more day back: three taps, three days.
        appData()->lastPurchaseTime -= TimeUtils::DAY;
        appData()->write();
    });
    createSimpleCheatButton("Add PlayDay", addPlayDay);
    addNewColumn();
    createDialogButton("Welcome",
                       [] { return make<DoubleProfitWelcomeDialog>(DoubleProfitWelcomeDialog::BY_PLAYER); });
}

}  // namespace game
