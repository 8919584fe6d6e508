/*
 * Shows the race's table as a dialog in two layouts, one for races that count coins and one for
 * the others. Opening takes the leaders already at hand; the layout is filled at once, while the
 * levels offered for playing are searched for and come through a callback. Both layouts share the
 * way out: leaving a running race's table just closes it, while leaving an ended one settles the
 * race and goes on to the prize, if there is one.
 */
#include "game/events/competition/table/CompetitionMainDialog.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/DiamondsBehind.h"
#include "game/calendar/EventMap.h"
#include "game/calendar/Events.h"
#include "game/events/common/EventIcon.h"
#include "game/events/competition/dialogs/LeaguesDialog.h"
#include "game/events/competition/dialogs/PrizeDialog.h"
#include "game/events/competition/dialogs/WelcomeDialog.h"
#include "game/events/competition/level/RaceMarks.h"
#include "game/events/competition/race/CompetitionCloud.h"
#include "game/events/competition/table/Leaderboard.h"
#include "game/kit/buttons/TouchAreas.h"
#include "game/kit/buttons/glossy/ButtonBase.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/device/IBanner.h"
#include "game/kit/screens/Screen.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/tools/MathUtils.h"
#include "game/kit/tools/TimeUtils.h"
#include "game/kit/views/ImageUtil.h"
#include "game/map/names/levelMap.h"
#include "game/names/Sounds.h"
#include "game/profile/avatars/AvatarsManager.h"

namespace game {

namespace {

/// A cube to play by, around its place. Its lights lie in the corners that its ribbon leaves free.
class PlayCube : public ButtonBase {
public:
    PlayCube(Point place, StaticMovieName back, const LibraryFrondel* library, TouchFunction play)
        : ButtonBase(place.x, place.y, std::move(play)), _back(back), _library(library) {}

private:
    void createBack() override {
        constexpr Point SIZE{296, 306};
        constexpr Glares LIGHTS{
            {{{86, -133, 1.04, 1.19, 25}, {122, -103, 0.35, 0.66, 55}, {-114, 76, 0.63, 0.63}}},
            {{{50, -129, 1.41, 1.31, -4, 0.45},
              {102, -121, 0.24, 0.45, 20, 0.25},
              {-126, 60, 0.45, 0.45, 25, 0.35}}}};
        // The base comes first, as the picture is hung on backSprite right after it.
        ButtonBase::createBack();
        // Moved back by half its size, 148 and 153, so that the cube's middle lies on the button's
        // place.
        backSprite->addChild(ImageUtil::createStaticMovie(
            _back, _library, {.x = -SIZE.x / 2, .y = -SIZE.y / 2, .touchable = true}));
        setGlares(LIGHTS);
    }
    void alignForeSprite() override {}  // all that lies on it has a place of its own

