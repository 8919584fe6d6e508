#pragma once
#include "game/events/seasonPass/dialogs/PassDialog.h"

namespace game {

/// Sells the golden pass. It closes when anything was bought, once its button was tapped.
class SeasonPassPurchaseDialog : public PassDialog {
protected:
    /// Where it is sold, as the server's rows have it.
    SeasonPassPurchaseDialog(const PassLook& pass, std::string_view location)
        : PassDialog(pass), _location(location) {}

    void fill() override;

private:
    void buy();

    std::string_view _location;
};

/// With all that it holds, in three sums.
class SeasonPassSimplePurchaseDialog : public SeasonPassPurchaseDialog {
public:
    explicit SeasonPassSimplePurchaseDialog(const PassLook& pass)
        : SeasonPassPurchaseDialog(pass, "SeasonPass_GoldKey1") {}

private:
    DialogLook look() const override;
    void fill() override;
};

/// With the prizes that are reached already, and would be there at once.
class SeasonPassPrizedPurchaseDialog : public SeasonPassPurchaseDialog {
public:
    explicit SeasonPassPrizedPurchaseDialog(const PassLook& pass)
        : SeasonPassPurchaseDialog(pass, "SeasonPass_GoldKey2") {}

private:
    DialogLook look() const override;
    void fill() override;
    Node* createCell(const SeasonPassSegmentData& step) const;
};

/// It is bought.
class SeasonPassPurchaseSuccessfulDialog : public PassDialog {
public:
    using PassDialog::PassDialog;

private:
    DialogLook look() const override;
    void fill() override;
};

/// The first golden prize, which comes with the purchase: a tap sends it off.
class SeasonPassFirstPaidRewardDialog : public PassStage {
public:
    SeasonPassFirstPaidRewardDialog(const PassLook& pass, BoostersModel* reward)
        : PassStage(pass), _reward(reward) {}

private:
    void fill() override;
    void addGift(const GiftBoosterData& gift, Point middle);
    void sendOff();

    Ref<BoostersModel> _reward;
    Ref<Group> _words, _gifts;
};

/// What the golden pass holds, for its three sums.
struct SeasonPassTotals {
    int boosters = 0, minutes = 0, diamonds = 0;

    static SeasonPassTotals of(const SeasonPassSegmentsData& table);
    bool operator==(const SeasonPassTotals&) const = default;
};
/// "8h", "1h 30m"; "" for none.
std::string formatBoosterTime(int minutes);

}  // namespace game
