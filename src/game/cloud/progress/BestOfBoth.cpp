#include "game/cloud/progress/BestOfBoth.h"

namespace game {

BestOfBoth::BestOfBoth(const LevelsProgress& server, std::vector<int>& scores, std::vector<int>& stars) {
    const int levelCount = static_cast<int>(scores.size());
    std::vector<std::optional<StarScoreData>> known(levelCount);
    for (const StarScoreData& item : server) {
        if (item.l < 0 || item.l >= levelCount) {
            levels.push_back(item);
            continue;
        }
        const StarScoreData before = known[item.l].value_or(item);
        known[item.l] = {std::max(before.sc, item.sc), std::max(before.st, item.st), item.l};
    }
    for (int level = 0; level < levelCount; ++level) {
        if (!known[level] && scores[level] == 0) continue;
        const StarScoreData here{scores[level], stars[level], level}, there = known[level].value_or(here);
        const StarScoreData best{std::max(here.sc, there.sc), std::max(here.st, there.st), level};
        hasRaisedDevice |= best != here;
        isServerBehind |= best != known[level];
        scores[level] = best.sc;
        stars[level] = best.st;
        levels.push_back(best);
    }
}

}  // namespace game
