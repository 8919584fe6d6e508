#pragma once
#include "game/kit/flows/BaseViewController.h"

namespace game {

class BoostersModel;
class ExpeditionLocationScreen;

/// Opens what the player has won: a room, or the golden acorn for all of them. Meanwhile there are no touches
/// and no way out. What is in it becomes the player's in one save, with the mark that he has it, so this may
/// end at any moment: before that save, the next visit begins it anew.
class ExpeditionOpening : public BaseViewController {
public:
    enum What { ROOM, ACORN };
    ExpeditionOpening(ExpeditionLocationScreen* place, What what) : _place(place), _what(what) {}

private:
    void onStart() override;
    void onCompleted() override;

    void hitBlock(int block);
    void enterRoom(int block);
    void layChest(int block);
    void flyChest();
    void flyAcorn();
    void burstAcorn();
    void show(std::optional<Point> position);

    Weak<ExpeditionLocationScreen> _place;
    const What _what;
    Ref<BoostersModel> _reward;
    Ref<Node> _dark, _flying;
    Ref<OwnedHold> _busy, _touches;
};

}  // namespace game
