#pragma once
#include "engine/scene/Group.h"
#include "game/app/Framework.h"

namespace game {

/// What lies above what in the whole game, from the back to the front.
class AppLayers : public Object {
public:
    explicit AppLayers(Group* root) : _root(root) {}

    Ref<Group> screen = make<Group>();
    Ref<Group> dialog = make<Group>();
    Ref<Group> diamonds = make<Group>();     // the diamond counter
    Ref<Group> superDialog = make<Group>();  // dialogs above all others, blockers
    Ref<Group> gate = make<Group>();         // the curtain, and effects that show above dialogs
    Ref<Group> fps = make<Group>();
    Ref<Group> abbExitDialog = make<Group>();  // the question of the back key
    Ref<Group> cheat = make<Group>();

protected:
    void build() override;

private:
    Weak<Group> _root;
};

}  // namespace game
