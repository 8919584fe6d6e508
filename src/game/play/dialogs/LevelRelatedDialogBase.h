#pragma once
#include "game/app/GamePlayConfig.h"
#include "game/play/dialogs/DialogScene.h"

namespace game {

/// What the dialogs before a level, after a win and after a loss have in common. `LevelLook` dresses them for
/// an event's own levels.
class LevelRelatedDialogBase : public FrondelDialog {
public:
    int levelNum() const { return _levelNum; }

protected:
    static constexpr Point CANDY_PLACE{886, 234};

    explicit LevelRelatedDialogBase(int levelNum) : _levelNum(levelNum) {}

    /// New players of the experiment don't see the map before they have won that level.
    static bool exitLevelMapAvailable(int level = GamePlayConfig::EXIT_TO_LEVEL_MAP_AFTER_LEVEL);
    bool isHard() const;
    /// With the close button or without it.
    DialogLook lookOf(const LevelDialogLook& look, std::string title, bool canBeClosed) const;

    /// Who stands there, and what is heard.
    void createScene(LevelDialogLook look);
    /// On the sign that the frames of hard levels have.
    void createHardLevelUpperText();
    LargeButton* addButtonOf(const LevelButton& look, TextKey text, Callback<> act) {
        const LargeButtonData data = withWords(look, getText(text));
        return addButton(look.kind, data, std::move(act));
    }
    /// The friends' scores of the level, below a frame that is so high.
    void createFriends(double frameHeight, std::string_view location);

    /// The dialog is answered, and stays as it is until its screen goes; or until the answer leads nowhere.
    void decide() { _decision = lock(); }
    void reconsider() { _decision.release(); }

private:
    int _levelNum;
    Hold _decision;
};

}  // namespace game
