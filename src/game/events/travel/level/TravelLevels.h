#pragma once
#include "core/Value.h"
#include "game/calendar/LevelDialogEvents.h"
#include "game/calendar/OwnLevels.h"
#include "game/events/common/LivesLook.h"

namespace game {

/// The five levels of a place. Each costs one of its lives, unless it is won.
struct TravelLevels {
    static OwnLevels card();

    static Value noteWin(bool isNew);
    static void bookWin(const Value& note);
    static void bookLoss();

    /// Planes in a country, hearts on a hill.
    static LivesLook livesLook();
    static PictureName life();
};

/// What leaving such a level would cost, and what losing it has cost.
class TravelInLevelDialogs : public LevelDialogEvents::Row {
public:
    void decorate(LevelDialogEvents::Occasion occasion, int levelNum, View* dialog, Node* button) override;
    Ref<View> createLossBadge() override;
};

}  // namespace game
