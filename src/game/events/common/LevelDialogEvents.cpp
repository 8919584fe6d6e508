#include "game/events/common/LevelDialogEvents.h"

#include "game/events/streak/StreakInLevelDialogs.h"

namespace game {

namespace {

/// Not built yet: the race, the season pass and the offers follow the streak.
struct LevelDialogTable {
    std::vector<Ref<LevelDialogEvents::Row>> rows{
        make<StreakInLevelDialogs>(),
    };
};

const auto& levelDialogRows() { return singleton<LevelDialogTable>()->rows; }

}  // namespace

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
