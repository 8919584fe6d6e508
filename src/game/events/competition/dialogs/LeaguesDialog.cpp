/*
 * Shows the ladder of leagues, with the player's own as a big badge, in a sentence and in the row
 * at the bottom. The page's heights are given for a stage of 2048 and pass through yPos(), which
 * spreads them on taller ones. fill() records and saves the first opening, and the same flag makes
 * onClose() go on to the table; later openings just close.
 */
#include "game/events/competition/dialogs/LeaguesDialog.h"

#include "game/app/AppData.h"
#include "game/app/DiamondsBehind.h"
#include "game/events/competition/race/RaceProgress.h"
#include "game/events/competition/race/RaceRules.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/device/IBanner.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/Sounds.h"

namespace game {

namespace {

constexpr double USUAL_HEIGHT = 2048;
constexpr Point BIG_BADGE{0, 672};

int leagueOfPlayer() { return CompetitionManager::progressData().currentLeague; }

}  // namespace

/// Its 0 0 is the middle of the upper edge; on a long phone all lies farther apart.
void CompetitionLeaguesDialog::adaptDialogSize() {
    // Of the spare height above the banner 45% goes on top: with 200 to spare the page starts at
    // 90.
    panel()->setPosition(DeviceInfo::stageWidth() / 2, (bannerTop() - yPos(USUAL_HEIGHT)) * 0.45);
    own(DiamondsBehind::hold());
}

// Up to a stage of 2048 nothing changes; at 2698 excess is 0.5 and the factor 1.2, so 1000 becomes
// 1200; from 3348 on the factor stays at 1.4.
double CompetitionLeaguesDialog::yPos(double y) const {
    const double excess = std::clamp((DeviceInfo::stageHeight() - USUAL_HEIGHT) / 1300, 0.0, 1.0);
    return y * (1 + 0.4 * excess);
}

void CompetitionLeaguesDialog::fill() {
    CompetitionProgressData& progress = CompetitionManager::progressData();
    // exchange() returns the old value, so the flag is tested and set in one step, and the save is
    // written only when it changed.
    _isFirstTime = !std::exchange(progress.leaguesDialogShown, true);
    if (_isFirstTime) appData()->write();

    constexpr uint32_t YELLOW = 0xFFF7A8, ORANGE = 0xE8781A;
    slideIn(addChild(makeTextAround({0, yPos(272)}, getText("compet_league_title"), 116,
                                    {.color = YELLOW, .maxWidth = 1300, .shadow = TextShadow{ORANGE, 1}})),
            -200);
    createBigBadge();
    // From the last league there is none to go up to, so it gets a text of its own.
    const TextKey move = leagueOfPlayer() < CompetitionSettings::LEAGUES ? "compet_league_txt2"_text
                                                                         : "compet_league_txt3"_text;
    // A translation without {0} is shown as it is, with no league named.
    std::string league = getText("compet_league_txt1");
    if (const size_t place = league.find("{0}"); place != league.npos)
        league.replace(place, 3, getText(LeagueLook::of(leagueOfPlayer()).name));
    addChild(makeTextAround({0, yPos(978)}, league, 72, {.maxWidth = 1300}));
    addChild(makeTextAround({0, yPos(1150)}, getText(move), 58, {.box = {1100, 230}}));
    addButton(GreenLargeButton, {.y = yPos(1392), .text = getText("play_on_for"), .minSize = 300},
              on<&CompetitionLeaguesDialog::onClose>(this));
    createBadges();
}

void CompetitionLeaguesDialog::createBigBadge() {
    Group* shine = addChild(make<Group>());
    const auto play = [&](MovieName name, auto create) {
        Movie* movie = shine->addChild(create(name, libraryDefault(), MovieLook{}));
        globalClock()->add(movie);
        return movie;
    };
    shine->setPosition(BIG_BADGE.x, yPos(BIG_BADGE.y));
    play(competition::repeat_effect, ImageUtil::createLoopPlayMovie);
    play(competition::leagues_animation_shine_mc1, ImageUtil::createOnePlayMovie);
    Node* badge = drawGraphics(LeagueLook::of(leagueOfPlayer()).big);
    badge->setPosition(shine->position());
    badge->setScale(0);
    tween(badge, 0.3).to(SCALE, 2.6).delay(0.2).ease("easeOutBack");
}

/// The player's is in colour.
void CompetitionLeaguesDialog::createBadges() {
    constexpr double PITCH = 232;
    Group* row = addChild(make<Group>());
    row->setY(yPos(1674));
    for (int league = 1; league <= CompetitionSettings::LEAGUES; ++league) {
        Group* place = row->addChild(make<Group>());
        // Centres the row on 0: with six leagues the middle is 3.5, so league 1 lies at -580 and
        // league 6 at 580.
        place->setX(PITCH * (league - (CompetitionSettings::LEAGUES + 1) / 2.0));
        place->addChild(ImageUtil::createStaticMovie(LeagueLook::of(league).small, libraryDefault()));
        place->addChild(
            makeTextAround({0, 132}, getText(LeagueLook::of(league).shortName), 50, {.maxWidth = 210}));
        if (league != leagueOfPlayer())
            place->setFilter(ColorMatrix().adjustSaturation(-0.7).adjustBrightness(-0.3));
    }
    slideIn(row, 200);
}

void CompetitionLeaguesDialog::slideIn(Node* node, double way) {
    // The resting height is read before the node is moved, so callers must place it first; a
    // negative way brings it in from above.
    const double y = node->y();
    node->setY(y + way);
    node->setAlpha(0);
    tween(node, 0.3).to(Y, y).to(ALPHA, 1).delay(0.2).ease("easeOut");
}

/// The first time, the table comes next.
void CompetitionLeaguesDialog::onClose() {
    if (isLocked()) return;
    playSound(ClickS);
    if (!_isFirstTime) return forceClose();
    // followWith() keeps this call until the dialog is being removed, so the table is not asked
    // for while the leagues are still in use.
    followWith([] { theRace()->showMainDialogWithData(); });
}

}  // namespace game
