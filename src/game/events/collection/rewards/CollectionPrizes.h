#pragma once
#include "game/app/Framework.h"

namespace game {

class BoostersModel;

/// What the album brings. Each is given once, in one save with its mark, and is still to be shown; nothing
/// when it isn't due, or when there is nothing to give.
struct CollectionPrizes {
    static Ref<BoostersModel> welcome();
    static Ref<BoostersModel> buyChest(size_t index);
    struct PaidSet {
        bool isPaid = false;
        Ref<BoostersModel> gift = {};  // some have none that the game knows
    };
    static PaidSet paySet(std::string_view setId);
    /// An empty one stays open until the studio has filled it.
    static bool canPayMainPrize();
    static Ref<BoostersModel> payMainPrize();
    /// What was earned in the last evening, before the album goes. Nothing of it is shown.
    static void payDebts();
};

}  // namespace game
