/*
 * Both methods share one weak reference, so a chosen node isn't kept alive by it.
 */
#include "game/kit/tools/LayoutHelper.h"

#include "engine/scene/Node.h"

namespace game {

Node* LayoutHelper::objectToOperate() { return *singleton<Weak<Node>>(); }
void LayoutHelper::setObjectToOperate(Node* object) { *singleton<Weak<Node>>() = object; }

}  // namespace game
