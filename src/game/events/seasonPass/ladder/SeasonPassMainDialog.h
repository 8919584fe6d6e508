#pragma once
#include "game/events/seasonPass/dialogs/PassDialog.h"
#include "game/events/seasonPass/season/LadderState.h"
#include "game/rewards/effect/RewardEffectController.h"

namespace game {

class LadderShow;
class SeasonPassMainDialogHeader;
class SeasonPassMainDialogScroller;
class SeasonPassPrizeHintController;
class SeasonPassTutorial;

/// The ladder, the season pass's home. Its parts show it; here is what the player does there: he takes his
/// prizes, learns how it goes, and buys the golden pass.
class SeasonPassMainDialog : public PassStage {
public:
    /// At once. Nothing when its pictures aren't there, or when it is open already.
    static SeasonPassMainDialog* open();
    explicit SeasonPassMainDialog(const PassLook& pass) : PassStage(pass) {}

    // What its parts ask for.

    using PassDialog::season;
    void claim(SeasonPassPrize prize, const std::vector<GiftData>& gifts);
    void claimAll();
    /// Anywhere on its card.
    void tapPrize(SeasonPassPrize prize, const std::vector<GiftData>& gifts, Node* cell);
    SeasonPassPrizeHintController* hint() const { return _hint; }
    void openRules();
    void openPurchase();

private:
    void adaptDialogSize() override;
    void fill() override;
    void tweenDialog() override;
    void onDialogShowEnd() override;
    void onRemove() override;
    void destroy() override;

    void createParts();
    void createCornerButtons();
    void update();
    void onSeasonClosed();
    void onSeasonChanged();
    void closesWithThis(Dialog* dialog);

    // The lesson
    void teach();
    void teachOn();
    void onTaught();

    void showReward(BoostersModel* reward, RewardStage stage = {});
    void onAllOpened();
    void offerGoldenPass();

    // The golden pass is bought
    void onPurchased(Object* sender, const std::string& product);
    void giveFirstPaidPrize();
    void springLocksOpen();

    Ref<SeasonPassMainDialogScroller> _rows;
    Ref<SeasonPassMainDialogHeader> _header;
    Ref<LadderShow> _show;
    Ref<SeasonPassPrizeHintController> _hint;
    Ref<SeasonPassTutorial> _lesson;
    Weak<RewardEffectController> _reward;  // while it is shown
};

}  // namespace game
