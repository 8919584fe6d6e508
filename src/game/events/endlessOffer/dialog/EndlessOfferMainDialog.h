#pragma once
#include "game/events/common/EventDialog.h"
#include "game/events/endlessOffer/EndlessOfferFeatureManager.h"

namespace game {

class EndlessOfferItemView;
class ExpeditionPrizePopup;
class PrizeBar;

/// The machine of presents over the whole screen. Its cards and its bar follow the player's record; only
/// while something is shown that was just given do they wait for it, and take no taps.
class EndlessOfferMainDialog : public EventDialog {
public:
    enum Opening { BY_PLAYER, BY_ITSELF };
    /// Once: the map may open it just when its icon is tapped.
    static bool open(const Object* owner, Opening opening);
    explicit EndlessOfferMainDialog(Opening opening);

private:
    DialogLook look() const override;
    bool isStillDue() const override;
    void fill() override;
    void adaptDialogSize() override;
    Node* closeButtonContent() override;
    void tweenDialog() override;
    void tweenPanelOut() override;

    void addMachine();

    void showRecord();
    void createBar(double bolts);
    EndlessOfferItemView* addCard(const EndlessOfferItemData& step, size_t place, bool isLocked);
    void onCardClicked(Object* card);

    void onGiven(Object*, const EndlessOfferItemPurchaseVO& given);
    void showReward(BoostersModel* reward, Callback<> then);
    void takeCardAway();
    void onCardGone();
    void moveCardsUp();
    void fillBar();
    void openBox();

    void showTip(std::string_view text, Point tip, double pointerX);

    Opening _opening;
    Ref<PrizeBar> _bar;
    Ref<Movie> _box;  // at the end of the bar
    int _capacity = 0;
    std::vector<Ref<EndlessOfferItemView>> _cards;
    std::optional<EndlessOfferItemPurchaseVO> _given;  // that is being shown
    Ref<ExpeditionPrizePopup> _tip;
};

}  // namespace game
