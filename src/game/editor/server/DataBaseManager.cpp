#include "game/editor/server/DataBaseManager.h"

#include "game/app/AppData.h"
#include "game/app/Config.h"
#include "game/editor/format/XMLtoLevelDataParser.h"
#include "game/editor/server/EditorApplication.h"
#include "game/kit/tools/MathUtils.h"

namespace game {

namespace {

constexpr std::string_view DRAFT = "draft of ";  // the owner of its key

std::string errorText(const std::string& problem) {
    constexpr std::pair<const char*, const char*> TOLD_OTHERWISE[] = {
        {"User is undefined!", "User is endefined!"}, {"Device is undefined!", "Device is endefined!"}};
    for (const auto& [reason, text] : TOLD_OTHERWISE)
        if (problem == reason) return join("error: ", text);
    return "error: " + problem;
}

/// Without a number it is a new level.
LevelServerForm saveForm(const LevelData& level, std::string document, const std::string& saveKey) {
    LevelServerForm form = {{"userId", level.author},
                            {"deviceId", appData()->deviceId},
                            {"gameId", Config::CONFIG().levelServerGameId},
                            {"levelNum", std::to_string(level.num)},
                            {"levelPackId", std::to_string(level.levelPackId)},
                            {"worldNum", "0"},
                            {"isPrivate", std::to_string(appData()->isPrivateLevels)},
                            {"levelXML", std::move(document)}};
    if (level.id == -1)
        form.emplace_back("saveKey", saveKey);
    else
        form.emplace_back("levelId", std::to_string(level.id));
    return form;
}

}  // namespace

std::string DataBaseManager::keyOf(const std::string& newLevel) {
    std::string& key = _keys[newLevel];
    if (key.empty()) key = std::to_string(static_cast<int64_t>(MathUtils::random() * 0x1p53));
    return key;
}

// ---- the draft

void DataBaseManager::saveLevelToDB() {
    _isAskedAgain = appData()->savingProcess;
    if (_isAskedAgain) return;
    appData()->savingProcess = true;

    const EditorDraft& draft = editorApp()->draft;
    if (std::exchange(_savedLevel, draft.level) != draft.level)
        std::erase_if(_keys, [](const auto& key) { return key.first.starts_with(DRAFT); });
    _savedText = XMLtoLevelDataParser::traceEditorMatrix(*draft.level, draft.received);
    LevelData level = *draft.level;
    level.author = appData()->personName;
    level.id = draft.account == level.author ? draft.id : -1;  // of somebody else's it makes a copy
    level.levelPackId = draft.levelPackId;
    const auto onReply = [this, saved = draft.level, account = level.author](const LevelServerReply& reply) {
        onSaved(saved, account, reply);
    };
    _save = postToLevelServer("levels", "save", saveForm(level, _savedText, keyOf(join(DRAFT, level.author))),
                              on(this, onReply));
}

/// Another level may have been opened meanwhile: it doesn't get this one's number.
void DataBaseManager::onSaved(EditingLevelData* level, const std::string& account,
                              const LevelServerReply& reply) {
    EditorDraft& draft = editorApp()->draft;
    if (reply.isGranted()) _keys.erase(join(DRAFT, account));  // as new it would be another one
    if (!reply.isGranted()) {
        _savedText.clear();
    } else if (draft.level == level) {
        draft.id = toInt32(reply.element.number("levelId"));
        draft.account = account;
    }
    appData()->savedLevelEvent.dispatch(reply.isGranted() ? "success: " + reply.element.attribute("msg")
                                                          : errorText(reply.problem));
}

void DataBaseManager::finishSaving() {
    appData()->savingProcess = false;
    const EditorDraft& draft = editorApp()->draft;
    if (std::exchange(_isAskedAgain, false) && draft.level && draft.level == _savedLevel &&
        XMLtoLevelDataParser::traceEditorMatrix(*draft.level, draft.received) != _savedText)
        saveLevelToDB();
}

// ---- levels as the server has them

void DataBaseManager::saveManyLevelsToDB(std::vector<StoredLevel> levels,
                                         Callback<std::vector<std::string>> done) {
    if (appData()->savingProcess) return done({"Another level is being saved"});
    appData()->savingProcess = true;
    _batch = {std::move(levels), std::move(done)};
    saveNext();
}

void DataBaseManager::saveNext() {
    if (_batch.levels.empty()) {
        appData()->savingProcess = false;
        const Batch batch = std::exchange(_batch, {});
        return batch.done(batch.problems);
    }
    const StoredLevel next = _batch.levels.front();
    _batch.levels.erase(_batch.levels.begin());
    const LevelData& level = *next.level;
    const std::string document = toXml(next.received);
    const std::string keyOwner = join(level.author, ' ', level.levelPackId, ' ', document);
    const auto onReply = [this, keyOwner, name = join("Level ", level.num)](const LevelServerReply& reply) {
        onOneSaved(name, keyOwner, reply);
    };
    editorApp()->gameBlocker->createBlock();
    _save =
        postToLevelServer("levels", "save", saveForm(level, document, keyOf(keyOwner)), on(this, onReply));
}

/// Where the server can't be reached, the others wouldn't arrive either.
void DataBaseManager::onOneSaved(const std::string& name, const std::string& keyOwner,
                                 const LevelServerReply& reply) {
    editorApp()->gameBlocker->destroyBlock();
    if (reply.isGranted())
        _keys.erase(keyOwner);
    else
        _batch.problems.push_back(join(name, ": ", reply.problem));
    if (!reply.hasAnswered)
        for (const StoredLevel& level : std::exchange(_batch.levels, {}))
            _batch.problems.push_back(join("Level ", level.level->num, ": not sent"));
    saveNext();
}

void DataBaseManager::removeLevelFromDB(int levelId, Callback<std::string> done) {
    _removal = postToLevelServer("levels", "removeOne",
                                 {{"userId", appData()->personName},
                                  {"deviceId", appData()->deviceId},
                                  {"gameId", Config::CONFIG().levelServerGameId},
                                  {"levelId", std::to_string(levelId)}},
                                 on(this, [done](const LevelServerReply& reply) { done(reply.problem); }));
}

}  // namespace game
