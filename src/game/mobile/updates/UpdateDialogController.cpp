#include "game/mobile/updates/UpdateDialogController.h"

#include "game/mobile/updates/UpdateDialogResolver.h"
#include "game/mobile/updates/UpdatesDialog.h"

namespace game {

Ref<Dialog> UpdateDialogController::createDialog() {
    if (_kind == FOR_DEVELOPERS) return make<UpdatesDialog>(1);
    const Update& update = UpdateDialogResolver::update();
    return make<UpdatesDialog>(update.newVersionNum, _kind == FORCED || update.isUpdateForced);
}

}  // namespace game
