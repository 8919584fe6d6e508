#pragma once
#include "game/kit/views/Controller.h"

namespace game {

class ExpeditionBlock;
class ExpeditionHouse;
class Lift;
class PopUpDialog;

/// The squirrel shows a block: to a new player the first, and after many losses an easier one.
class ExpeditionLessons : public Controller {
public:
    explicit ExpeditionLessons(ExpeditionHouse* house) : _house(house) {}

    void tryToBegin();
    /// The player has tapped something. True when it was what a lesson has shown.
    bool end();

private:
    void showFirstBlock();
    void showEasierBlock(int number);
    double placeAt(int number) const;
    PopUpDialog* speak(double y, bool isFirst);
    void pointAt(ExpeditionBlock* block);

    Weak<ExpeditionHouse> _house;
    Weak<PopUpDialog> _bubble;
    Ref<Lift> _lift;
    Ref<Node> _hand;
};

}  // namespace game
