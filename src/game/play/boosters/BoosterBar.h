#pragma once
#include "game/play/boosters/BonusIcon.h"
#include "game/play/boosters/BoosterUse.h"

namespace game {

class BoosterSaleIconController;
class BuyBoostersController;
class GameMenu;
class Lift;

/// The four boosters below the board. A tap takes one into the hand, and all but the board darkens; a tap on
/// an empty one leads to its offer or its shop, and what is bought there is in the hand at once.
class BoosterBar : public Controller {
public:
    explicit BoosterBar(GameMenu* menu);

    BoosterUse* use() const { return _use; }
    BonusIcon* icon(const BoosterKind& kind) const { return _icons[kind.number - 1]; }
    /// In this level's shop; the offer doesn't count.
    bool boosterWasBought() const;

    /// One offer at a time: another is ignored.
    void createBoosterSale(const BoosterKind& kind);

protected:
    void build() override;

private:
    void createIcon(const BoosterKind& kind);
    void leave();
    void onTouched(const BoosterKind& kind);
    void update();
    void showTargeting();

    void askToBuy(const BoosterKind& kind);
    void endRequest();
    void onBought(Object* seller, int number);

    void onTurnEnded();
    void hintAtBooster();
    void stopHint();
    void destroyBoosterSale();

    Ref<GameMenu> _menu;
    Ref<BoosterUse> _use;
    std::vector<Ref<BonusIcon>> _icons;
    Ref<BuyBoostersController> _shop;
    Ref<BoosterSaleIconController> _sale;

    const BoosterKind* _hinted = nullptr;  // hops, until it is touched
    bool _wasHinted = false;
    const BoosterKind* _requested = nullptr;  // its button stands above the dialog that sells it
    Ref<Lift> _lift;                          // of that button, or of the one that is in the hand
    Ref<Group> _shadow;
};

}  // namespace game
