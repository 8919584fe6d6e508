#pragma once
#include "teskFramework/Framework.h"

namespace game {

/// A player's wish to be forgotten.
class AccountDeletionManager : public Object {
public:
    static AccountDeletionManager* getInstance() { return singleton<AccountDeletionManager>(); }
    bool accountDeleted = false;
};

}  // namespace game
