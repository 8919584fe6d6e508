#pragma once
#include "game/app/Framework.h"

namespace game {

/// What is shown to a player who has paid for the first time.
class IFirstPurchaseHandler : public Object {
public:
    virtual void handle() = 0;
};

/// The usual: there are no adverts any more.
class ShowAdsRemovedPurchaseHandler : public IFirstPurchaseHandler {
public:
    void handle() override;
};

}  // namespace game
