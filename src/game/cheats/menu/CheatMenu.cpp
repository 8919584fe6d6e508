/*
 * Builds the developers' menu as a shade over the whole stage with columns of buttons above it,
 * and slides both in and out. The shade is there from the start, while the rows wait until the
 * common UI is loaded. Buttons come from the rows of cheatMenu(), and pressing one runs its act or
 * opens the dialog of its label. Neither the shade nor a button ends the menu itself: they call
 * _onDone, and close() does the moving out and the destroying.
 */
#include "game/cheats/menu/CheatMenu.h"

#include "core/DateText.h"
#include "engine/anim/Tween.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/cheats/CheatDialogs.h"
#include "game/cheats/Cheats.h"
#include "game/cheats/menu/LanguageCheatsButton.h"
#include "game/kit/buttons/TouchButton.h"
#include "game/kit/buttons/glossy/LargeButton.h"
#include "game/kit/device/IBanner.h"
#include "game/kit/dialogs/Dialog.h"
#include "game/kit/resources/CommonLoad.h"
#include "game/kit/texts/TextUtil.h"
#include "game/names/gate.h"

namespace game {

namespace {

constexpr double SLIDE_TIME = 0.3;
constexpr Point FIRST_BUTTON{200, 54};
constexpr double NEXT_COLUMN = 540, NEXT_ROW = 90, GAP = 32, IDENTITY_HEIGHT = 80;

}  // namespace

void CheatMenu::build() {
    QuickView::build();
    constexpr bool IS_CENTERED = false;
    TouchButton* shade =
        addChild(make<TouchButton>(gate::blackBackGate, PictureName{}, Point{}, tied<TouchButton*>(_onDone),
                                   app()->gateAtlas, IS_CENTERED));
    shade->setSize(DeviceInfo::stageWidth(), DeviceInfo::stageHeight());
    // It starts transparent but at full size; slide() brings it to full alpha together with the
    // rows.
    shade->setAlpha(0);
    _shade = shade;
    _rows = addChild(make<Group>());
    CommonLoad::whenUIIsLoaded(tied(on<&CheatMenu::fill>(this)));
}

void CheatMenu::fill() {
    double x = FIRST_BUTTON.x, lowest = 0;
    for (const CheatColumn& column : cheatMenu()) {
        double y = FIRST_BUTTON.y;
        for (const CheatRow& row : column) {
            // An empty label makes a gap of 32, and a row with neither an act nor a dialog takes
            // no room at all.
            if (row.label.empty()) {
                y += GAP;
            } else if (row.label == CheatRow::LANGUAGE) {
                // This button is placed by its middle, so it stands one row lower and uses up two
                // rows.
                tweenLive(_rows->addChild(make<LanguageCheatsButton>(Point{x, y + NEXT_ROW})));
                y += 2 * NEXT_ROW;
            } else if (row.act || hasCheatDialog(row.label)) {
                addButton(row, {x, y});
                y += NEXT_ROW;
            }
        }
        lowest = std::max(lowest, y);
        x += NEXT_COLUMN;
    }
    // Shrinks the rows, never enlarges them, to end above the banner and the identity line. With
    // the lowest row ending at 1000 and the banner at 780, the scale is (780 - 80) / 1000 = 0.7,
    // and 0.15 of the stage's width goes to the left.
    const double scale = std::min(1.0, (bannerTop() - IDENTITY_HEIGHT) / lowest);
    _rows->setScale(scale);
    _rows->setPosition((1 - scale) * DeviceInfo::stageWidth() / 2, -DeviceInfo::stageHeight());
    addIdentity();
    slide(0, 1, "easeOut");
}

void CheatMenu::addButton(const CheatRow& row, Point place) {
    constexpr double WIDTH = 400, TEXT_WIDTH = 330, FONT_SIZE = 65, FLAT = 0.6;
    // The row is copied because the list it comes from is gone once fill() returns. An act that
    // returns false keeps the menu open, whatever the row's After says.
    const auto press = [this, row] {
        if (!row.act) app()->cheats->addDialog(createCheatDialog(row.label));
        const bool hasActed = !row.act || row.act();
        if (hasActed && row.after != CheatRow::STAYS) _onDone();
    };
    LargeButton* button = LargeButton::create(DarkBlueLargeButton,
                                              {.x = place.x,
                                               .y = place.y,
                                               .text = row.label,
                                               .width = WIDTH,
                                               .maxTextWidth = TEXT_WIDTH,
                                               .fontSize = FONT_SIZE,
                                               .scaleY = FLAT,
                                               .withGlares = false},
                                              tied<ButtonBase*>(press));
    button->setName(join("cheat ", row.label));  // below it the same words may stand
    button->txtWithShadow()->frontTextField->setColor(row.color);
    _rows->addChild(button);
}

/// Who plays, and which build: what a tester has to tell.
void CheatMenu::addIdentity() {
    const std::string& id = appData()->playerId();
    const std::string date = app()->buildDate ? toDateText(*app()->buildDate) : "";
    // A child of the menu and not of _rows, so it is neither scaled nor slid with them.
    addChild(makeText(join("PID: ", id.empty() ? "no player ID" : id, "    ", date), 60,
                      {.y = bannerTop(),
                       .color = 0xFFEEAA,
                       .maxWidth = DeviceInfo::stageWidth(),
                       .vertical = Align::END,
                       .shadow = TextShadow{.alpha = 1}}));
}

void CheatMenu::close() {
    slide(-DeviceInfo::stageHeight(), 0, "easeIn");
    // The wait equals the length of the slide, so the menu is destroyed when it is out of sight.
    after(SLIDE_TIME, on<&CheatMenu::destroy>(this));
}

void CheatMenu::slide(double y, double shade, std::string_view easing) {
    // Running tweens go first, or a close during the opening would leave two tweens pulling at the
    // same node.
    for (Node* moved : {_shade.get(), static_cast<Node*>(_rows.get())}) globalClock()->removeTweens(moved);
    tween(_rows, SLIDE_TIME).to(Y, y).ease(easing);
    tween(_shade, SLIDE_TIME).to(ALPHA, shade);
}

}  // namespace game
