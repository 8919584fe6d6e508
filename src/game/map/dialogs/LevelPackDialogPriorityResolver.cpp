#include "game/map/dialogs/LevelPackDialogPriorityResolver.h"

#include <ranges>

#include "game/app/Application.h"
#include "game/kit/screens/Screen.h"

namespace game {

namespace {

constexpr int MOST_DIALOGS = 3;

bool isUrgent(const MapDialog& row) {
    bool isUrgent = false;
    if (row.isUrgent) guarded([&] { isUrgent = row.isUrgent(); });
    return isUrgent;
}

}  // namespace

void LevelPackDialogPriorityResolver::build() {
    _room = visit.afterCompetitionPrizeAchieved ? 0 : MOST_DIALOGS;  // a race's end has several
    listen(_screen->onDialogAdded, [this] { --_room; });
    // What opened when he had left, as the presents for a full page of the album, still stands there.
    listen(app()->onNewSessionStarted,
           [this] { _room = MOST_DIALOGS - static_cast<int>(_screen->dialogs().size()); });
    for (const MapDialog& row : MapDialogs::all())
        if (row.tryToShow) _attempts.emplace_back(&row, on(this, [this, &row] { return tryToShow(row); }));
    listen(app()->onActivatedEvent, on<&LevelPackDialogPriorityResolver::onActivated>(this));
}

void LevelPackDialogPriorityResolver::queue(int MapDialog::Ranks::*moment) {
    // Those of one rank stand as in the table.
    std::ranges::sort(_attempts, {}, [&](const auto& attempt) {
        return std::pair(attempt.first->ranks.*moment, attempt.first);
    });
    std::vector<DialogRequest> urgent;
    for (const auto& [row, request] : _attempts) {
        if (row->ranks.*moment == 0) continue;
        if (isUrgent(*row))
            urgent.push_back(request);
        else
            _screen->addDialogQueue(request);
    }
    for (const DialogRequest& request : urgent | std::views::reverse) _screen->addDialogQueue(request, true);
}

bool LevelPackDialogPriorityResolver::tryToShow(const MapDialog& row) {
    const bool hasRoom = std::exchange(_news, nullptr) == &row ||
                         (row.pages ? row.pages() : row.ranks.pages) <= std::max(_room, 0);
    if (!hasRoom || (row.isDue && !row.isDue(visit))) return false;
    if (_isNextLevelAsked && row.canWait && row.canWait() && !isUrgent(row)) return false;
    if (!row.tryToShow(*this)) return false;
    if (row.ranks.pages == 0) ++_room;  // its own was kept
    return true;
}

void LevelPackDialogPriorityResolver::showDialogsWithoutMoving() {
    queue(&MapDialog::Ranks::arriving);
    _screen->startShowDialogsFromQueue();
}

void LevelPackDialogPriorityResolver::showDialogAfterEndMove() {
    queue(&MapDialog::Ranks::arriving);
    queue(&MapDialog::Ranks::afterWalk);
    _isNextLevelAsked = true;
    --_room;  // one is kept for it
    _screen->startShowDialogsFromQueue();
}

void LevelPackDialogPriorityResolver::onActivated() {
    if (visit.moving) return;
    _isNextLevelAsked = false;
    queue(&MapDialog::Ranks::returning);
    _screen->startShowDialogsFromQueue();
}

void LevelPackDialogPriorityResolver::showNext(std::string_view place) {
    const bool isAllClosed = _screen->dialogs().empty() && _screen->isDialogsQueueEmpty();
    for (const auto& [row, request] : _attempts) {
        if (row->name != place) continue;
        if (isAllClosed) _news = row;
        _screen->removeDialogQueue(request);
        _screen->addDialogQueue(request, true);
    }
    _screen->startShowDialogsFromQueue();
}

}  // namespace game
