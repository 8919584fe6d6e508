#pragma once
#include "game/events/competition/dialogs/RaceDialog.h"
#include "game/rewards/BoostersModel.h"

namespace game {

/// The chest of a race that is over. What is in it is the player's already; afterwards the map comes anew,
/// with the next race.
class CompetitionPrizeDialog : public RacePage {
public:
    /// The golden chest is 0. Without a prize, for developers, it only opens.
    CompetitionPrizeDialog(const RaceLook& race, int chest, Ref<BoostersModel> prize)
        : RacePage(race), _chest(chest), _prize(std::move(prize)) {}

    static std::vector<PresentLook> presents();

private:
    bool outlastsAbsence() const override { return true; }
    void adaptDialogSize() override;
    void fill() override;
    void onClose() override;
    void onRemove() override;
    void popIn(Node* node);

    int _chest;
    bool _hadPlus = false;  // the counter of diamonds
    Ref<BoostersModel> _prize;
    Ref<Movie> _closed;
    Ref<Node> _title, _button;
    Hold _flight;
};

}  // namespace game
