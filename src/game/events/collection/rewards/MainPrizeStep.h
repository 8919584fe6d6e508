#pragma once
#include "game/events/collection/rewards/CollectionRewardStep.h"
#include "game/rewards/effect/SimplePresent.h"

namespace game {

/// The chest for a full album. It has a showing of its own, above the one that it belongs to.
class MainPrizeStep : public CollectionRewardStep {
public:
    MainPrizeStep() : CollectionRewardStep(art()->chestSet()) {}

    /// How the chest looks: the golden album has one of its own.
    static std::vector<PresentLook> presents();

    void startHideAnimation() override {}

private:
    void begin() override;
    void giveUnseen() override;
    void celebrate(LibraryFrondel* library);
    void onShown();
};

}  // namespace game
