#pragma once
#include "engine/anim/Tween.h"
#include "project/location/QuickDrawing.h"
#include "teskFramework/interfaces/IDestroyListenable.h"

namespace game {

/// A group that draws by the words of quick views, also from outside.
class QuickSprite : public Group, public QuickDrawing, public IDestroyListenable {
public:
    void setDefaultResources(Atlas* atlas, LibraryFrondel* library);

    /// Of what was drawn last: sprite->tween(0.3).to(ALPHA, 0). Without a clock it is the global one.
    Tween& tween(double timeSec, Clock* clock = nullptr);
    /// Puts the pivot of what was drawn last into its middle, and leaves it where it is.
    void alignCenterAndCompensate();

    /// After everything else, once.
    EventSender<>& onDestroyed() override { return _onDestroyed; }
    void dispose() override;

private:
    Group* canvas() override { return this; }
    void addDrawn(Node* object) override;

    EventSender<> _onDestroyed{this};
};

}  // namespace game
