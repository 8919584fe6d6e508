/*
 * Opens the dialog of the current awesome deal and keeps it in step with the server's clock. Each
 * time event asks for the deal again, and either refreshes the dialog's timer or closes it.
 */
#include "game/shop/offers/views/AwesomeDealDialogController.h"

#include "game/analytics/CommonLogger.h"
#include "game/app/Application.h"
#include "game/cloud/server/OnlineTimeManager.h"
#include "game/shop/offers/Offers.h"
#include "game/shop/offers/views/AwesomeDealDialog.h"

namespace game {

void AwesomeDealDialogController::onStart() {
    const std::optional<IAPData> deal = awesomeDeal();
    // Leaves before anything is logged or listened to, so a missing deal never counts as
    // displayed.
    if (!deal) return complete();
    CommonLogger::logPromotion(CommonLogger::Promotion_Action_Displayed, deal->product);
    listen(app()->onlineTimeManager->onTimeReceivedEvent,
           on<&AwesomeDealDialogController::onTimeReceived>(this));
    const auto dialog = make<AwesomeDealDialog>(*deal);
    _dialog = dialog;
    addDialog(dialog);
}

void AwesomeDealDialogController::onTimeReceived() {
    if (const std::optional<IAPData> deal = awesomeDeal())
        _dialog->updateTimer(*deal);
    else
        _dialog->forceClose();
}

}  // namespace game
