#pragma once
#include "game/kit/flows/IDestroyListenable.h"
#include "game/kit/views/QuickDrawing.h"
#include "game/kit/views/View.h"

namespace game {

/// A view that draws itself in a few lines:
///     void build() override {
///         QuickView::build();
///         drawGraphics(ui::badge_back);
///         drawGraphics(ui::star);
///         move(40, 12);
///         sizeRatio(0.8);
///     }
/// It has a content from the start, and takes all that it drew with it. Set its defaults before it draws.
class QuickView : public View, protected QuickDrawing, public IDestroyListenable {
public:
    /// After everything else, once.
    EventSender<>& onDestroyed() override { return _onDestroyed; }
    void destroy() override;

    using QuickDrawing::bringToBack;
    using QuickDrawing::bringToFront;

protected:
    void build() override;

private:
    Group* canvas() override { return content(); }
    void addDrawn(Node* object) override;

    EventSender<> _onDestroyed{this};
};

}  // namespace game
