#pragma once
#include <functional>

#include "game/app/saves/GiftData.h"
#include "game/rewards/popup/ExpeditionPrizePopup.h"

namespace game {

/// Where a bubble has its pointer.
enum class PopupAlign { LEFT, CENTER, RIGHT, CORNER_RIGHT, CORNER_LEFT };

/// Makes the bubbles that tell what a prize holds. Their place is the tip of the pointer:
///     CommonGiftsPopupFactory{.alignPosition = PopupAlign::RIGHT}.createPrizePopup(gifts)
struct CommonGiftsPopupFactory {
    PopupAlign alignPosition = PopupAlign::CENTER;
    bool isUpsideDown = false;  // it hangs below its place
    double scale = 1;

    ExpeditionPrizePopup* createPrizePopup(const std::vector<GiftData>& gifts) const;
    /// A few words instead.
    ExpeditionPrizePopup* createTextPopup(std::string_view text) const;

private:
    ExpeditionPrizePopup* wrap(Group* inside, Point size) const;
    double pointerX(double width) const;
};

/// Puts one into a layer, at a place there, with its pointer where the whole of it fits on the screen.
ExpeditionPrizePopup* addFittingPopup(Group* layer, const std::vector<GiftData>& gifts, Point place,
                                      bool isUpsideDown);

/// The same with something else in it.
using BubbleMaker = std::function<ExpeditionPrizePopup*(const CommonGiftsPopupFactory&)>;
ExpeditionPrizePopup* addFittingPopup(Group* layer, Point place, bool isUpsideDown,
                                      const BubbleMaker& create);

}  // namespace game
