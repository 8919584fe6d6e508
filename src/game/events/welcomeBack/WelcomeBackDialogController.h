#pragma once
#include "game/kit/flows/BaseDialogViewController.h"

namespace game {

class BoostersModel;

/// Gives the gift and shows it. A dialog that nobody sees keeps the map's other dialogs waiting meanwhile.
class WelcomeBackDialogController : public BaseDialogViewController {
public:
    /// The map's row: whether a gift was due.
    static bool tryToShowDialog(Owner& map);

private:
    void onStart() override;
    static Ref<BoostersModel> giveGift();
    void present(BoostersModel* gift);
};

}  // namespace game
