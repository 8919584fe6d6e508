/*
 * Draws the badge in layers: light, place, picture, mark and, if there is a count, a plate with
 * the number. Before the first of them, build() settles whether the art is the level look's own or
 * the interface's, and sets the default library and atlas to match.
 */
#include "game/calendar/LossBadge.h"

#include "game/app/Application.h"
#include "game/calendar/LevelLook.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/ui_2.h"

namespace game {

namespace {

constexpr double PLACE_SIZE = 250, PICTURE_SIZE = 150;
constexpr Point MARK{80, -80}, PLATE{0, 88};

struct BadgeArt {
    MovieName light;
    StaticMovieName place;
    GraphicsName mark, plate;
};

constexpr BadgeArt USUAL{ui_2::red_pulsating_bg2, ui_2::boosterBg_bg3, ui_2::icon_losing_bg1,
                         ui_2::counter_collect_bg3};
/// Those of events that have their own.
constexpr BadgeArt IN_EVENTS{MovieName{"red_pulsating_bg1"}, StaticMovieName{"circle_task_bg1"},
                             PictureName{"red_x"}, StaticMovieName{"counter_quit_dialogs_bg2"}};

}  // namespace

void LossBadge::build() {
    QuickView::build();
    const LevelLook& look = levelLook();
    // The place picture answers for the whole set: once the look's library has it, the light, mark
    // and plate are taken from the look, too, and must be there.
    const bool isOwn = look.library() && look.library()->containsStaticMovie(IN_EVENTS.place);
    const BadgeArt& art = isOwn ? IN_EVENTS : USUAL;
    _libraryDefault = isOwn ? look.library() : app()->ui2Lib.get();
    _atlasDefault = isOwn ? look.atlas() : app()->ui2Atlas.get();

    drawAni(art.light, LOOP);
    ImageUtil::scaleImage(drawGraphics(art.place), PLACE_SIZE);
    ImageUtil::scaleImage(addChild(_picture), PICTURE_SIZE);
    _picture->alignPivot();
    // With a count the picture moves 12 away from the plate, which lies at y 88.
    _picture->setPosition(0, _count ? -12 : 0);
    drawGraphics(art.mark)->alignPivot();
    move(static_cast<int>(MARK.x), static_cast<int>(MARK.y));
    // This asks whether a count was given, not whether it is above zero: a count of 0 still gets
    // its plate and a "0".
    if (!_count) return;
    drawGraphics(art.plate)->alignPivot();
    move(static_cast<int>(PLATE.x), static_cast<int>(PLATE.y));
    _number = addChild(makeTextAround(PLATE, join(*_count), 66, {.maxWidth = 150, .shadow = TextShadow{}}));
}

}  // namespace game
