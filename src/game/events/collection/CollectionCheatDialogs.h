#pragma once
#include "game/kit/dialogs/SpecialCheatDialog.h"

namespace game {

/// Items for developers.
class CollectionSetsCheatDialog : public SpecialCheatDialog {
public:
    CollectionSetsCheatDialog() : SpecialCheatDialog("Set Cheats") {}

private:
    double getButtonWidth() const override { return 330; }
    void createButtons() override;
    void sendBalls();
    void describe();
};

/// What the collection shows, and what it remembers.
class CollectionCheatsDialog : public SpecialCheatDialog {
public:
    CollectionCheatsDialog() : SpecialCheatDialog("Collection") {}

private:
    double getButtonWidth() const override { return 312; }
    void createButtons() override;
    void createDataButtons();
    void createItemButtons();
    void createShowButtons();
};

}  // namespace game
