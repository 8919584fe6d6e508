/*
 * Shows the current account as a button and opens a two-column list of accounts beneath it. The
 * list is built once, hidden, and from then on merely shown or hidden by the button, the veil
 * behind it or a choice. A choice changes the label, closes the list and is then passed on as an
 * event.
 */
#include "game/editor/browser/ChangeUserPanel.h"

#include "game/editor/browser/Veil.h"
#include "game/editor/server/PersonData.h"
#include "game/kit/device/DeviceInfo.h"

namespace game {

namespace {

constexpr double BUTTON_WIDTH = 300, BUTTON_HEIGHT = 80, ROW = 100, MARGIN = 10;

BorderedButtonLook buttonLook() {
    return {BUTTON_WIDTH, BUTTON_HEIGHT, DeviceInfo::isPhoneLong() ? 60.0 : 40.0};
}

}  // namespace

void ChangeUserPanel::build() {
    createContent(nullptr, _place);
    const auto onPressed = [this] {
        // Listeners run first, so the toggle works on the visibility as they leave it.
        pressed.dispatch();
        _list->setVisible(!_list->isVisible());
    };
    _main = addChild(make<EditorBorderedButton>(Point{}, _name.empty() ? "Change User" : _name,
                                                on(this, onPressed), buttonLook()));
    _main->setName("user");
    createList();
}

void ChangeUserPanel::createList() {
    constexpr double WIDTH = 2 * BUTTON_WIDTH + 3 * MARGIN, PHONE_SCALE = 1.3;
    const auto names = PersonData::persons();
    // Rounded up: five names give three rows, with 0 to 2 in the left column and 3 and 4 in the
    // right. With no names there are zero rows, but the loop that divides by them doesn't run.
    const size_t rows = (names.size() + 1) / 2;
    _list = addChild(make<Group>());
    _list->addChild(makeVeil(_place, on<&ChangeUserPanel::hidePanel>(this)));
    Group* board = _list->addChild(make<Group>());
    board->addChild(make<BorderedSquare>(Point{WIDTH, ROW * static_cast<double>(rows)},
                                         BorderedSquareLook{.alpha = 0.9, .isTouchable = true}));
    for (size_t index = 0; index < names.size(); ++index) {
        const Point place{MARGIN + (BUTTON_WIDTH + MARGIN) * static_cast<double>(index / rows),
                          MARGIN + ROW * static_cast<double>(index % rows)};
        // The name is copied into the handler, since the list of names ends with this method.
        board->addChild(make<EditorBorderedButton>(
            place, names[index], on(this, [this, name = names[index]] { choose(name); }), buttonLook()));
    }
    board->setScale(DeviceInfo::isPhoneLong() ? PHONE_SCALE : 1);
    // Centres the scaled list under the button: at scale 1 it is 630 wide and starts at (300 -
    // 630) / 2 = -165.
    board->setPosition((BUTTON_WIDTH - WIDTH * board->scale()) / 2, ROW);
    _list->setVisible(false);
}

void ChangeUserPanel::choose(std::string_view name) {
    _main->setButtonText(name);
    hidePanel();
    userChosen.dispatch(std::string(name));
}

}  // namespace game