    StaticMovieName _back;
    Ref<const LibraryFrondel> _library;
};

}  // namespace

Ref<CompetitionMainDialog> CompetitionMainDialog::create(const RaceLook& look, CompetitionPlayers players) {
    if (look.hasCoins()) return make<HuskyMainDialog>(look, std::move(players));
    return make<SnailMainDialog>(look, std::move(players));
}

void CompetitionMainDialog::createDialog() {
    Screen* map = EventMap::get().screen();
    const CompetitionPlayers& players = theRace()->cloud()->leaders().players;
    // Nothing opens without a map or without rows, nor a second time over a table that is already
    // there.
    if (!map || players.empty() || map->isHaveDialogByClass<CompetitionMainDialog>()) return;
    // Comes after the checks, so that a refused opening leaves the avatar panel as it is.
    app()->avatarsManager->destroyPanelAndRevertAvatar();
    // The rows are passed by value: the dialog has its own copy, which later changes to the
    // leaders don't touch.
    showDialog(map, create(RaceLook::current(), players));
}

/// Four of them have the same points, so that one sees who comes first.
CompetitionPlayers CompetitionMainDialog::generateTestData() {
    constexpr int ROWS = 100, OWN = 20;
    constexpr struct {
        int row;
        const char *name, *scoredAt;
    } EQUALS[] = {{10, "AI MIDDLE", "2020-11-05T00:00:00.000Z"},
                  {15, "AI EARLIEST", "2020-11-04T00:00:00.000Z"},
                  {19, "AI LATEST", "2020-12-01T00:00:00.000Z"},
                  {OWN, "YOU", "2020-11-05T00:00:00.000Z"}};
    CompetitionPlayers players(ROWS);
    for (int index = 0; CompetitionPlayerData & player : players) {
        // The index at the end keeps the ids apart, as the letters repeat after 26 rows. Index 3
        // gives d, v and 3.
        player.playerId =
            join(static_cast<char>('a' + index % 26), static_cast<char>('a' + index * 7 % 26), index);
        player.name = join(MathUtils::getRandomInt(-5, 4), "Name", MathUtils::getRandomInt(-5, 4));
        player.score = player.collected = MathUtils::getRandomInt(100, 49'999);
        ++index;
    }
    // Runs after the random filling, since it overwrites names and points. Sorted by place, the
    // four come as YOU, AI LATEST, AI MIDDLE, AI EARLIEST; YOU shares its date with AI MIDDLE, so
    // that only being the player decides between them.
    for (const auto& [row, name, scoredAt] : EQUALS) {
        players[row].name = name;
        players[row].score = players[row].collected = 9000;
        players[row].dateOfScore = TimeUtils::ParseDateStringToDate(scoredAt);
    }
    // Set by hand, because these rows don't pass through fromObject, which compares the ids.
    players[OWN].isYou = true;
    players[OWN].avatarData =
        AvatarRewardData{1, MathUtils::getRandomInt(1, 6), MathUtils::getRandomInt(1, 6)};
    return players;
}

// ---- what both have

void CompetitionMainDialog::addTable(Point place, double height) {
    addChild(make<Leaderboard>(_race, _players, height, atlasDefault(), libraryDefault()))
        ->setPosition(place);
}

void CompetitionMainDialog::findOffers(Callback<LevelOffers::Offers> found) {
    // For an ended race no search is begun and the callback isn't called, so neither layout gets a
    // button to play.
    if (!isEnded()) own(make<LevelOffers>())->find(std::move(found));
}

void CompetitionMainDialog::tweenDialog() {
    playSound(PopupOpenS);
    fadeIn(0.25);
}

void CompetitionMainDialog::onDialogShowEnd() {
    RaceDialog::onDialogShowEnd();
    // Cleared when the showing has ended, not when the dialog is made, so that both requests stand
    // until the table has been seen.
    theRace()->needToShowLeadersBySession = theRace()->needToShowLeadersByPlace = false;
}

void CompetitionMainDialog::showLeagues() {
    // The look is captured by reference, so what it refers to has to live until the next dialog is
    // made.
    followWith([&look = _race] { showDialog<CompetitionLeaguesDialog>(app(), look); });
}

void CompetitionMainDialog::showRules() {
    followWith([&look = _race] { showRulesOfRace(look); });
}

void CompetitionMainDialog::play(const CompetitionLevelActionData& offer) {
    // A second tap during a change of dialogs stops here and can't start the level twice.
    if (isLocked()) return;
    playSound(ClickS);
    // The offer is copied into the step, which so doesn't depend on the list or the button it came
    // from.
    followWith([offer] { offer.play(); });
}

void CompetitionMainDialog::onClose() {
    if (isLocked()) return;
    // Only a running race takes the base's way out; for an ended one the click is played here and
    // settling decides how the dialog goes.
    if (!isEnded()) return RaceDialog::onClose();
    playSound(ClickS);
    settle();
}

void CompetitionMainDialog::settle() {
    const auto [chest, prize] = theRace()->finishCurrentIteration();
    // A place without a prize has no further dialog to follow, so the table simply closes.
    if (!prize) return forceClose();
    // Chest and prize are captured under names of their own, by value, so the prize is held until
    // its dialog takes it.
    followWith([&look = _race, chest = chest, prize = prize] {
        showDialog<CompetitionPrizeDialog>(app(), look, chest, prize);
    });
}

// ---- the snail's

DialogLook SnailMainDialog::look() const {
    DialogLook look = raceLook(competition::contest_of_c_bg1, 1594, getText(_race.title));
    look.roomBelow = 60;
    return look;
}

/// The cubes hang below the frame, and come when their levels are read.
void SnailMainDialog::adaptDialogSize() {
    constexpr double RIBBON = 90, CUBES_END = 1740, TOP = 176, MARGIN = 16;
    // The base sets the usual scale first, which is compared with the one needed below.
    RaceDialog::adaptDialogSize();
    const double top = DeviceInfo::safeZoneTop() + TOP;
    // The ribbon above the frame and the cubes below it make 1830 units. With 1464 free between
    // the top and the banner's margin the scale is 0.8: the panel starts 72 below the top, and the
    // cubes end 1392 further down, just at the margin.
    const double scale = (bannerTop() - MARGIN - top) / (RIBBON + CUBES_END);
    // This only shrinks: where the usual size fits, size and position stay as the base has set
    // them.
    if (scale >= panel()->scaleX()) return;
    panel()->setScale(scale);
    panel()->setPosition((DeviceInfo::stageWidth() - frame().width * scale) / 2, top + RIBBON * scale);
}

void SnailMainDialog::fill() {
    constexpr double LIST_Y = 640, LIST_HEIGHT = 750;
    const bool isRunning = !isEnded();
    addTimer({middle().x, 136});
    addHost(_race.hosts, {560, 560}, _race.hostScale);
    drawGraphics(LeagueLook::of(CompetitionManager::progressData().currentLeague).big)->setPosition(180, 370);
    sizeRatio(0.85);
    // An ended race gets an empty callback here and for the target, so that the only way on from
    // its table leads through settling.
    addLeague({248, 512}, 0.7, isRunning ? on<&SnailMainDialog::showLeagues>(this) : Callback<>());
    addTarget({896, 366}, 0.58, isRunning ? on<&SnailMainDialog::showRules>(this) : Callback<>());
    addTable({58, LIST_Y}, LIST_HEIGHT);
    findOffers(on<&SnailMainDialog::addOffers>(this));
}

void SnailMainDialog::addOffers(const LevelOffers::Offers& offers) {
    constexpr double PITCH = 330;
    // Centres the row: three offers lie at -330, 0 and 330 from the middle, two at -165 and 165.
    // The signed size keeps the sum sound for an empty list, too.
    double x = middle().x - PITCH * (std::ssize(offers) - 1) / 2;
    for (size_t index = 0; index < offers.size(); ++index)
        addOffer(offers[index], index, std::exchange(x, x + PITCH));
}

/// A cube in a row, with what its points count.
void SnailMainDialog::addOffer(const CompetitionLevelActionData& offer, size_t index, double x) {
    using namespace competition;
    // The cubes and the ribbons are both picked by index, so a row holds up to three offers; a
    // fourth would need another entry in each array.
    constexpr StaticMovieName CUBES[] = {button_cube_new_frame_white_bg1, button_cube_new_frame_blue_bg1,
                                         button_cube_new_frame_orange_bg1};
    constexpr StaticMovieName RIBBONS[] = {button_angle_new_frame_blue_bg1, button_angle_new_frame_violet_bg1,
                                           button_angle_new_frame_orange_bg1};
    constexpr uint32_t NAVY = 0x1B2A72;
    // Half a cube, 153, below 1586 gives 1739, which is what CUBES_END in adaptDialogSize allows
    // for. Whoever moves the row has to change both.
    PlayCube* cube = addChild(make<PlayCube>(Point{x, 1586}, CUBES[index], libraryDefault(),
                                             tied<ButtonBase*>([this, offer] { play(offer); })));
    cube->setName(join("offer", index + 1));
    Group* face = cube->foreSprite;
    // A missing sign is no obstacle: the cube then carries just its text and ribbon.
    if (Group* sign = createSign(offer)) face->addChild(sign)->setPosition(52, -50);
    // The first cube is the white one, on which white letters would be lost.
    face->addChild(makeTextAround({0, 56}, getText("play_button"), 72,
                                  {.color = index == 0 ? NAVY : WHITE, .maxWidth = 230}));
    // Picture and number share a group, so that they are placed together in the cube's upper left
    // corner, which its lights leave free.
    Group* ribbon = face->addChild(make<Group>());
    ribbon->setPosition(-70, -130);
    ribbon->addChild(ImageUtil::createStaticMovie(RIBBONS[index], libraryDefault()));
    ribbon->addChild(
        makeTextAround({0, -4}, join("x", offer.multiplier), 60, {.maxWidth = 130, .shadow = TextShadow{}}));
}

/// A small one, of where it leads.
Group* SnailMainDialog::createSign(const CompetitionLevelActionData& offer) {
    constexpr double OF_LEVEL = 0.6, OF_EVENT = 0.56;
    if (!EventMap::get().screen()) return nullptr;  // developers open the table anywhere
    // An offer without an event is a level of the campaign and is drawn by its number.
    Group* sign = offer.event ? createIconOf(*offer.event) : drawLevel(offer.levelNum);
    if (sign) sign->setScale(offer.event ? OF_EVENT : OF_LEVEL);
    return sign;
}

/// As on the map.
Group* SnailMainDialog::drawLevel(int number) {
    // With 41 levels done, 42 gets the icon of the next level and 41 that of a done one.
    const bool isNext = number > appData()->maxDoneLevel();
    Group* level = make<Group>();
    level
        ->addChild(ImageUtil::createNewImage(levelMapAtlas(),
                                             isNext ? levelMap::next_level_icon : levelMap::done_level_icon))
        ->alignPivot();
    level->addChild(makeTextAround({0, -12}, join(number), 84, {.maxWidth = 140, .shadow = TextShadow{}}));
    return level;
}

/// That of the map, without what hangs on it.
Group* SnailMainDialog::createIconOf(const OwnLevels& levels) {
    // Compares addresses, not contents: the offer has to point to the very levels that the event's
    // card holds, as a copy of them would find nothing.
    const auto event = std::ranges::find_if(
        events(), [&](const Event& card) { return card.levels && &*card.levels == &levels; });
    if (event == events().end()) return nullptr;
    // The reference that createIcon returns ends with this statement, so the icon is taken over
    // within it; later only its picture goes on the cube. An icon of another class gives null, and
    // with it no sign.
    auto* icon = own(dynamic_cast<EventIcon*>(EventMap::get().createIcon(*event).get()));
    if (icon) icon->picture()->setPivot(110, 110);
    return icon ? icon->picture() : nullptr;
}

// ---- the husky's

DialogLook HuskyMainDialog::look() const {
    DialogLook look = pageLook();
    look.shadow = 1;
    return look;
}

/// Its 0 0 is the middle of the upper edge.
void HuskyMainDialog::adaptDialogSize() {
    panel()->setPosition(DeviceInfo::stageWidth() / 2, DeviceInfo::safeZoneTop());
    own(DiamondsBehind::hold());
}

// Where the lower buttons lie, 116 above the banner. The safe zone is taken off because the
// panel's 0 already lies below it: a banner at 2600 and a safe zone of 100 give 2384. The snow and
// the table's height follow from it too.
double HuskyMainDialog::playLine() { return bannerTop() - DeviceInfo::safeZoneTop() - 116; }

void HuskyMainDialog::fill() {
    using namespace competition;
    constexpr double LIST_Y = 904;
    const bool isRunning = !isEnded();
    const double line = playLine(), snowY = line - 130;
    // What is drawn later lies on top, so the order counts: the night first, the snow after the
    // table, whose lower end it covers, and the buttons last.
    Node* night = drawGraphics(contest_of_c_bg_01);
    // The panel starts below the safe zone, so the night is moved back up by as much to begin at
    // the screen's edge.
    night->setY(-DeviceInfo::safeZoneTop());
    // Stretched only on higher screens: 3415 gives 1.25, while 2732 and less keep 1.
    night->setScaleY(std::max(1.0, DeviceInfo::stageHeight() / 2732));
    drawGraphics(header_of_c_bg1);
    addChild(makeTextAround({0, 156}, getText(_race.title), 128,
                            {.maxWidth = 980, .shadow = TextShadow{.alpha = 0.5, .y = 8}}));
    addTimer({0, 350});
    addHost(_race.hosts, {-300, 800}, _race.hostScale);
    addTarget({340, 590}, 0.86, isRunning ? on<&HuskyMainDialog::showRules>(this) : Callback<>());
    drawGraphics(part_dialogue_snow_way_c4)->setY(770);
    const int league = CompetitionManager::progressData().currentLeague;
    addLeague({-230, 826}, 0.86, isRunning ? on<&HuskyMainDialog::showLeagues>(this) : Callback<>());
    drawGraphics(LeagueLook::of(league).big)->setPosition(-500, 812);
    sizeRatio(0.85);
    // Half a row to the left centres the table on the panel's 0. It reaches 60 past the snow's y,
    // so that no gap shows between them: with the snow at 2254 the height is 1410.
    addTable({-_race.rowWidth / 2, LIST_Y}, snowY + 60 - LIST_Y);
    Node* snow = drawGraphics(part_dialogue_snow_way_c6);
    snow->setY(snowY);
    snow->setScaleY(2);

    addBackButton();
    findOffers(on<&HuskyMainDialog::addPlayButton>(this));
}

void HuskyMainDialog::addBackButton() {
    Group* button = addChild(make<Group>());
    button->setPosition(-640, playLine());
    button->addChild(ImageUtil::createStaticMovie(competition::btn_back_mc1, libraryDefault()));
    // Takes the same way as any closing, so on an ended race this button settles it.
    TouchButton* area = button->addChild(makeUnseenButton({180, 180}, on<&HuskyMainDialog::onClose>(this)));
    // Half of 180 to the left and up puts the area's middle on the picture's place.
    area->setPosition(-90, -90);
    area->setName("back");
}

/// Only the next level of the campaign.
void HuskyMainDialog::addPlayButton(const LevelOffers::Offers& offers) {
    const int level = appData()->maxDoneLevel() + 1;
    for (const CompetitionLevelActionData& offer : offers) {
        // With 41 levels done only an offer for level 42 passes; offers of events and of other
        // levels are skipped, and without a match no button appears.
        if (offer.event || offer.levelNum != level) continue;
        LargeButton* next =
            addButton(GreenLargeButton, {.y = playLine(), .text = getText("play_button"), .width = 600},
                      tied([this, offer] { play(offer); }));
        // Made after the button, to which it is attached, and with this offer's own multiplier.
        addChild(make<RaceCoin>(level, offer.multiplier, RaceCoin::COMES))->attachTo(next);
    }
}

}  // namespace game
