#pragma once
#include "game/app/Framework.h"
#include "game/events/expedition/run/BlockFace.h"

namespace game {

class BoostersModel;

/// What is found in the house. A prize is marked and granted in one save, and only has to be shown; nothing
/// when nothing of it can be given.
namespace expeditionPrizes {

std::vector<GiftData> behind(int block);
std::vector<GiftData> inAcorn();
BlockFace faceOf(int block);

Ref<BoostersModel> payBlock();
Ref<BoostersModel> payAcorn();
/// Both, as far as they are owed.
Ref<BoostersModel> payAll();

}  // namespace expeditionPrizes

}  // namespace game
