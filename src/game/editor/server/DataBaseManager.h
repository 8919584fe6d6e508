#pragma once
#include <map>

#include "game/editor/EditorDraft.h"
#include "game/editor/server/LevelsLoader.h"

namespace game {

/// Writes to the level server. While it saves, `AppData::savingProcess` holds others back; a notice tells how
/// it ended, and then lets go.
class DataBaseManager : public Object {
public:
    /// Saves the draft for the current account: under its id, or as a new level, which then has one. While
    /// another save is under way it waits, also when the designer goes on to the next level. What that save
    /// has brought to the server already isn't sent again.
    void saveLevelToDB();
    /// The notice has gone.
    void finishSaving();

    /// One after the other, each with the account, pack and id that its data has: one of id -1 becomes a new
    /// level. The answer names those that weren't saved, and why. Nothing happens while something else is
    /// being saved.
    void saveManyLevelsToDB(std::vector<StoredLevel> levels, Callback<std::vector<std::string>> done);

    void removeLevelFromDB(int levelId, Callback<std::string /*problem*/> done);

private:
    struct Request {
        EditorDraft draft;
        std::string account;
    };
    struct Batch {
        std::vector<StoredLevel> levels;
        Callback<std::vector<std::string>> done;
        std::vector<std::string> problems = {};
    };

    void save(const Request& request);
    void onSaved(const Request& request, const std::string& document, const LevelServerReply& reply);
    void saveNext();
    void onOneSaved(const LevelData& level, const std::string& keyOwner, const LevelServerReply& reply);
    std::vector<EditorDraft*> drafts();
    std::string keyOf(const std::string& newLevel);

    platform::Job _save, _removal;
    Ref<EditingLevelData> _savedLevel;
    LevelServerForm _savedForm;  // none when it may not have arrived
    std::vector<Request> _waiting;
    Batch _batch;
    /// A new level whose answer was lost may have been stored: the next try has the same key, by which the
    /// server knows it.
    std::map<std::string, std::string> _keys;
};

}  // namespace game
