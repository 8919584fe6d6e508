/*
 * Draws the card of one level and offers the actions on it. The band, the scaled preview and an
 * unseen button over the preview are made once; edit buttons and check box come and go later, as
 * the owner asks. The card carries out nothing itself: touches leave it as events.
 */
#include "game/editor/browser/LevelCell.h"

#include "game/editor/browser/LevelPreview.h"
#include "game/editor/widgets/EditorButtons.h"
#include "game/kit/buttons/TouchAreas.h"
#include "game/kit/texts/TextUtil.h"

namespace game {

namespace {

// 386 - 340 = 46.
constexpr double BAND = LevelCell::HEIGHT - LevelCell::WIDTH;  // the board below it is square

}  // namespace

uint32_t LevelCell::colorOf(int difficulty) {
    // A difficulty of 4 still has a colour, while 5 or -1 gives 0 instead of reading outside the
    // array.
    const bool isListed = difficulty >= 0 && difficulty < std::ssize(DIFF_COLOR_MAP);
    return isListed ? DIFF_COLOR_MAP[difficulty] : 0;
}

void LevelCell::build() {
    createContent(nullptr, _place);
    addChild(make<BorderedSquare>(Point{WIDTH, HEIGHT}));
    addBand();
    addBoard();
    // Covers the square below the band. Edit buttons and check box are added later and so lie
    // above it.
    TouchButton* area =
        addChild(makeUnseenButton({WIDTH, WIDTH}, on(this, [this] { selectEvent.dispatch(); })));
    area->setY(BAND);
    area->setName(join("level ", level.level->num));
}

void LevelCell::addBand() {
    constexpr double MARGIN = 8;
    // 340 / 2 - 16 = 154: the number may reach from 8 to 162 and the author from 178 to 332, so
    // long texts don't meet.
    constexpr int HALF = WIDTH / 2 - 2 * MARGIN;
    const LevelData& data = *level.level;
    // The difficulty of a level is kept in its field "name".
    addChild(make<Quad>(WIDTH, BAND, colorOf(data.name)));
    addChild(makeText(std::to_string(data.num), 42,
                      {.x = MARGIN, .y = BAND / 2, .maxWidth = HALF, .vertical = Align::CENTER}));
    addChild(makeText(data.author.empty() ? "NoName" : data.author, 42,
                      {.x = WIDTH - MARGIN,
                       .y = BAND / 2,
                       .align = Align::END,
                       .maxWidth = HALF,
                       .vertical = Align::CENTER}));
}

void LevelCell::addBoard() {
    constexpr double BORDER = 2, SIZE = WIDTH - 2 * BORDER;
    Group* board = addChild(drawPreview(*level.level));
    const Rectangle area = board->bounds(board);
    // A preview without extent would make the scale below divide by zero.
    if (area.width <= 0 || area.height <= 0) return;
    board->setPivot(area.x + area.width / 2, area.y + area.height / 2);
    // The longer side decides, so the proportions stay: a preview of 900 by 600 becomes 336 by
    // 224. With the pivot in its middle, it is then centred in the square.
    board->setScale(SIZE / std::max(area.width, area.height));
    board->setPosition(WIDTH / 2, BAND + WIDTH / 2);
}

void LevelCell::createEditButtons() {
    constexpr double BUTTON_WIDTH = 160, BUTTON_HEIGHT = 72;
    // Makes a repeated call replace the buttons rather than stack a second set.
    destroyEditButtons();
    _editButtons = addChild(make<Group>());
    const auto add = [&](double x, double y, std::string_view text, EventSender<>& event) {
        // The event is held by reference; it is a member of the card and outlives this method.
        _editButtons->addChild(make<EditorTextButton>(editorArt::editorBtn,
                                                      Rectangle{x, y, BUTTON_WIDTH, BUTTON_HEIGHT}, text,
                                                      on(this, [&event] { event.dispatch(); })));
    };
    // Play and edit take the lower corners and remove the upper right one, which leaves the upper
    // left for the check box.
    add(0, HEIGHT - BUTTON_HEIGHT, "play", playEvent);
    add(WIDTH - BUTTON_WIDTH, HEIGHT - BUTTON_HEIGHT, "edit", editEvent);
    add(WIDTH - BUTTON_WIDTH, BAND, "remove", removeEvent);
}

void LevelCell::createCheckBox() {
    destroyCheckBox();
    _checkBox = addChild(make<EditorCheckBox>(Point{0, BAND}));
}

void LevelCell::setSelection(bool isSelected) {
    if (_checkBox) _checkBox->setState(isSelected);
}

}  // namespace game
