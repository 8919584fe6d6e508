/*
 * Draws the crown counter on a ground that fits the album's kind, and lets its owner change the
 * number or play a single glow.
 */
#include "game/events/collection/dialogs/CrownsPanel.h"

#include "game/events/collection/CollectionFeatureManager.h"
#include "game/events/collection/names/gifts.h"
#include "game/kit/texts/TextUtil.h"

namespace game {

void CrownsPanel::build() {
    constexpr Point PLATE{106, 40};
    QuickView::build();
    drawGraphics(CollectionFeatureManager::getInstance()->album().isSimple()
                     ? collection::dublicate_panel_btn
                     : collection::grand_dublicate_panel_btn);
    _number = addChild(makeTextAround(PLATE, join(_crowns), 50, {.maxWidth = 120}));
}

// The text field exists only after build(), so this must not be called earlier.
void CrownsPanel::show(int crowns) { _number->setText(join(_crowns = crowns)); }

void CrownsPanel::shine() { drawAni(collection::vfx_glow_mc, ONCE)->setPosition(106, 0); }

}  // namespace game
