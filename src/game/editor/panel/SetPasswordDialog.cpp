/*
 * Calls back at once for any account but the production one, which must first type the right code.
 */
#include "game/editor/panel/SetPasswordDialog.h"

#include "game/app/Config.h"
#include "game/editor/server/PersonData.h"
#include "game/kit/dialogs/InfoDialog.h"

namespace game {

void askForLevelPassword(Owner* asker, std::string_view account, Callback<> granted) {
    if (account != PersonData::PRODUCTION_PERSON) return granted();
    auto* dialog = make<SetPasswordDialog>().get();
    // The callback is copied into the listener, since it runs after this function has returned.
    asker->listen(dialog->onSetInputText, [asker, granted](Object*, const std::string& text) {
        const std::string& code = Config::CONFIG().levelEditorCode;
        if (text == (code.empty() ? "0000" : code)) return granted();
        showDialog<InfoDialog>(asker, "Wrong password");
    });
    showDialog(asker, dialog);
}

}  // namespace game
