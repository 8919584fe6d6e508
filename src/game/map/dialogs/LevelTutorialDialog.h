#pragma once
#include "game/kit/dialogs/Dialog.h"
#include "game/shop/DiamondsCounter.h"

namespace game {

/// All darkens but the button of a level, and a hand taps on it. Nothing else leads on.
class LevelTutorialDialog : public Dialog {
public:
    explicit LevelTutorialDialog(int level) : _level(level) {}

private:
    void onOpened() override;
    void onDialogShowEnd() override;
    void copyButton(const Node* original);
    void tweenPanelOut() override;

    int _level;
};

}  // namespace game
