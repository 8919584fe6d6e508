/*
 * Puts each question from the dialogs around a level to the rows made from the events' cards, in
 * table order. askInTurn stops at the first yes, while letAll wraps an act so that it answers no
 * and thus reaches each row. The public methods differ only in which of the two they use and what
 * they gather on the way.
 */
#include "game/calendar/LevelDialogEvents.h"

#include "game/app/AppData.h"
#include "game/calendar/Events.h"

namespace game {

namespace {

struct LevelDialogTable {
    const std::vector<Ref<LevelDialogEvents::Row>> rows = makeForEvents(events(), &Event::aroundLevel);
};

/// One after the other, until one says yes. What one throws is reported, and costs the player no dialog.
template <typename Question>
bool askInTurn(const Question& question) {
    // Without playable levels no row is asked: badges stay empty, and offerBeforeRetry goes
    // straight on to `then`.
    if (!appData()->arePlayableLevel) return false;
    bool isAnswered = false;
    // A row that throws never reaches the assignment, so isAnswered stays false and the next row
    // gets its turn.
    for (LevelDialogEvents::Row* row : singleton<LevelDialogTable>()->rows)
        if (!isAnswered) guarded([&] { isAnswered = question(row); });
    return isAnswered;
}

template <typename Act>
void letAll(const Act& act) {
    askInTurn([&](LevelDialogEvents::Row* row) {
        act(row);
        return false;
    });
}

}  // namespace

bool LevelDialogEvents::hasStrip(Occasion occasion) {
    return askInTurn([&](Row* row) { return row->hasStrip(occasion); });
}

bool LevelDialogEvents::addStrip(Occasion occasion, Group* panel, Point place) {
    return askInTurn([&](Row* row) {
        // A row that has a strip but creates none counts as a no, so a later row can still fill
        // the place.
        const Ref<View> strip = row->hasStrip(occasion) ? row->createStrip() : nullptr;
        if (!strip) return false;
        panel->addChildAt(strip->content(), 0);
        strip->setPosition(place);
        return true;
    });
}

void LevelDialogEvents::decorate(Occasion occasion, int levelNum, View* dialog, Node* mainButton) {
    letAll([&](Row* row) { row->decorate(occasion, levelNum, dialog, mainButton); });
}

std::vector<Ref<View>> LevelDialogEvents::createLossBadges() {
    std::vector<Ref<View>> badges;
    letAll([&](Row* row) {
        if (Ref<View> badge = row->createLossBadge()) badges.push_back(badge);
    });
    return badges;
}

void LevelDialogEvents::onPlay(int levelNum) {
    letAll([&](Row* row) { row->onPlay(levelNum); });
}

void LevelDialogEvents::offerBeforeRetry(const Callback<>& then) {
    if (!askInTurn([&](Row* row) { return row->offerBeforeRetry(then); })) then();
}

bool LevelDialogEvents::waitsOnMap() {
    return askInTurn([](const Row* row) { return row->waitsOnMap(); });
}

}  // namespace game
