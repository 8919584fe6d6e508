#include "project/screen/Screen.h"

#include "project/app/AppLayers.h"
#include "project/dialog/Dialog.h"

namespace game {

void Screen::add() { createContent(appLayers()->screen); }

void Screen::destroy() {
    for (const auto& dialog : std::exchange(_dialogs, {})) dialog->destroy();
    View::destroy();
}

void Screen::addDialog(Dialog* dialog, bool isSuper) {
    _dialogs.emplace_back(dialog);
    (isSuper ? appLayers()->superDialog : appLayers()->dialog)->addChild(dialog->content());
    dialog->removeEvent.addListener(on<&Screen::onDialogRemoved>(this));
}

void Screen::onDialogRemoved(Object* dialog) {
    static_cast<Dialog*>(dialog)->destroy();
    std::erase_if(_dialogs, [&](const auto& open) { return open == dialog; });
}

std::vector<std::string> Screen::getDialogClassesNames() const {
    std::vector<std::string> names;
    for (const auto& dialog : _dialogs) names.emplace_back(dialog->className());
    return names;
}

}  // namespace game
