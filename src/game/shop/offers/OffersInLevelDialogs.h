#pragma once
#include "game/calendar/LevelDialogEvents.h"

namespace game {

/// The strip of an offer under the dialogs around a level, and the awesome deal before the next try.
class OffersInLevelDialogs : public LevelDialogEvents::Row {
public:
    bool hasStrip(LevelDialogEvents::Occasion occasion) override;
    Ref<View> createStrip() override;
    bool offerBeforeRetry(const Callback<>& then) override;
};

}  // namespace game
