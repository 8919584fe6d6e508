/*
 * Shows an empty star and, when it is won, puts a lit one in its place. lightUp() builds on
 * showLit() and adds the flash, the sparks and the note, so both ways end with the same star.
 */
#include "game/play/dialogs/CompleteStar.h"

#include "game/app/Application.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/Sounds.h"
#include "game/names/common.h"
#include "game/names/ui.h"
#include "game/play/dialogs/names/ui.h"

namespace game {

namespace {

constexpr SoundClass STAR_NOTES[] = {Star1S, Star2S, Star3S};
constexpr double FLASH_TIME = 0.1, FADE_TIME = 7.0 / 30;

}  // namespace

void CompleteStar::build() {
    QuickView::build();
    content()->setPosition(_place.middle);
    content()->setScale(_place.scale);
    rotate(_place.degrees);
    _empty = createHalves(ui::star_off);
}

Group* CompleteStar::createHalves(PictureName leftHalf) {
    Group* star = addChild(make<Group>());
    star->addChild(ImageUtil::createTwoVertImages(uiAtlas(), leftHalf));
    // Done after the halves are in, since the pivot is worked out from the group's content.
    star->alignPivot();
    return star;
}

void CompleteStar::showLit() {
    Group* star = createHalves(ui::star_inner1);
    star->setName("litStar");
    for (const ImageLook& glint : {ImageLook{116, 40, 0.9, 1.78, -25}, ImageLook{146, 84, 0.6, 0.79, -56}})
        star->addChild(ImageUtil::createNewImage(uiAtlas(), ui::star_blick, glint));
    // The empty star is hidden, not freed; the lit one lies at the same place.
    _empty->setVisible(false);
}

void CompleteStar::lightUp(int index) {
    showLit();
    flash();
    drawAni(common::particl_star_2, ONCE, {.vanishes = true, .library = app()->gameLib});
    // The index must be 0, 1 or 2, as it picks from three notes.
    playSound(STAR_NOTES[index]);
}

void CompleteStar::flash() {
    Node* glow = drawGraphics(ui::start_part);
    glow->setScale(1.06);
    tween(glow, FLASH_TIME).to(SCALE, 1.89);
    // The delay lets the first tween finish, so the two don't pull at the scale together. The
    // whole flash takes 0.1 + 7/30 seconds, a third of a second.
    tween(glow, FADE_TIME).to(SCALE, 2.05).to(ALPHA, 0).delay(FLASH_TIME).onComplete(on(glow, [glow] {
        free(glow);
    }));
}

}  // namespace game
