#include "game/events/LevelDialogEvents.h"

#include "game/events/Events.h"

namespace game {

namespace {

struct LevelDialogTable {
    const std::vector<Ref<LevelDialogEvents::Row>> rows = makeForEvents(events(), &Event::aroundLevel);
};

const auto& levelDialogRows() { return singleton<LevelDialogTable>()->rows; }

}  // namespace

bool LevelDialogEvents::hasStrip(Occasion occasion) {
    return std::ranges::any_of(levelDialogRows(), [&](Row* row) { return row->hasStrip(occasion); });
}

bool LevelDialogEvents::addStrip(Occasion occasion, Group* panel, Point place) {
    for (Row* row : levelDialogRows()) {
        const Ref<View> strip = row->hasStrip(occasion) ? row->createStrip() : nullptr;
        if (!strip) continue;
        panel->addChildAt(strip->content(), 0);
        strip->setPosition(place);
        return true;
    }
    return false;
}

void LevelDialogEvents::decorate(Occasion occasion, int levelNum, View* dialog, Node* mainButton) {
    for (Row* row : levelDialogRows()) row->decorate(occasion, levelNum, dialog, mainButton);
}

std::vector<Ref<View>> LevelDialogEvents::createLossBadges() {
    std::vector<Ref<View>> badges;
    for (Row* row : levelDialogRows())
        if (Ref<View> badge = row->createLossBadge()) badges.push_back(badge);
    return badges;
}

void LevelDialogEvents::onPlay(int levelNum) {
    for (Row* row : levelDialogRows()) row->onPlay(levelNum);
}

void LevelDialogEvents::offerBeforeRetry(const Callback<>& then) {
    for (Row* row : levelDialogRows())
        if (row->offerBeforeRetry(then)) return;
    then();
}

bool LevelDialogEvents::waitsOnMap() {
    return std::ranges::any_of(levelDialogRows(), [](const Row* row) { return row->waitsOnMap(); });
}

}  // namespace game
