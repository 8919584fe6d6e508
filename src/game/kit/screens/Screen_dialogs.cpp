/*
 * Keeps a screen's open dialogs and the queue of requests for further ones. `_dialogs` runs from
 * the oldest to the newest. When a dialog is removed, the shadow passes to the newest that isn't
 * closing and the queue is tried again, so closing one dialog brings on the next.
 */
#include "core/Context.h"
#include "game/kit/dialogs/Dialog.h"
#include "game/kit/screens/Screen.h"

namespace game {

namespace {

/// A player who has closed so many in a row wants to play.
constexpr int MOST_DIALOGS_FROM_QUEUE = 3;

}  // namespace

void Screen::addDialog(Dialog* dialog) {
    onDialogAdded.dispatch();
    // Only the newest one darkens what lies below it.
    for (const auto& open : std::vector(_dialogs))
        if (open->isBlackBackAutoHidingOnFocusLost()) open->setHasShadow(false);
    dialog->preferredLayer()->addChild(dialog->content());
    // Listed and listened to before `open`, so that a dialog which closes while it opens is still
    // taken out properly.
    _dialogs.emplace_back(dialog);
    dialog->removeEvent.addListener(on<&Screen::onDialogClosed>(this));
    dialog->startDestroyEvent.addListener(on<&Screen::giveShadowToNewest>(this));
    dialog->open();
}

void Screen::giveShadowToNewest() {
    // Searched from the back: with A and B open and B closing, A gets the shadow. If all are
    // closing, none does.
    const auto newest = std::find_if(_dialogs.rbegin(), _dialogs.rend(), std::not_fn(&Dialog::isClosing));
    if (newest != _dialogs.rend() && !(*newest)->hasShadow()) (*newest)->setHasShadow(true);
}

void Screen::onDialogClosed(Object* dialog) { onRemoveDialog(static_cast<Dialog*>(dialog)); }

void Screen::onRemoveDialog(Dialog* dialog) {
    dialog->content()->removeFromParent();
    // Destroyed before it leaves the list, which may hold the last reference to it.
    dialog->destroy();
    std::erase_if(_dialogs, [&](const auto& open) { return open == dialog; });
    giveShadowToNewest();
    startShowDialogsFromQueue();
}

std::vector<std::string> Screen::getDialogClassesNames() const {
    std::vector<std::string> names;
    for (const auto& dialog : _dialogs) names.emplace_back(dialog->className());
    return names;
}

void Screen::addDialogQueue(const DialogRequest& request, bool insertAtBeginning) {
    // A request equal to a waiting one is dropped, even if it was meant for the front.
    if (_isRemoveInProgress || std::ranges::find(_dialogsQueue, request) != _dialogsQueue.end()) return;
    _dialogsQueue.insert(insertAtBeginning ? _dialogsQueue.begin() : _dialogsQueue.end(), request);
}

void Screen::removeDialogQueue(const DialogRequest& request) {
    if (!_isRemoveInProgress) std::erase(_dialogsQueue, request);
}

void Screen::startShowDialogsFromQueue() {
    _isQueueHeldBack = dialogsQueueLock.isHeld();
    if (_isQueueHeldBack) return;  // `step` goes on
    if (isHaveActiveDialogs()) return;
    while (!_dialogsQueue.empty()) {
        // A copy, as `show` may change the queue. The original stays in it meanwhile, so the same
        // request can't be queued again from there.
        const DialogRequest request = _dialogsQueue.front();
        std::optional<bool> answer;  // none from a request that throws
        guarded([&] { answer = request.show(); });
        std::erase(_dialogsQueue, request);  // it may have put another in front, or emptied the queue
        // An answer of false goes on to the next request. After a throw it counts whether a dialog
        // is open nevertheless.
        if (!answer.value_or(isHaveActiveDialogs())) continue;
        // The first two shown make the count 1 and 2 and return; at the third, 3 < 3 fails, the
        // rest of the queue is dropped and the count goes back to 0.
        if (++_dialogsShownFromQueue < MOST_DIALOGS_FROM_QUEUE) return;
        clearDialogsQueue();
    }
    _dialogsShownFromQueue = 0;
}

}  // namespace game
