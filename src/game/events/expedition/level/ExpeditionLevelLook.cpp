#include "game/events/expedition/level/ExpeditionLevelLook.h"

#include "game/app/AppData.h"
#include "game/events/expedition/ExpeditionManager.h"
#include "game/events/expedition/dialogs/ExpeditionDialogs.h"
#include "game/events/expedition/house/HouseArt.h"
#include "game/events/expedition/names/Sounds.h"
#include "game/events/expedition/names/level.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/Sounds.h"

namespace game {

namespace {

LevelButton button(const LargeButtonColor& color, double y, double width = -1) {
    return {{.color = color}, {.y = y, .width = width, .maxTextWidth = width - 124, .fontSize = 92}};
}

LevelFigure squirrel(MovieName movie, SoundClass voice, Point place, double scale) {
    return {.movie = movie,
            .place = place,
            .scale = scale,
            .voices = {voice},
            .speaks = LevelFigure::WITH_EACH_ROUND};
}

LevelDialogLook before() {
    using namespace expedition;
    return {.dialog = expeditionDialog(dialog_bg_complete_mc1, 918, 904),
            .figures = {squirrel(squirrel_prelevel, ExpeditionPrelevelSnd, {280, 580}, 0.72)},
            .picture = []() -> Node* {
                return drawChosenBlock({604, 298});
            },
            .strip = Point{18, 810},
            .main = button(GREEN_ICE, 748, 484)};
}

/// The last stroke of the pick breaks the block, and a star is there.
Node* drawStar() {
    using namespace expedition;
    constexpr double X = 604, Y = 310, SIZE = 1.1;
    Group* picture = make<Group>();
    picture->setPosition(X, Y);
    picture->setScale(SIZE);
    const auto add = [picture = Weak<Group>(picture)](Movie* movie) {
        if (picture) globalClock()->add(picture->addChild(movie));
    };
    const auto rest = [add] {
        add(ImageUtil::createLoopPlayMovie(animation_pick1_idle, expeditionLibrary()));
    };
    add(ImageUtil::createOnePlayMovie(animation_pick1_start, expeditionLibrary(),
                                      {.vanishes = true, .onEnd = on(picture, rest)}));
    return picture;
}

LevelDialogLook won() {
    using namespace expedition;
    LevelFigure glad = squirrel(squirrel_complete, ExpeditionHappySnd, {280, 580}, 0.66);
    glad.opening = squirrel_complete1;
    return {.dialog = expeditionDialog(dialog_bg_complete_mc1, 918, 904),
            .figures = {glad},
            .picture = drawStar,
            .main = button(GREEN_ICE, 748, 484),
            .sound = ExpeditionPickaxeSnd,
            .hasAdvert = [] { return false; }};
}

LevelDialogLook lost() {
    using namespace expedition;
    const bool isPhone = DeviceInfo::isPhone();
    const StaticMovieName frame =
        isPhone ? cf_dialog_bg_emerald_keep_trying_mc2 : cf_dialog_bg_emerald_keep_trying_mc1;
    return {.dialog = expeditionDialog(frame, 920, 1068),
            .figures = {squirrel(squirrel_defeat, ExpeditionSadSnd, {280, 534}, 0.66)},
            .picture = []() -> Node* {
                return drawChosenBlock({604, 262});
            },
            .goals = Point{460, isPhone ? 590.0 : 570.0},
            .strip = Point{18, 1010},
            .main = button(BLUE_ICE, isPhone ? 960 : 940, 500),
            .sound = FailS,
            .hasAdvert = [] { return theExpedition()->countForAdvert(); }};
}

/// Later offers have their bombs below the button.
LevelDialogLook outOfMoves(bool isFirst) {
    using namespace expedition;
    LevelButton goOn{{.color = GREEN_ICE}, {.y = 728, .maxTextWidth = 320, .fontSize = 76}};
    if (isFirst) goOn.kind.before = {.picture = icon_moves, .scale = 0.8};
    return {.dialog = expeditionDialog(cf_dialog_bg_emerald_out_of_moves_mc1, 918, 884),
            .figures = {squirrel(squirrel_predefeat, ExpeditionPredefeatSnd, {280, 580}, 0.72)},
            .picture = []() -> Node* {
                return drawChosenBlock({604, 298});
            },
            .strip = isFirst ? std::optional(Point{18, 790}) : std::nullopt,
            .main = goOn};
}

LevelDialogLook question(LevelButton main, LevelButton other) {
    DialogLook dialog = expeditionDialog(expedition::dialog_bg_predefeat_mc2, 1076, 577);
    dialog.phoneScale = 1;
    return {.dialog = std::move(dialog),
            .text = PanelText{.y = 250, .size = 60, .width = 940, .height = 170, .color = ICE_BROWN},
            .message = [] { return getText("expedition_exit_level"); },
            .badgesY = -4,
            .main = std::move(main),
            .other = std::move(other)};
}

/// Two bands of ice, one below the other.
Node* bombPlate(int offer) {
    using namespace expedition;
    const double width = 500 + 130 * std::clamp(offer - 2, 0, 2);
    Group* plate = make<Group>();
    const auto addBand = [plate](PictureName side, PictureName middle, double width, double height) {
        const auto add = [&](PictureName name, double x, double width, bool isMirrored = false) {
            Image* part = plate->addChild(ImageUtil::createNewImage(expeditionAtlas(), name));
            part->setSize(width, height);
            part->setX(x);
            if (isMirrored) part->setScaleX(-part->scaleX());
        };
        constexpr double END = 60;
        add(side, -width / 2, END);
        add(middle, END - width / 2, width - 2 * END);
        add(side, width / 2, END, true);
    };
    addBand(great_offer_el1, great_offer_el2, width - 40, 162);
    addBand(great_offer_el5, great_offer_el6, width, 170);
    return plate;
}

LevelPanels panels() {
    LevelPanels panels = PANELS_OF_PARCHMENT;
    panels.above = expedition::bg_orange_brown_mc10;
    panels.below = expedition::bg_orange_brown_mc20;
    panels.library = houseLevelLibrary;
    return panels;
}

LevelLook lookOfHouse(const std::string& house) {
    using namespace expedition;
    const ExpeditionBundles* bundles = theExpedition()->bundles();
    const bool isPhone = DeviceInfo::isPhone();
    return {.background = bundles->levelBackground(house),
            .art = {bundles->ui(), bundles->level(house)},
            .musicFile = bundles->music(house, ExpeditionGamePlayMusic),
            .hasSnow = false,
            .panels = panels(),
            .number = [] { return theExpedition()->run().grid().openBlocks() + 1; },
            .set = "expedition_ui",
            .before = before(),
            .won = won(),
            .lost = lost(),
            .outOfMoves = outOfMoves(true),
            .outOfMovesAgain = outOfMoves(false),
            .giveUp = question(button(GREEN_ICE, 700), button(BLUE_ICE, 440, 600)),
            .leave = question({{.color = GREEN_ICE}, {.x = 756, .y = 440, .width = 320}},
                              {{.color = BLUE_ICE}, {.x = 320, .y = 440, .width = 320}}),
            .goal = isPhone ? GoalPlate{order_bgMc2, {80, 78}, 110, 168, 64, ICE_BROWN}
                            : GoalPlate{order_bgMc, {67, 66}, 92, 144, 64, ICE_BROWN},
            .bombPlate = bombPlate};
}

/// Made anew for another house, or when a bundle has a new version.
struct ShownLook {
    std::string place;
    LevelLook look;
};

}  // namespace

const LevelLook& expeditionLevelLook() {
    auto& [place, look] = *singleton<ShownLook>();
    const std::string house = theExpedition()->houseName();
    if (house.empty() || !theExpedition()->bundles()->areThere()) return look;
    const std::string now =
        theExpedition()->bundles()->ui().atlasPath + theExpedition()->bundles()->level(house).atlasPath;
    if (std::exchange(place, now) != now) look = lookOfHouse(house);
    return look;
}

}  // namespace game
