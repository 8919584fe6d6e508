#pragma once
#include "game/kit/dialogs/FrondelDialog.h"
#include "game/kit/texts/Language.h"

namespace game {

/// Not built yet: the base of what asks the player how to go on with a level: a few words, and a button or
/// two.
class LevelEndDialog : public FrondelDialog {
protected:
    DialogLook look() const override { return {.frame = POP_UP_FRAME, .isLockedUntilItStands = true}; }
    void fill() override;
    virtual std::string text() const = 0;
    virtual void createButtons() = 0;

    enum Place { LEFT, MIDDLE, RIGHT };
    /// Its act follows the sound of a tap.
    void createButton(const LargeButtonKind& kind, Place place, TextKey text, Callback<> act);
    /// The level again, or the next one: `levelNum` says which.
    void playLevel();
    void openLevelMap();
};

/// Not built yet: out of moves: the player may go on, or give up.
class PreDefeatDialog : public LevelEndDialog {
    std::string text() const override { return getText("out_of_moves"); }
    void createButtons() override;
    void onClose() override;
    void playOn();
};

class CompleteDialog : public LevelEndDialog {
    void build() override;
    std::string text() const override { return getText("completed"); }
    void createButtons() override;
    void onClose() override { openLevelMap(); }
    virtual void bookWin();
    void playNextLevel();
};

class DefeatDialog : public LevelEndDialog {
    std::string text() const override { return getText("keep_trying"); }
    void createButtons() override;
    void onClose() override { openLevelMap(); }
};

/// Not built yet: whether to leave the running level.
class ExitLevelDialog : public LevelEndDialog {
    std::string text() const override { return getText("exit_game"); }
    void createButtons() override;
};

}  // namespace game
