#include "game/app/AppLayers.h"
#include "game/kit/dialogs/Dialog.h"
#include "game/kit/screens/Screen.h"

namespace game {

namespace {

/// A player who has closed so many in a row wants to play.
constexpr int MOST_DIALOGS_FROM_QUEUE = 3;

}  // namespace

void Screen::addDialog(Dialog* dialog, bool isSuper) {
    onDialogAdded.dispatch();
    // Only the newest one darkens what lies below it.
    for (const auto& open : std::vector(_dialogs))
        if (open->isBlackBackAutoHidingOnFocusLost()) open->setHasShadow(false);
    _dialogs.emplace_back(dialog);
    (isSuper ? appLayers()->superDialog.get() : dialog->preferredLayer())->addChild(dialog->content());
    dialog->removeEvent.addListener(on<&Screen::onDialogClosed>(this));
    dialog->startDestroyEvent.addListener(on<&Screen::onDialogClosing>(this));
}

void Screen::onDialogClosing() {
    if (_dialogs.size() > 1) _dialogs[_dialogs.size() - 2]->setHasShadow(true);
}

void Screen::onDialogClosed(Object* dialog) { onRemoveDialog(static_cast<Dialog*>(dialog)); }

void Screen::onRemoveDialog(Dialog* dialog) {
    dialog->content()->removeFromParent();
    dialog->destroy();
    std::erase_if(_dialogs, [&](const auto& open) { return open == dialog; });
    if (!std::exchange(_isQueueSkipping, false)) startShowDialogsFromQueue();
}

std::vector<std::string> Screen::getDialogClassesNames() const {
    std::vector<std::string> names;
    for (const auto& dialog : _dialogs) names.emplace_back(dialog->className());
    return names;
}

void Screen::addDialogQueue(const DialogRequest& request, bool insertAtBeginning) {
    if (_isRemoveInProgress || std::ranges::find(_dialogsQueue, request) != _dialogsQueue.end()) return;
    _dialogsQueue.insert(insertAtBeginning ? _dialogsQueue.begin() : _dialogsQueue.end(), request);
}

void Screen::removeDialogQueue(const DialogRequest& request) {
    if (!_isRemoveInProgress) std::erase(_dialogsQueue, request);
}

void Screen::startShowDialogsFromQueue() {
    if (isHaveActiveDialogs()) return;
    while (!_dialogsQueue.empty()) {
        const DialogRequest request = _dialogsQueue.front();
        const bool isShown = request.show();
        std::erase(_dialogsQueue, request);  // it may have put another in front, or emptied the queue
        if (!isShown) continue;
        if (++_dialogsShownFromQueue < MOST_DIALOGS_FROM_QUEUE) return;
        clearDialogsQueue();
    }
    _dialogsShownFromQueue = 0;
}

}  // namespace game
