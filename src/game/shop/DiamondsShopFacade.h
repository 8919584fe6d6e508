#pragma once
#include "game/kit/flows/Owner.h"

namespace game {

class Dialog;

/// The one way into the diamond shop.
class DiamondsShopFacade : public Owner {
public:
    static DiamondsShopFacade* getInstance() { return singleton<DiamondsShopFacade>(); }

    /// Where the screen shows no diamond counter, the shop brings one. Nothing happens while it is open.
    void openShopDialog(bool withCounter);
    EventSender<> dialogOpened{this}, dialogClosed{this};

private:
    void build() override;
    void onShopClosed();

    Weak<Dialog> _dialog;
    bool _purchaseSuccessful = false;  // since it has opened
};

}  // namespace game
