#pragma once
#include "game/board/pieces/Tile.h"

namespace game {

/// Shows a move to a player who hesitates, and asks for a shuffle when there is none.
class HintManager : public Controller {
public:
    explicit HintManager(GameLocation* board) : _board(*board) {}

    /// The player's turn has come. Nothing happens while it waits already, or shows its hint.
    void startUnVisibleHintTime();
    void hideHints();

    /// Whether there is anything to hint at.
    bool initHintPoints() const;
    /// The pieces that pulse now.
    const std::vector<Ref<Tile>>& hinted() const { return _hinted; }

protected:
    void build() override;

private:
    std::vector<Cell> chooseHint() const;
    void showHint();
    void showFrames(const std::vector<Cell>& cells);
    void onSettingChanged();

    GameLocation& _board;
    bool _isRunning = false;
    Ref<DelayedCall> _timer;
    std::vector<Ref<Tile>> _hinted;
    std::vector<Ref<View>> _frames;
};

}  // namespace game
