#pragma once
#include "game/app/Framework.h"

namespace game {

/// Holds what a developer wants to place by keys. The keys belong to the cheats.
class LayoutHelper {
public:
    static Node* objectToOperate();
    static void setObjectToOperate(Node* object);
};

}  // namespace game
