#include "game/play/tips/TipFactory.h"

namespace game {

bool TipScript::canUseBoostersDuringTip(int moveIndex) const {
    for (const TipData& step : steps) {
        if (step.ableBonusNum > 0) return true;
        if (step.moveNum == moveIndex && step.blockBooster) return false;
    }
    return true;
}

const TipScript* TipFactory::scriptOf(int levelNum) {
    const auto found = std::ranges::find(scripts(), levelNum, &TipScript::levelNum);
    return found == scripts().end() ? nullptr : &*found;
}

std::vector<int> TipFactory::getTipDataByLevelNum(int levelNum) {
    const TipScript* script = scriptOf(levelNum);
    return script ? script->fallingColors : std::vector<int>();
}

}  // namespace game
