#pragma once
#include "game/app/GamePlayConfig.h"
#include "game/kit/dialogs/FrondelDialog.h"

namespace game {

/// What the dialogs before a level, after a win and after a loss have in common.
class LevelRelatedDialogBase : public FrondelDialog {
public:
    int levelNum() const { return _levelNum; }

protected:
    static constexpr Point CANDY_PLACE{886, 234};
    static constexpr double HERO_HEIGHT = 490;
    static constexpr int FRIENDS_FROM_LEVEL = 5;

    explicit LevelRelatedDialogBase(int levelNum) : _levelNum(levelNum) {}

    /// New players of the experiment don't see the map before they have won that level.
    static bool exitLevelMapAvailable(int level = GamePlayConfig::EXIT_TO_LEVEL_MAP_AFTER_LEVEL);
    bool isHard() const;
    uint32_t titleColor() const { return isHard() ? DialogLook::HARD_LEVEL_TITLE : WHITE; }

    /// On the sign that the frames of hard levels have.
    void createHardLevelUpperText();
    /// Santa or the deer stands behind the frame, and says so.
    enum Mood { CHEERING, CONSOLING };
    void createHero(Mood mood);
    /// The friends' scores of the level, below a frame that is so high.
    void createFriends(double frameHeight, std::string_view location);

    /// The dialog is answered, and stays as it is until its screen goes.
    void decide() { _decision = lock(); }

private:
    int _levelNum;
    Hold _decision;
};

}  // namespace game
