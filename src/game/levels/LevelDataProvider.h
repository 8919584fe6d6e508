#pragma once
#include "game/levels/files/LevelAnswer.h"

namespace game {

/// The one place where the game gets a level. It knows the pack of the game mode, and keeps the level that
/// was last asked for, so that whoever comes after the answer can just read it.
class LevelDataProvider : public Object {
public:
    using Level = std::shared_ptr<const LevelData>;
    static constexpr int MaxTrysCount = 5;

    /// "" for the editor's levels.
    static std::string getLevelPackNameByGameMode();
    /// As the server knows it; -1 when it doesn't.
    static int getLevelPackId();

    /// Answers exactly once, perhaps before this returns, with the very level that was asked for.
    void loadLevelDataByPreLevel(int levelNum, Callback<LevelAnswer> answer);

    // These throw unless that level is the one that was loaded last.
    Level getLevelDataByNum(int levelNum) const;
    Level getLevelDataForCurrentLevelNum() const;
    /// What the next board is built from: the loaded level, or the editor's.
    Level getLevelData();
    int getVersionByNum() const { return getLevelDataForCurrentLevelNum()->version; }
    int getMoveByNum() const;
    /// Whether pieces of a kind fall in that level.
    bool isTileTypePresentInLevel(int levelNum, int tileType) const;

    /// For tests and scripts: this is the level of its number from now on, whatever the files say.
    void standIn(LevelData level);

    // The editor's levels, as its server has them.
    std::vector<Level> levelsDataFromDB;
    bool isEditedLevelDataExist() const { return !levelsDataFromDB.empty(); }
    Level getEditorLevelDataByLastLevelID() const;
    Level getEditorLevelsFromDB() const;  // or nothing
    int getEditorLevelIdByNum() const;

private:
    void issue(const PackLevelLoadVO& request, int ticket, const Callback<LevelAnswer>& answer);
    void deliver(const LevelAnswer& result, int ticket, const Callback<LevelAnswer>& answer);
    Level editorLevelByNum(int levelNum) const;

    Level _lastGotLevelData, _standIn;
    int _newestTicket = 0;
    bool _isWaiting = false;  // for the newest request
    int _trysAfterError = 0;
};

}  // namespace game
