#pragma once
#include "game/events/common/RewardOnMap.h"
#include "game/events/seasonPass/dialogs/PassDialog.h"
#include "game/events/seasonPass/season/SeasonPassPrizes.h"

namespace game {

/// The host waves: the season is over.
class SeasonPassTimerCompletedDialog : public PassDialog {
public:
    using PassDialog::PassDialog;

private:
    DialogLook look() const override;
    void fill() override;
};

/// The host cheers: the last step is reached, and there is no bank.
class SeasonPassLastSegmentCompletedDialog : public PassDialog {
public:
    using PassDialog::PassDialog;

private:
    DialogLook look() const override;
    void fill() override;
    void onDialogShowEnd() override;
};

/// The safe of the bank comes, waits for a tap and opens.
class SeasonPassBonusBankRewardDialog : public PassStage {
public:
    SeasonPassBonusBankRewardDialog(const PassLook& pass, BoostersModel* reward)
        : PassStage(pass), _reward(reward) {}

private:
    void fill() override;
    void open();

    Ref<BoostersModel> _reward;
    Ref<Group> _shown;
};

/// The end of a season. All that is owed is given before anything is shown, so nothing can come between.
class SeasonPassTimerCompletedFlowController : public RewardFlow {
public:
    enum Which { RUNNING, LAST };
    explicit SeasonPassTimerCompletedFlowController(Which season) : _which(season) {}

private:
    void onStart() override;
    void onDialogRemoved(Object*) override { goOn(); }
    void goOn();
    void showPrizes(BoostersModel* prizes);

    const Which _which;
    const PassLook* _look = nullptr;  // nothing when its pictures can't be had
    std::string _title;
    bool _isFarewellDue = true;
    SeasonPassPayout _payout;
};

/// Under this title the usual show of a reward tells of prizes that were taken all at once.
Node* makeUnclaimedTitle(std::string_view title, TextKey text);

}  // namespace game
