#include "game/events/doubleProfit/DoubleProfitCheatDialog.h"

#include "game/app/AppData.h"
#include "game/events/doubleProfit/DoubleProfitWelcomeDialog.h"
#include "game/kit/tools/TimeUtils.h"

namespace game {

void DoubleProfitCheatDialog::createButtons() {
    createSimpleCheatButton("PurchaseDate -1", [] {
        appData()->lastPurchaseTime -= TimeUtils::DAY;
        appData()->write();
    });
    createDialogButton("Welcome",
                       [] { return make<DoubleProfitWelcomeDialog>(DoubleProfitWelcomeDialog::BY_PLAYER); });
}

}  // namespace game
