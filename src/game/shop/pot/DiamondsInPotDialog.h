#pragma once
#include "game/kit/views/QuickView.h"
#include "game/shop/pot/GoldenPotManager.h"

namespace game {

class PotCounter;

/// After the cheer of a won level the pot comes down, and the level's diamonds fall into it. Then it starts
/// the board's end phase. It goes by timers, so no movie can keep the board waiting.
class DiamondsInPotDialog : public QuickView {
public:
    explicit DiamondsInPotDialog(GoldenPotManager::Win win) : _win(win) {}

private:
    void build() override;
    Group* getContainer() override { return _panel; }
    void createShade();
    void createPanel();

    void playPot();
    void showGain();
    void leave();
    void handOver();

    const GoldenPotManager::Win _win;
    int _amount = 0;  // none for a full pot
    Ref<Node> _shade;
    Ref<Group> _panel;
    Ref<Movie> _pot;
    Ref<PotCounter> _counter;
};

}  // namespace game
