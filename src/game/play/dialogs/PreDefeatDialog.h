#pragma once
#include "game/calendar/LevelLook.h"
#include "game/play/dialogs/PreDefeatConfig.h"
#include "game/shop/DialogWithBuy.h"

namespace game {

/// Out of moves: five more for diamonds, dearer and with more bombs each time. Closing it only asks whether
/// to give up; the level is lost when that is confirmed.
class PreDefeatDialog : public DialogWithBuy {
public:
    /// Not when the event is over and a win brings nothing any more: then the level is lost at once.
    static bool isWorthIt();

protected:
    void build() override;

private:
    DialogLook look() const override;
    void fill() override;
    void tweenDialog() override;
    void onClose() override;
    void onPurchaseFailed() override {}  // the next tap leads to the shop
    void tweenPanelOut() override;

    bool isFirst() const { return _number == 1; }
    const PreDefeatConfig& offer() const { return PreDefeatConfig::of(_number); }
    const LevelDialogLook& ownLook() const {
        return isFirst() ? levelLook().outOfMoves : levelLook().outOfMovesAgain;
    }
    bool hasStrip() const;

    void createContinueButton();
    void createBombs();
    void createFreeDiamondButton();
    void appear();
    double counterY() const;
    void onShopOpened();
    void onShopClosed();

    void onUseContinue();
    Purchase purchase() const;
    void onContinueAfterAll();
    void giveUpAndClose();

    int _number = 0;                // in this level, from 1
    Ref<Node> _useBtn, _movesIcon;  // the second flies to the board
    double _panelY = 0;             // where it comes to stand
    bool _giveUpIsSelected = false;
};

}  // namespace game
