/*
 * Draws one album item from back to front: light or glow, the ball, then crowns, name plate and
 * badge. build() sets the default atlas and library before anything is drawn. An amount of zero
 * gives an empty ball without a picture, and it also decides which crowns are used and how pale
 * the name is.
 */
#include "game/events/collection/dialogs/CollectionSetItemView.h"

#include "game/events/collection/names/collection_marks.h"
#include "game/events/collection/names/gifts.h"
#include "game/events/collection/names/ui.h"
#include "game/kit/texts/Style.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/tools/MathUtils.h"
#include "game/kit/views/ImageUtil.h"

namespace game {

using namespace collection;

void CollectionSetItemView::build() {
    QuickView::build();
    _atlasDefault = _art.atlas;
    _libraryDefault = _art.library;
    if (_look.hasLight) drawAni(new_balls_vfx, LOOP)->setPosition(12, 20);
    if (_look.hasGlow) drawGraphics(glow_background_mc);
    addBall();
    // Without a name the view ends at the ball, so even a look with isNew set gets no badge.
    if (_look.name.empty()) return;
    addCrowns();
    addName();
    if (_look.isNew) addBadge();
}

void CollectionSetItemView::addBall() {
    constexpr double SIDE = 200;
    if (_item.amount == 0) {
        drawGraphics(_item.isGold() ? collection_golden_none_bg_mc : collection_none_bg_mc);
        if (_item.isGold()) addGlint();
        return;
    }
    drawGraphics(_item.isGold() ? collection_gold_bg_mc : collection_silver_bg_mc);
    // The colour lies over the gold or silver ground and is named at run time: a colorIndex of 3
    // asks for "collection_color_bg_3".
    drawGraphics(StaticMovieName::composed(join("collection_color_bg_", _item.colorIndex)));
    if (_item.isGold()) addGlint();
    Node* picture =
        addChild(ImageUtil::createNewImage(_art.items, PictureName::composed(_item.resourceName)));
    picture->alignPivot();
    picture->setSize(SIDE, SIDE);
}

/// Golden ones never glint all at once.
void CollectionSetItemView::addGlint() {
    Movie* glint = addChild(ImageUtil::createLoopPlayMovie(golden_ball_vfx, _art.library));
    after(MathUtils::getRandom(0.1, 0.7), [glint] { globalClock()->add(glint); });
}

void CollectionSetItemView::addCrowns() {
    constexpr double DISTANCE = 50, RIM = 104;
    for (int crown = 0; crown < _item.rarity; ++crown) {
        Node* picture = drawGraphics(_item.amount > 0 ? crown_active : crown_inactive);
        picture->alignPivot();
        // Centres the row on x = 0: a rarity of 3 puts the crowns at -50, 0 and 50, a rarity of 2
        // at -25 and 25.
        picture->setPosition((crown - (_item.rarity - 1) / 2.0) * DISTANCE, RIM);
    }
}

void CollectionSetItemView::addName() {
    constexpr Point PLATE{0, 168};
    constexpr uint32_t PALE = 0xA99077;
    drawGraphics(name_sets_panel_bg)->setPosition(PLATE);
    addChild(makeTextAround(PLATE + Point{0, 2}, _look.name, 42,
                            {.color = _item.amount > 0 ? Style::COLOR_BROWN : PALE, .maxWidth = 234}));
}

void CollectionSetItemView::addBadge() {
    constexpr Point CORNER{96, -92};
    _badge = drawGraphics(bage_new);
    _badge->alignPivot();
    _badge->setPosition(CORNER);
}

}  // namespace game
