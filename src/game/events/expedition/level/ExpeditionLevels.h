#pragma once
#include "core/Value.h"
#include "game/calendar/LevelDialogEvents.h"
#include "game/calendar/OwnLevels.h"

namespace game {

/// The levels behind the blocks, with the blocks' numbers.
struct ExpeditionLevels {
    static OwnLevels card();
    /// The house, or a word about why it can't be opened yet.
    static void open(OwnLevels::Visit visit);

    static Value noteWin(bool isNew);
    static void bookWin(const Value& note);
    static void bookLoss();
};

/// Its part in the dialogs around them.
class ExpeditionInLevelDialogs : public LevelDialogEvents::Row {
    /// A life.
    Ref<View> createLossBadge() override;
    void onPlay(int levelNum) override;
};

}  // namespace game
