#pragma once
#include "engine/ui/List.h"
#include "game/events/seasonPass/dialogs/PassDialog.h"
#include "game/events/seasonPass/ladder/LadderRows.h"
#include "game/rewards/effect/RewardEffectController.h"

namespace game {

class ExpeditionPrizePopup;
class SeasonPassProgressBar;
class SeasonPassTutorial;

/// The ladder, the season pass's home. What has come since the last visit is shown bit by bit: the bar fills,
/// a row opens, the next one fills, and in the end the bank. Each of these steps begins the next with a timer
/// of this dialog, so none can keep it waiting.
class SeasonPassMainDialog : public PassStage {
public:
    /// At once. Nothing when its pictures aren't there, or when it is open already.
    static SeasonPassMainDialog* open();
    explicit SeasonPassMainDialog(const PassLook& pass) : PassStage(pass) {}

    // What its rows ask for.

    using PassDialog::season;
    void claim(SeasonPassPrize prize, const std::vector<GiftData>& gifts);
    void claimAll();
    /// Anywhere on its card.
    void tapPrize(SeasonPassPrize prize, const std::vector<GiftData>& gifts, Node* cell);
    /// Above a point of the screen, until the next touch.
    void showHint(std::string_view text, Point place);

private:
    void adaptDialogSize() override;
    void fill() override;
    void onDialogShowEnd() override;
    void onRemove() override;
    void destroy() override;

    void createList();
    void createHeader();
    void createCornerButtons();
    void updateBuyButton();

    // The rows
    void fillList();
    void updateRows();
    LadderRow* rowOf(int segment) const;
    SeasonPassSegmentRow* viewOf(int segment) const;
    void scrollToPlace(double seconds);

    // The show
    void noteShown();
    void fillBar(double delay, bool hasOpenedStep = false);
    void raiseBank();
    void showNext();
    void openStep(int segment);
    void onStepOpened();
    void offerGoldenPass();
    void celebrateLastStep();

    // What opens over it
    void explain();
    void openPurchase();
    void closesWithThis(Dialog* dialog);
    void showReward(BoostersModel* reward, RewardStage stage = {});
    void teachOn();
    void showHint(ExpeditionPrizePopup* hint, Point place);
    void hideHint();
    void onSeasonChanged();
    void onPurchased(Object* sender, const std::string& product);
    void giveFirstPaidPrize();
    void springLocksOpen();

    Ref<List> _list;
    Ref<LadderRow> _bank;
    Ref<Group> _labels;
    Ref<Node> _buyButton;
    Ref<SeasonPassProgressBar> _bar;
    Ref<SeasonPassTutorial> _lesson;
    Ref<ExpeditionPrizePopup> _hint;
    bool _areLocksShown = false;
    bool _isMoving = false;  // a step of the show
    Lock _claims{[this](bool isHeld) {
        if (!isHeld) after(0, on<&SeasonPassMainDialog::showNext>(this));
    }};
};

}  // namespace game
