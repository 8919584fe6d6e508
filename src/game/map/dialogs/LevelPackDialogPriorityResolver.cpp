#include "game/map/dialogs/LevelPackDialogPriorityResolver.h"

#include "game/app/Application.h"
#include "game/kit/screens/Screen.h"

namespace game {

void LevelPackDialogPriorityResolver::build() {
    for (const MapDialog& row : MapDialogs::all())
        if (row.tryToShow)
            _attempts.emplace_back(&row, on(this, [this, &row] {
                return (!row.isDue || row.isDue(visit)) && row.tryToShow(*this);
            }));
    listen(app()->onActivatedEvent, on<&LevelPackDialogPriorityResolver::onActivated>(this));
}

void LevelPackDialogPriorityResolver::queue(int MapDialog::Ranks::*moment) {
    std::ranges::sort(_attempts, {}, [&](const auto& attempt) { return attempt.first->ranks.*moment; });
    for (const auto& [row, request] : _attempts)
        if (row->ranks.*moment > 0) _screen->addDialogQueue(request, row->isUrgent && row->isUrgent());
}

void LevelPackDialogPriorityResolver::showDialogsWithoutMoving() {
    queue(&MapDialog::Ranks::arriving);
    _screen->startShowDialogsFromQueue();
}

void LevelPackDialogPriorityResolver::showDialogAfterEndMove() {
    queue(&MapDialog::Ranks::arriving);
    queue(&MapDialog::Ranks::afterWalk);
    _screen->startShowDialogsFromQueue();
}

void LevelPackDialogPriorityResolver::onActivated() {
    if (visit.moving) return;
    queue(&MapDialog::Ranks::returning);
    _screen->startShowDialogsFromQueue();
}

void LevelPackDialogPriorityResolver::showNext(std::string_view place) {
    for (const auto& [row, request] : _attempts) {
        if (row->name != place) continue;
        _screen->removeDialogQueue(request);
        _screen->addDialogQueue(request, true);
    }
    _screen->startShowDialogsFromQueue();
}

}  // namespace game
