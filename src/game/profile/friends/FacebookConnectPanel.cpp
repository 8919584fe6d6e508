/*
 * Draws the invitation to connect with Facebook as a place of the strip and makes all of it one
 * button. The content idles in a LiveContent motion; a press stops that and shrinks the panel, and
 * a release springs it back and then lets the motion begin again. What a tap leads to is left to
 * the callback given by the owner.
 */
#include "game/profile/friends/FacebookConnectPanel.h"

#include "game/app/AppData.h"
#include "game/kit/buttons/ButtonUtil.h"
#include "game/kit/buttons/TouchAreas.h"
#include "game/kit/texts/Language.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/ui.h"
#include "game/profile/friends/FriendsStrip.h"
#include "game/profile/names/ui.h"

namespace game {

namespace {

constexpr double WIDTH = FriendsStrip::PANEL_WIDTH, HEIGHT = FriendsStrip::PANEL_HEIGHT;
constexpr double PRESSED_SCALE = 0.9, PRESS_TIME = 0.26;

}  // namespace

void FacebookConnectPanel::build() {
    View::build();
    createContent();
    addChild(
        FriendsStrip::createPlate(ui::friends_counter_pl4, ui::friends_counter_pl5, ui::friends_counter_pl6));
    createIcon();
    createButton();
    // That of the plate, not of all it shows: the gift stands out above it.
    const Point middle = Point{WIDTH / 2, HEIGHT / 2};
    // The pivot moves to the middle of the plate, (116, 153), so that the panel shrinks towards
    // it. The position moves by the same amount and the corner stays at _pos: for (322, 0) the
    // content is set to (438, 153).
    content()->setPivot(middle.x, middle.y);
    content()->setPosition(_pos + middle);
    _pulse = own(make<LiveContent>(content()));
}

void FacebookConnectPanel::createIcon() {
    const auto add = [this](PictureName name, const ImageLook& look) {
        return addChild(ImageUtil::createNewImage(uiAtlas(), name, look));
    };
    add(ui::fb_con_ic_el1, {.x = 36, .y = 40});
    // The mirror image of the one before: 36 and 196 both lie 80 from the middle at 116.
    add(ui::fb_con_ic_el1, {.x = 196, .y = 40, .scaleX = -1});
    add(ui::fb_con_ic_el2, {.x = 88, .y = 140});
    add(ui::star_blick, {.x = 34, .y = 32})->setAlpha(0.6);
    add(ui::star_blick, {.x = 170, .y = 156})->setAlpha(0.6);
    // Only for a player who has never been connected.
    if (!appData()->wasFBConnected) add(ui::icon_present, {.x = WIDTH - 88, .y = -28});
}

void FacebookConnectPanel::createButton() {
    // The touch area covers the whole plate, not just the label.
    Image* area = makeTouchArea({0, 0, WIDTH, HEIGHT});
    Node* label = makeText(getText("connect_fb"), 42,
                           {.x = WIDTH / 2, .y = 208, .align = Align::CENTER, .maxWidth = 184});
    const auto tap = on(this, [this] { _pressCallback(); });
    TouchButton* button = addChild(ButtonUtil::createDisplayObjectsButton(area, label, std::nullopt, tap));
    button->addTouchCallbacks(on<&FacebookConnectPanel::onPressed>(this),
                              on<&FacebookConnectPanel::onReleased>(this));
}

void FacebookConnectPanel::onPressed() {
    // The idle motion has to stop first, or it would go on while the press moves the same content.
    _pulse->stop();
    springTo(PRESSED_SCALE);
}

// The idle motion waits for the end of the spring, so the two don't overlap.
void FacebookConnectPanel::onReleased() { springTo(1).onComplete(on<&LiveContent::reset>(_pulse.get())); }

Tween& FacebookConnectPanel::springTo(double scale) {
    // A quick release comes before the press has run its 0.26 seconds; the old tween is removed so
    // that two don't pull at one scale.
    globalClock()->removeTweens(content());
    return globalClock()->tween(content(), PRESS_TIME).to(SCALE, scale).ease("easeOutBack");
}

}  // namespace game
