#pragma once
#include "game/kit/dialogs/InfoDialog.h"

namespace game {

/// Not built yet: sells diamonds. A level stands still behind it.
class DiamondsShopDialog : public InfoDialog {
public:
    DiamondsShopDialog() : InfoDialog(getText("get_diamonds")) {}
};

}  // namespace game
