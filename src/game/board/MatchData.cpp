#include "game/board/MatchData.h"

#include "game/board/pieces/Tile.h"

namespace game {

namespace {

constexpr int BOMB_SCORES[] = {150, 200, 300};

/// A pair is worth twice its bombs.
int scoreOfOwnMove(const MatchData& match) {
    const auto bombScore = [](int kind) { return BOMB_SCORES[kind - TileBomb1]; };
    const int cells = static_cast<int>(match.coordinates.size());
    if (cells == 1 && isBomb(match.colorNum)) return bombScore(match.colorNum);
    if (cells != 2) return cells * cells * 5;
    const bool isPair = isBomb(match.colorNum) && isBomb(match.extraColorNum);
    return isPair ? 2 * (bombScore(match.colorNum) + bombScore(match.extraColorNum)) : 0;
}

int plainScoreOf(const MatchData& match, MatchType type) {
    switch (type) {
        case MatchType::NONE:
        case MatchType::BY_MITTEN:
            return scoreOfOwnMove(match);
        case MatchType::BY_BOMB1:
            return 5;
        case MatchType::BY_ARROW:
            return 10;
        case MatchType::BY_COLOR_BOMB:
        case MatchType::BY_LIGHTNING:
            return 15;
        case MatchType::BY_DOUBLE_BOMB1:
            return 20;
        case MatchType::BY_BOMB1_AND_ARROW:
            return 30;
        case MatchType::BY_DOUBLE_ARROW:
            return 40;
        case MatchType::BY_DOUBLE_COLOR_BOMB:
            return 60;
    }
    return 0;
}

}  // namespace

int scoreOf(const MatchData& match, const Cause& cause) {
    const int cells = static_cast<int>(match.coordinates.size());
    const int cascadeBonus = !cause.manually && cells >= 3 ? cells * (cells - 2) * 10 : 0;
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
