#include "game/play/dialogs/OfferedBombs.h"

#include "game/calendar/LevelLook.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/ui.h"
#include "game/play/dialogs/PreDefeatConfig.h"

namespace game {

namespace {

constexpr double ROW_Y = 84, ROW_SCALE = 0.8, GAP = 18;
constexpr PictureName BOMBS[] = {ui::bomb1, ui::bomb2, ui::bomb3};

}  // namespace

void OfferedBombs::build() {
    QuickView::build();
    addChild(levelLook().bombPlate(_offer));
    _row = addChild(make<Group>());
    _movesIcon = _row->addChild(
        ImageUtil::createNewImage(levelLook().atlas(), levelLook().outOfMoves.main.kind.before.picture));
    const auto& bombs = PreDefeatConfig::of(_offer).bombs;
    for (size_t kind = 0; kind < bombs.size(); ++kind)
        if (bombs[kind] > 0) addBomb(BOMBS[kind], bombs[kind]);

    double x = 0;
    for (int i = 0; i < _row->childCount(); ++i) {
        Node* thing = _row->childAt(i);
        const Rectangle box = thing->bounds(_row);
        thing->setPosition(thing->x() + x - box.x, thing->y() - box.y - box.height / 2);
        x += box.width + GAP;
    }
    _row->setScale(ROW_SCALE);
    _row->setPosition(-ROW_SCALE * (x - GAP) / 2, ROW_Y);
}

void OfferedBombs::addBomb(PictureName picture, int count) {
    _row->addChild(makeTextAround({}, "+", 80, {.color = levelLook().goal.numberColor}));
    Group* bomb = _row->addChild(make<Group>());
    bomb->addChild(ImageUtil::createNewImage(uiAtlas(), picture))->setScale(0.8);
    const Point corner{bomb->width() - 16, bomb->height() - 20};
    Node* badge = bomb->addChild(ImageUtil::createStaticMovie(ui::counter_bgMc, libraryDefault()));
    badge->setScale(0.5);
    badge->alignPivot();
    badge->setPosition(corner);
    bomb->addChild(makeTextAround(corner, join(count), 48, {.shadow = TextShadow{}}));
}

}  // namespace game
