#pragma once
#include "engine/scene/Group.h"
#include "game/kit/flows/Owner.h"

namespace game {

/// Raises something above a shadow or a dialog, where it stays in its place on the screen. When the lift ends
/// it is back where it was, at the same depth:     _lift = own(make<Lift>(button, appLayers()->dialog));
/// When the thing itself ends, the lift does, too.
class Lift : public Owner {
public:
    Lift(Node* object, Group* layer) : _object(object), _layer(layer) {}

    /// Its home has moved.
    void follow();

    void dispose();
    bool isDisposed() const { return isRetired(); }

protected:
    void build() override;

private:
    void endWithObject();

    Ref<Node> _object;
    Weak<Group> _layer, _carrier, _keptPlace;  // on the stage, which may keep whoever owns the lift
};

}  // namespace game
