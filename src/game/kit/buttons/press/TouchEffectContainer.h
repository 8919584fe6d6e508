#pragma once
#include "engine/scene/Node.h"
#include "game/app/Framework.h"
#include "game/kit/buttons/press/ITouchEffectProcessor.h"

namespace game {

/// Shows an effect when something is touched that is no button: a row of a list, a whole screen to be tapped.
class TouchEffectContainer : public Object, public IDisposable {
public:
    explicit TouchEffectContainer(Node* container) : _container(container) {}

    /// One that was there before isn't disposed.
    void setTouchEffectProcessor(ITouchEffectProcessor* processor) { _processor = processor; }

    void dispose() override;
    bool isDisposed() const override { return !_container; }

protected:
    void build() override;

private:
    void onTouched(Object* sender, const Touch& touch);

    Ref<Node> _container;
    Ref<ITouchEffectProcessor> _processor;
};

}  // namespace game
