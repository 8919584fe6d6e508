#pragma once
#include "game/kit/views/QuickView.h"

namespace game {

/// Turns around 0 0 while the friends are fetched, and ends with the first sync.
class SyncView : public QuickView {
    void build() override;
    void onStartSync();
};

}  // namespace game
