#pragma once
#include "game/app/Framework.h"

namespace game {

/// The developer's tool for placing things by keys. So far it knows what is to be placed.
class LayoutHelper {
public:
    static Node* objectToOperate();
    static void setObjectToOperate(Node* object);
};

}  // namespace game
