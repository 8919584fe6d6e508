#pragma once
#include "game/kit/views/QuickView.h"

namespace game {

/// Not built yet: makes the views in which the variants of the race differ.
class CompetitionFactoryComponents : public Object {
public:
    /// What a won level has brought in; it ends by itself. Not every variant has one.
    virtual Ref<QuickView> createScoreDialogView() { return nullptr; }
};

}  // namespace game
