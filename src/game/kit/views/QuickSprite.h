#pragma once
#include "engine/anim/Tween.h"
#include "game/kit/flows/IDestroyListenable.h"
#include "game/kit/views/QuickDrawing.h"

namespace game {

/// A group that draws by the words of quick views, also from outside:
///     sprite->drawGraphics(ui::star);
///     sprite->align()->setScale(0.8)->move(40, 12);
class QuickSprite : public Group, protected QuickDrawing, public IDestroyListenable {
public:
    void setDefaultResources(Atlas* atlas, LibraryFrondel* library);

    using QuickDrawing::bringToBack, QuickDrawing::bringToFront;
    using QuickDrawing::drawAni, QuickDrawing::Play, QuickDrawing::LOOP, QuickDrawing::ONCE;
    using QuickDrawing::drawGraphics, QuickDrawing::lastDrawn, QuickDrawing::layout;

    // All of these mean what was drawn last, and answer with the sprite. Three hide those of all display
    // objects: the whole is still reached by `sprite->Node::setAlpha(0)`, by a transform or by a tween.
    QuickSprite* move(int x, int y, Node* object = nullptr);
    QuickSprite* setSize(int width, int height, Node* object = nullptr);
    QuickSprite* setScale(double ratio, double ratioY = 0, Node* object = nullptr);
    QuickSprite* flipH(Node* object = nullptr);
    QuickSprite* flipV(Node* object = nullptr);
    QuickSprite* rotate(double degrees, Node* object = nullptr);
    QuickSprite* setAlpha(double alpha);
    QuickSprite* align(Align horizontal = Align::CENTER, Align vertical = Align::CENTER);
    /// Puts the pivot into the middle, and leaves the picture where it is.
    QuickSprite* alignCenterAndCompensate();

    /// Of what was drawn last, until the sprite ends: sprite->tween(0.3).to(ALPHA, 0). Without a clock it is
    /// the global one.
    Tween& tween(double timeSec, Clock* clock = nullptr);
    /// As `createContentButton`, which needs something to lie on.
    void addContentButton(Callback<TouchButton*> onTouched);

    /// After everything else, once.
    EventSender<>& onDestroyed() override { return _onDestroyed; }
    void dispose() override;

protected:
    /// All its tweens on that clock end with the sprite.
    void addTweenForDisposal(Object* target, Clock* clock);

private:
    struct DisposableTween {
        Weak<Object> target;
        Weak<Clock> clock;
    };

    Group* canvas() override { return this; }
    void addDrawn(Node* object) override;

    std::vector<DisposableTween> _tweens;
    EventSender<> _onDestroyed{this};
};

}  // namespace game
