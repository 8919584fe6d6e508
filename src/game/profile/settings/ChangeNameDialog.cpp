/*
 * Offers the saved name for editing, and changes the nickname before it tells the listeners that a
 * name was confirmed.
 */
#include "game/profile/settings/ChangeNameDialog.h"

#include "game/app/AppData.h"
#include "game/cloud/player/Nickname.h"

namespace game {

std::string ChangeNameDialog::firstText() const { return appData()->userName(); }

void ChangeNameDialog::onEntered(const std::string& text) {
    changeNickname(text);
    onNameChangeConfirmed.dispatch();
}

}  // namespace game
