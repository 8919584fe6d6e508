#pragma once
#include <map>

#include "game/editor/server/LevelsLoader.h"

namespace game {

class EditingLevelData;

/// Writes to the level server. While it saves, `AppData::savingProcess` holds others back; a notice tells how
/// it ended, and then lets go.
class DataBaseManager : public Object {
public:
    /// Saves the draft for the current account: under its id, or as a new level, which then has one. Asked
    /// while a save is under way, it saves once more afterwards if the draft has changed since.
    void saveLevelToDB();
    /// The notice has gone.
    void finishSaving();

    /// One after the other, each with the account, pack and id that its data has: one of id -1 becomes a new
    /// level. The answer names those that weren't saved, and why. Nothing happens while something else is
    /// being saved.
    void saveManyLevelsToDB(std::vector<StoredLevel> levels, Callback<std::vector<std::string>> done);

    void removeLevelFromDB(int levelId, Callback<std::string /*problem*/> done);

private:
    struct Batch {
        std::vector<StoredLevel> levels;
        Callback<std::vector<std::string>> done;
        std::vector<std::string> problems = {};
    };

    void onSaved(EditingLevelData* level, const std::string& account, const LevelServerReply& reply);
    void saveNext();
    void onOneSaved(const std::string& name, const std::string& keyOwner, const LevelServerReply& reply);
    std::string keyOf(const std::string& newLevel);

    platform::Job _save, _removal;
    Ref<EditingLevelData> _savedLevel;
    std::string _savedText;  // "" when it may not have arrived
    bool _isAskedAgain = false;
    Batch _batch;
    /// A new level whose answer was lost may have been stored: the next try has the same key, by which the
    /// server knows it.
    std::map<std::string, std::string> _keys;
};

}  // namespace game
