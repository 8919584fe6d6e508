#pragma once
#include "engine/scene/Group.h"
#include "game/app/Framework.h"

namespace game {

/// Raises something above a shadow or a dialog, where it stays in its place on the screen. When the lift ends
/// it is back where it was, at the same depth:     _lift = own(make<Lift>(button, appLayers()->dialog));
class Lift : public Object {
public:
    Lift(Node* object, Group* layer) : _object(object), _layer(layer) {}

    /// Its home has moved.
    void follow();

    void dispose();
    bool isDisposed() const { return !_carrier; }

protected:
    void build() override;

private:
    Ref<Node> _object;
    Ref<Group> _layer;
    Ref<Group> _carrier = make<Group>(), _keptPlace = make<Group>();
};

}  // namespace game
