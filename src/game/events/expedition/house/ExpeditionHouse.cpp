#include "game/events/expedition/house/ExpeditionHouse.h"

#include "game/events/expedition/ExpeditionManager.h"
#include "game/events/expedition/house/HouseArt.h"
#include "game/events/expedition/house/RefusalSign.h"
#include "game/events/expedition/names/location.h"
#include "game/events/expedition/run/ExpeditionPrizes.h"
#include "game/kit/buttons/TouchAreas.h"
#include "game/kit/views/ImageUtil.h"
#include "game/profile/share/CardWindow.h"
#include "game/profile/share/ShareDialog.h"

namespace game {

namespace {

constexpr double RIM = 46;
constexpr Point CELL{282, 278};

}  // namespace

Point ExpeditionHouse::cornerOf(int room) {
    return {RIM + CELL.x * ExpeditionGrid::column(room), RIM + CELL.y * ExpeditionGrid::row(room)};
}

Point ExpeditionHouse::middleOf(int room) {
    return cornerOf(room) + Point{ExpeditionBlock::SIZE / 2, ExpeditionBlock::SIZE / 2};
}

void ExpeditionHouse::build() {
    QuickView::build();
    _libraryDefault = houseLibrary();
    drawRooms(content());
    _frost = drawGraphics(expedition::frame_game);
    drawGraphics(expedition::frame_board_game);
    constexpr std::string_view CREST = "frame_crest_mc";  // some houses have one
    if (libraryDefault()->containsStaticMovie(CREST)) _crest = drawGraphics(StaticMovieName::composed(CREST));
    const ExpeditionRun run = theExpedition()->run();
    for (int room = 0; room < ExpeditionGrid::ROOMS; ++room) {
        addRoom(room);
        if (!run.grid().isOpen(room)) addBlock(room);
    }
    _squirrel = addChild(make<ExpeditionSquirrel>(run.progress.squirrelLevelPosition));
}

void ExpeditionHouse::drawRooms(Group* house) const {
    house->addChild(ImageUtil::createSpecImage(_roomsTexture))->setSize(SIZE.x, SIZE.y);
}

/// It can be tapped when its block has gone.
void ExpeditionHouse::addRoom(int number) {
    Node* button = addChild(makeUnseenButton({ExpeditionBlock::SIZE, ExpeditionBlock::SIZE},
                                             tied<TouchButton*>([=, this] { roomTapped.dispatch(number); })));
    button->setPosition(cornerOf(number));
    button->setName(join("room ", number));
}

void ExpeditionHouse::addBlock(int number) {
    ExpeditionBlock* block = addChild(make<ExpeditionBlock>(number, expeditionPrizes::faceOf(number)));
    block->setPosition(middleOf(number));
    listen(block->tapped, [this](Object*, int tapped) { blockTapped.dispatch(tapped); });
    _blocks[number] = block;
}

void ExpeditionHouse::leaveRoomBelow(double room) {
    constexpr double CREST = 112;
    if (_crest) _crest->setVisible(room > CREST);
}

void ExpeditionHouse::openRoom(int number) { _blocks[number] = free(_blocks[number]); }

void ExpeditionHouse::refuse(int number) {
    for (const int inTheWay : theExpedition()->run().grid().blocksBefore(number)) _blocks[inTheWay]->blink();
    free(_sign);
    _sign = own(make<RefusalSign>(content()->localToGlobal(middleOf(number))));
}

void ExpeditionHouse::thaw(Callback<> done) {
    constexpr double SECONDS = 0.3;
    tween(_squirrel->content(), SECONDS).to(ALPHA, 0);
    tween(_frost, SECONDS).to(ALPHA, 0).onComplete(done);
}

/// From wall to wall. The card is higher than that, so the logo hangs on the front of the house, below its
/// roof.
ShareDialogBuilder ExpeditionHouse::card() const {
    constexpr Rectangle CARD = CardWindow::AREA;
    constexpr double SCALE = CARD.width / SIZE.x;
    const Ref picture = make<Group>();
    Node* whole = picture->addChild(make<Quad>(CARD.width, CARD.height));
    Group* house = picture->addChild(make<Group>());
    house->setScale(SCALE);
    house->setY(CARD.height - SIZE.y * SCALE);
    house->addChild(
        ImageUtil::createPsevStaticMovie(expedition::top_bg_decore_mc, houseLibrary(), {.x = SIZE.x / 2}));
    drawRooms(house);
    return {.source = picture, .focus = whole, .withLogo = true};
}

}  // namespace game
