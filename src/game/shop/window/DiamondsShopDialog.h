#pragma once
#include "game/kit/dialogs/FrondelDialog.h"

namespace game {

class DiamondItem;
class DiamondsCounter;
class ExtendedScrollContainer;
class NoAdsPanel;

/// The shop window: under an awning an offer or the common pack, and the five packs of diamonds. It is opened
/// by DiamondsShopFacade.
class DiamondsShopDialog : public FrondelDialog {
public:
    explicit DiamondsShopDialog(bool addCounter = false) : _addCounter(addCounter) {}

    /// With the prices and badges of this moment.
    void updateDiamondItems();

private:
    DialogLook look() const override;
    void adaptDialogSize() override;
    void fill() override;
    void createCloseButton() override;
    void tweenDialog() override;
    void tweenPanelOut() override;

    void createList();
    void addCard(View* card, Point place);
    void createTopPanel();
    void removeOffer();
    void createAwning();
    void createBottomPanel();
    void logOpening() const;
    void buy(std::string_view product);
    /// From top to bottom.
    std::vector<Node*> cards() const;

    const bool _addCounter;
    bool _hasAskedStore = false;
    double _cardScale = 1;  // it stays, also when the banner comes or goes
    Ref<ExtendedScrollContainer> _list;
    Ref<View> _topPanel;
    std::vector<Ref<DiamondItem>> _diamondItems;
    Ref<Group> _awning, _bottomPanel;
    Ref<NoAdsPanel> _noAdsPanel;
    Ref<DiamondsCounter> _diamondCounter;
};

}  // namespace game
