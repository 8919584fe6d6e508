#pragma once
#include "game/kit/flows/Owner.h"
#include "game/shop/window/DiamondsShopDialog.h"

namespace game {

/// Not built yet: the way into the diamond shop.
class DiamondsShopFacade : public Owner {
public:
    static DiamondsShopFacade* getInstance() { return singleton<DiamondsShopFacade>(); }

    void openShopDialog(bool /*withCounter*/) {
        if (_dialog && !_dialog->isDisposed()) return;
        _dialog = showDialog<DiamondsShopDialog>(this);
        listen(_dialog->removeEvent, [this] { dialogClosed.dispatch(); });
        dialogOpened.dispatch();
    }
    EventSender<> dialogOpened{this}, dialogClosed{this};

private:
    Weak<Dialog> _dialog;
};

}  // namespace game
