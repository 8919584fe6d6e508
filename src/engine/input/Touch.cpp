#include "engine/input/Touch.h"

#include "engine/scene/Group.h"

namespace engine {

bool Touch::isOn(const Node* node) const {
    return target == node || std::ranges::find(ancestors, node, &Ref<Group>::get) != ancestors.end();
}

}  // namespace engine
