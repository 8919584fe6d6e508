/*
 * Saves the name with its flag down, sends it, and raises the flag once a fitting answer comes.
 */
#include "game/cloud/player/Nickname.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/cloud/server/ParseDB.h"

namespace game {

void changeNickname(const std::string& name) {
    appData()->setUserName(name);
    appData()->wasUserNameSavedOnline = false;
    appData()->write();
    const auto onAnswer = [name, player = appData()->playerId()](bool isUpdated) {
        // After "A" and then "B", the late answer to "A" must not mark "B" as saved.
        if (!isUpdated || appData()->userName() != name || appData()->playerId() != player) return;
        appData()->wasUserNameSavedOnline = true;
        appData()->write();
    };
    app()->parseDB->updatePlayer(Value::record({{"nickname", name}}), on(appData(), onAnswer));
}

}  // namespace game
