#include <numeric>

#include "game/app/GamePlayConfig.h"
#include "game/cloud/player/Purse.h"

/// Saves from before there was a purse. They had a journal of diamonds that the server hadn't confirmed, and
/// none of boosters.
namespace game {

void Purse::readOlderSave() {
    const auto stored = [](std::string_view key) {
        const Value* value = store()->find(key);
        return value ? *value : Value();
    };
    beginAnew();
    const auto journal = fromValue<std::vector<int>>(stored("diamondsTransactionStack"));
    _purse[std::string(GamePlayConfig::BONUS_DIAMONDS)].others -=
        std::accumulate(journal.begin(), journal.end(), stored("extraDiamondCount").integer());
    _olderSave = Value::record(
        {{"isNewDiamonds", stored("isNewDiamonds")}, {"isBoostersUpdated", stored("isBoostersUpdated")}});
}

/// Of boosters, the device that came last knew best; so it was with diamonds before there was a journal.
/// Of candies no record was told: whoever has more keeps that.
void Purse::mergeOlderSave(const Value& player, Value& update) {
    const Value older = std::exchange(_olderSave, Value());
    const PurseNotes notes(player);
    for (const PurseKind& kind : purseKinds()) {
        const bool knowsBest =
            kind.member.empty() ? !older["isNewDiamonds"].flag() : older["isBoostersUpdated"].flag();
        const auto there = notes.count(kind);
        if (!there) continue;
        int& others = _purse[std::string(kind.name)].others;
        if (kind.name == GamePlayConfig::BONUS_CANDY)
            others = std::min(*there, kind.count());
        else if (knowsBest)
            others = *there - std::max(0, notes.formerCount(kind) - kind.count());
    }
    merge(player, update);
}

}  // namespace game
