/*
 * Draws one row of the table from a player's data: place, icon, name, score, chest and the league
 * he would move to. Positions and backgrounds come from the shared RaceLook, so the same code
 * serves each look. The player's own row also gets a glow, a pencil and a button for the name.
 * Taps are only passed on as events; the table decides what they do.
 */
#include "game/events/competition/table/LeaderboardRow.h"

#include "game/events/competition/CompetitionManager.h"
#include "game/events/competition/race/RaceRules.h"
#include "game/events/competition/race/RaceSave.h"
#include "game/events/competition/table/PlayerIcon.h"
#include "game/kit/buttons/TouchAreas.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/Sounds.h"

namespace game {

namespace {

constexpr int PODIUM = 3;
constexpr uint32_t BROWN = 0x7A3E14, RED = 0xB33C1C, GREEN = 0x0B5A35, YELLOW = 0xFCEE6A;
constexpr Point PLACE{88, 88}, ICON{238, 92};
constexpr double TEXT_X = 330, PRIZE_SIZE = 168;

/// One league up or down from here, or 0.
int moveFrom(int place) {
    const CompetitionLeagueConfig* league =
        competitionData().eventConfig.league(CompetitionManager::progressData().currentLeague);
    if (!league) return 0;
    // The league's limits count places from 0. With an upgradePlace of 2, places 1 to 3 go up;
    // with a downgradePlace of 15, place 16 and those below go down.
    return place - 1 <= league->upgradePlace ? 1 : place - 1 >= league->downgradePlace ? -1 : 0;
}

}  // namespace

LeaderboardRow::LeaderboardRow(const RaceLook& look, CompetitionPlayerData data, Atlas* atlas,
                               LibraryFrondel* library)
    : player(std::move(data)), _look(look) {
    _atlasDefault = atlas;
    _libraryDefault = library;
}

void LeaderboardRow::build() {
    QuickView::build();
    // Places count from 1. The first three have a background each, and the rest share the fourth:
    // place 7 gives 3.
    const int back = std::min(player.place - 1, PODIUM);
    // Made before the background, so that the glow lies under it.
    if (player.isYou) glowAgain();
    drawGraphics((player.isYou ? _look.ownRows : _look.rows)[back]);
    drawPlayer();
    drawPrize();
    drawLeague();
    if (player.isYou) drawOwn();
}

void LeaderboardRow::drawPlayer() {
    const bool isOnPodium = player.place <= PODIUM, isGreen = player.isYou && !isOnPodium;
    _place = addChild(makeTextAround(PLACE, join(player.place), 78,
                                     {.color = isOnPodium     ? YELLOW
                                               : player.isYou ? GREEN
                                                              : RED,
                                      .maxWidth = 88}));
    addChild(make<PlayerIcon>(player, atlasDefault(), libraryDefault()))->setPosition(ICON);
    // The own name gives up 60 for the pencil that drawOwn puts at its end.
    const double width = player.isYou ? _look.nameWidth - 60 : _look.nameWidth;
    _name = addChild(makeText(
        player.isYou ? appData()->userName() : player.name, 54,
        {.x = TEXT_X, .y = 22, .color = isGreen ? GREEN : BROWN, .maxWidth = width, .checkGlyphs = true}));
    addChild(makeText(join(player.score), 72,
                      {.x = TEXT_X, .y = 88, .color = isGreen ? GREEN : RED, .maxWidth = 300}));
}

void LeaderboardRow::drawPrize() {
    constexpr PictureName CHESTS[] = {competition::chest_gold, competition::chest_silver,
                                      competition::chest_bronze, competition::chest_copper};
    // An index into the four chests; below 0 the place wins nothing, and the row gets neither a
    // chest nor its button.
    const int prize = CompetitionLeagueRewardConfig::getIndexByPlace(player.place - 1);
    if (prize < 0) return;
    Node* chest = drawGraphics(CHESTS[prize]);
    ImageUtil::scaleImage(chest, PRIZE_SIZE);
    chest->alignPivot();
    chest->setPosition(_look.chestX + 80, HEIGHT / 2 - 6);
    addButton("chest", {_look.chestX, 0, 160, HEIGHT}, chestTapped);
}

void LeaderboardRow::drawLeague() {
    const int move = moveFrom(player.place);
    if (move == 0) return;
    // At the highest league a move up is held at LEAGUES, and at league 1 a move down stays 1, so
    // the badge is then that of the present league.
    const int league =
        std::clamp(CompetitionManager::progressData().currentLeague + move, 1, CompetitionSettings::LEAGUES);
    drawGraphics(LeagueLook::of(league).big)->setPosition(_look.badgeX + 62, 88);
    sizeRatio(0.72);
    drawGraphics(move > 0 ? competition::arrow_green_up : competition::arrow_red_down)
        ->setPosition(_look.arrowX, 100);
}

void LeaderboardRow::drawOwn() {
    drawGraphics(competition::pencil_name)->setPosition(TEXT_X + _look.nameWidth - 54, 26);
    // Reaches from the left edge to 10 before the chest, so the two buttons don't overlap.
    addButton("rename", {0, 0, _look.chestX - 10, HEIGHT}, nameTapped);
}

void LeaderboardRow::addButton(std::string_view name, const Rectangle& area, EventSender<>& tapped) {
    // Holds the event by reference, so it has to live as long as the button; both that are passed
    // are members of the row.
    const auto clickAndTell = [&tapped] {
        playSound(ClickS);
        tapped.dispatch();
    };
    Node* button = addChild(makeUnseenButton({area.width, area.height}, tied<TouchButton*>(clickAndTell)));
    button->setPosition(area.x, area.y);
    button->setName(name);
}

void LeaderboardRow::showPlace(bool isKnown) { _place->setText(isKnown ? join(player.place) : "?"); }
void LeaderboardRow::showName(std::string_view name) { _name->setText(name); }

void LeaderboardRow::glowAgain() {
    // The first call, from build, makes the glow; later ones only put the same movie back on the
    // clock.
    if (!_glow) {
        _glow = drawAni(_look.glow, LOOP);
        _glow->setPosition(_look.rowWidth / 2, HEIGHT / 2);
    }
    globalClock()->add(_glow);
}

}  // namespace game
