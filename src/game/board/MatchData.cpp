#include "game/board/MatchData.h"

#include "game/app/GamePlayConfig.h"
#include "game/board/pieces/Tile.h"

namespace game {

namespace {

using Rules = GamePlayConfig;

constexpr int BOMB_SCORES[] = {Rules::BOMB1_SCORE, Rules::BOMB2_SCORE, Rules::BOMB3_SCORE};
// For each piece that goes with it.
constexpr int AREA = Rules::TILE_WITH_BOMB1_SCORE, LINE = Rules::TILE_WITH_BOMB2_SCORE,
              COLOR = Rules::TILE_WITH_BOMB3_SCORE;

/// A pair is worth twice its bombs.
int scoreOfOwnMove(const MatchData& match) {
    const auto bombScore = [](int kind) { return BOMB_SCORES[kind - TileBomb1]; };
    const int cells = static_cast<int>(match.coordinates.size());
    if (cells == 1 && isBomb(match.colorNum)) return bombScore(match.colorNum);
    if (cells != 2) return cells * cells * Rules::TILE_SCORE;
    const bool isPair = isBomb(match.colorNum) && isBomb(match.extraColorNum);
    return isPair ? 2 * (bombScore(match.colorNum) + bombScore(match.extraColorNum)) : 0;
}

int plainScoreOf(const MatchData& match, MatchType type) {
    switch (type) {
        case MatchType::NONE:
        case MatchType::BY_MITTEN:
            return scoreOfOwnMove(match);
        case MatchType::BY_BOMB1:
            return AREA;
        case MatchType::BY_ARROW:
            return LINE;
        case MatchType::BY_COLOR_BOMB:
        case MatchType::BY_LIGHTNING:
            return COLOR;
        case MatchType::BY_DOUBLE_BOMB1:
            return 2 * (AREA + AREA);
        case MatchType::BY_BOMB1_AND_ARROW:
            return 2 * (AREA + LINE);
        case MatchType::BY_DOUBLE_ARROW:
            return 2 * (LINE + LINE);
        case MatchType::BY_DOUBLE_COLOR_BOMB:
            return 2 * (COLOR + COLOR);
    }
    return 0;
}

}  // namespace

int scoreOf(const MatchData& match, const Cause& cause) {
    const int cells = static_cast<int>(match.coordinates.size());
    const int cascadeBonus =
        !cause.manually && cells >= 3 ? cells * (cells - 2) * Rules::EXTRA_NOT_MANUALLY_SCORE : 0;
    return plainScoreOf(match, cause.matchType) + cascadeBonus;
}

int MatchData::bonusNum() const {
    const size_t cells = coordinates.size();
    return cells < 4 ? -1 : cells == 4 ? TileBomb1 : cells == 5 ? TileBomb2 : TileBomb3;
}

bool MatchData::hasTile(const Tile* container) const {
    return std::ranges::find(tiles, container, &Weak<Tile>::get) != tiles.end();
}

}  // namespace game
