#pragma once
#include "engine/scene/Group.h"
#include "engine/scene/Mesh.h"
#include "game/app/Framework.h"

namespace game {

/// What lies above what in a level, from the back to the front. The layers of the board have their origin in
/// the corner of its first cell; those marked "screen" take places on the screen.
class LevelLayers : public Object {
public:
    /// Without a root nothing is seen.
    explicit LevelLayers(Group* root) : _root(root) {}

    const Ref<Group> background = make<Group>();             // screen
    const Ref<MeshBatch> backMeshBatch = make<MeshBatch>();  // the frame
    const Ref<Group> tileBack = make<Group>();
    const Ref<Group> gift = make<Group>();
    const Ref<Group> tile = make<Group>();  // snow and pieces; it takes the touches
    const Ref<Group> giftEditor = make<Group>();
    const Ref<Group> effect = make<Group>();
    const Ref<Group> particle = make<Group>();  // screen
    const Ref<Group> gameMenu = make<Group>();  // screen
    const Ref<Group> bomb = make<Group>();
    const Ref<Group> score = make<Group>();
    const Ref<Group> shuffling = make<Group>();  // screen
    const Ref<Group> currency = make<Group>();   // screen

    Group* getContainer() const { return _container; }
    void placeBoard(Point corner);
    void destroy() { free(_container); }

protected:
    void build() override;

private:
    Group* _root;
    const Ref<Group> _container = make<Group>();
};

}  // namespace game
