#include "project/dialog/Dialog.h"

namespace game {

void Dialog::destroy() {
    removeEvent.destroy();
    View::destroy();
}

}  // namespace game
