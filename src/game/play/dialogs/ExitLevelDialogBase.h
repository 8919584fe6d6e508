#pragma once
#include "game/play/dialogs/DialogScene.h"

namespace game {

/// The base of the questions whether to leave a level. What would be left behind stands on its upper edge.
class ExitLevelDialogBase : public FrondelDialog {
protected:
    /// Which question of the look it is.
    explicit ExitLevelDialogBase(LevelDialogLook LevelLook::*question) : _question(question) {}

    const LevelDialogLook& question() const { return levelLook().*_question; }
    DialogLook look() const override;
    /// Whether there are any.
    bool createBadges();
    /// Unless the levels have words of their own.
    void createText(TextKey title, TextKey message);

private:
    void changeFrame(StaticMovieName name);

    LevelDialogLook LevelLook::*_question;
};

}  // namespace game
