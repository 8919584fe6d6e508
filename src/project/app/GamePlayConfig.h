#pragma once
#include "teskFramework/Framework.h"

namespace game {

/// Numbers and names that the rules of the game share.
class GamePlayConfig : public Object {
public:
    /// Reads the texts; on a first launch they are in the device's language.
    static void initLanguage(bool isFirstLaunch = false);
};

}  // namespace game
