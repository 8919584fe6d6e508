#pragma once
#include "game/app/Framework.h"

namespace game {

class QuickView;

/// A feature's badge on the board, with what was collected for it in this level.
class IBadgeController {
public:
    /// Another one, for whoever lets it fly out after the level, and who destroys it.
    virtual Ref<QuickView> createBadge() = 0;
    virtual void setBadgeVisible(bool isVisible) = 0;
    // Where the board's own stands.
    virtual int badgeX() const = 0;
    virtual int badgeY() const = 0;
    virtual QuickView* currentBadge() const = 0;
    virtual int currentCount() const = 0;

protected:
    ~IBadgeController() = default;
};

}  // namespace game
