#pragma once
#include "game/app/GameMode.h"
#include "game/kit/dialogs/FrondelDialog.h"
#include "game/kit/resources/ResourceMapper.h"
#include "game/names/SoundClass.h"
#include "game/names/common.h"

/// How levels look and sound: the screen, and the six dialogs around them. The campaign's is the first such
/// table, in `play/CampaignLook.cpp`. An event either fills in one of its own, or changes what differs:
///     LevelLook look = campaignLook();
///     look.background = …;
///     look.won.figures = {{.movie = fair::character_happy, .place = {465, 470}}};
/// Its card gives it as `OwnLevels::look`, from a `singleton`, for it may depend on the device.
namespace game {

/// Somebody in a dialog who moves and speaks.
struct LevelFigure {
    MovieName movie;
    Point place;
    double scale = 1;
    std::vector<SoundClass> voices = {};  // one of them
    enum Speaks { ONCE, WITH_EACH_ROUND } speaks = ONCE;
    bool isBehindFrame = false;
    MovieName opening = {};  // played before the movie, once
    MovieName light = {};    // behind him
    double lightScale = 1;
};

/// What a goal stands on, and the places there.
struct GoalPlate {
    StaticMovieName back = {};
    Point icon = {};
    double iconSize = 0, numberY = 0, numberSize = 0;
    uint32_t numberColor = WHITE;
};

/// Its dialog knows the words.
struct LevelButton {
    LargeButtonKind kind = GreenLargeButton;
    LargeButtonData data = {};
};

/// One of the dialogs. What isn't said isn't there.
struct LevelDialogLook {
    DialogLook dialog = {};  // the frame, the letters of the title, how it stands on the screen
    // The same frame with the sign of a hard level, and for a player who can't leave yet.
    StaticMovieName hardFrame = {}, closedFrame = {};
    StaticMovieName crowdedFrame = {};  // the same, when several badges stand on its edge

    PictureName backdrop = {};              // over the whole screen, behind it
    std::vector<LevelFigure> figures = {};  // one of them comes; the last twice as often
    Node* (*picture)() = nullptr;           // in the middle: it knows its place on the panel
    std::optional<Point> goals = {};        // the middle of their upper edge
    std::optional<PanelText> text = {};
    std::string (*message)() = nullptr;  // an event's own words for it
    std::optional<Point> strip = {};     // where an offer may hang under the frame
    double badgesY = 10;                 // of what would be left behind
    LevelButton main = {};               // to go on
    std::optional<LevelButton> other = {};

    std::optional<SoundClass> sound = {};  // as it comes
    std::string_view song = {};            // of the look's `art`, until the dialog begins to close
    bool (*hasAdvert)() = nullptr;  // whether a full-screen one may come; without it as in the campaign
};

/// The panels above and below the board. Their pictures lie in the board's set, but for an event's own
/// strips.
struct LevelPanels {
    bool hasScore = true;  // and stars. Without them the goals stand in the middle
    GoalPlate onTablet{common::TaskBack, {92, 68}, 118, 130, 62};
    GoalPlate onPhone{common::TaskBack_c1, {104, 100}, 164, 182, 80};
    GoalPlate onNotchedPhone = onPhone;
    double goalGap = 0;                      // more than usual between them
    StaticMovieName above = {}, below = {};  // instead of the blue strips
    LibraryFrondel* (*library)() = nullptr;  // that has them, if it isn't the board's
    uint32_t wordsBelow = WHITE;             // their colour on the lower one
};

inline constexpr LevelPanels PANELS_WITHOUT_SCORE{
    .hasScore = false,
    .onTablet = {common::TaskBack2b, {92, 64}, 118, 142, 62},
    .onPhone = {common::TaskBack2b, {92, 64}, 118, 142, 62},
    .onNotchedPhone = {common::TaskBack35, {92, 44}, 140, 128, 62},
};
inline constexpr LevelPanels PANELS_OF_PARCHMENT{
    .hasScore = false,
    .onTablet = {common::task_bg_mc1, {92, 78}, 118, 138, 62, 0xAB4D42},
    .onPhone = {common::task_bg_c2, {110, 100}, 150, 168, 80, 0xAB4D42},
    .onNotchedPhone = {common::task_bg_c2, {110, 100}, 150, 168, 80, 0xAB4D42},
    .goalGap = 40,
};

struct LevelLook {
    // The screen.
    BackgroundData background = ResourceMapper::BACK_NORMAL;
    std::vector<ResourceLoadLibrary> art = {};  // loaded with it, sounds too
    std::optional<MusicClass> music = {};       // a track that comes with the game,
    std::string musicFile = {};                 // or a file of the event's
    bool hasSnow = true;
    LevelPanels panels = {};
    int (*number)() = nullptr;  // shown in place of the level's
    bool hasEndPhase = false;   // after which unused moves go off as bombs

    // The dialogs. They are drawn from the atlas and the library of that name in `art`, or from the
    // interface's.
    std::string set = {};
    LevelDialogLook before = {}, won = {}, lost = {};
    LevelDialogLook outOfMoves = {}, outOfMovesAgain = {};  // the second from the second time on in a level
    LevelDialogLook giveUp = {}, leave = {};
    GoalPlate goal = {};
    MovieName missing = {};  // behind goals that aren't met when the moves run out
    /// The bombs of later offers stand on it, in a row under the button: around the middle of its upper edge.
    Node* (*bombPlate)(int offer) = nullptr;

    /// Of `set`; nothing for the interface's.
    Atlas* atlas() const;
    LibraryFrondel* library() const;
};

/// Of the levels that are played now, or of those of a mode.
const LevelLook& levelLook(GameMode::Mode mode = GameMode::GetMode());
const LevelLook& campaignLook();

}  // namespace game
