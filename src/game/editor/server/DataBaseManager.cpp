/*
 * Saves levels on the level server and removes them from it. Saves run one at a time behind
 * `AppData::savingProcess`: a draft save shuts that gate and leaves it shut after its reply until
 * `finishSaving` is called, which also starts what waits. A batch shuts it once, sends its levels
 * in turn through `saveNext` and `onOneSaved`, and calls `finishSaving` itself at the end. Replies
 * are written back to the current draft and to the waiting ones alike, so that a later save goes
 * to the right level.
 */
#include "game/editor/server/DataBaseManager.h"

#include "game/app/AppData.h"
#include "game/app/Config.h"
#include "game/editor/format/XMLtoLevelDataParser.h"
#include "game/editor/server/EditorApplication.h"
#include "game/kit/tools/MathUtils.h"

namespace game {

namespace {

// Marks the keys of drafts among those of batches in `_keys`, so that `save` can drop the former
// alone.
constexpr std::string_view DRAFT = "draft of ";  // the owner of its key

// A problem has to match as a whole to be reworded; another text goes through unchanged behind
// "error: ".
std::string errorText(const std::string& problem) {
    constexpr std::pair<const char*, const char*> TOLD_OTHERWISE[] = {
        {"User is undefined!", "User is endefined!"}, {"Device is undefined!", "Device is endefined!"}};
    for (const auto& [reason, text] : TOLD_OTHERWISE)
        if (problem == reason) return join("error: ", text);
    return "error: " + problem;
}

/// All but which level it is.
LevelServerForm formOf(const LevelData& level, std::string document) {
    return {{"userId", level.author},
            {"deviceId", appData()->deviceId},
            {"gameId", Config::CONFIG().levelServerGameId},
            {"levelNum", std::to_string(level.num)},
            {"levelPackId", std::to_string(level.levelPackId)},
            {"worldNum", "0"},
            {"isPrivate", std::to_string(appData()->isPrivateLevels)},
            {"levelXML", std::move(document)}};
}

// Account and pack are set on a copy, so the level that is being edited keeps its own.
LevelServerForm formOf(const EditorDraft& draft, const std::string& account) {
    LevelData level = *draft.level;
    level.author = account;
    level.levelPackId = draft.levelPackId;
    return formOf(level, draft.document());
}

/// Without a number it is a new level.
LevelServerForm identified(LevelServerForm form, int levelId, const std::string& saveKey) {
    if (levelId == -1)
        form.emplace_back("saveKey", saveKey);
    else
        form.emplace_back("levelId", std::to_string(levelId));
    return form;
}

}  // namespace

// Looking up a new owner makes an empty entry, and empty means that no key was drawn yet. From
// then on the same key comes back until a granted save, or for drafts a change of level, erases
// it.
std::string DataBaseManager::keyOf(const std::string& newLevel) {
    std::string& key = _keys[newLevel];
    if (key.empty()) key = std::to_string(static_cast<int64_t>(MathUtils::random() * 0x1p53));
    return key;
}

// ---- the draft

/// The draft, and those that wait.
std::vector<EditorDraft*> DataBaseManager::drafts() {
    // The pointers reach into `_waiting` and hold only until that vector changes.
    std::vector<EditorDraft*> all = {&editorApp()->draft};
    for (Request& request : _waiting) all.push_back(&request.draft);
    return all;
}

void DataBaseManager::saveLevelToDB() {
    // The request copies the draft but shares its level, so what is edited while it waits is saved
    // with it.
    const Request request{editorApp()->draft, appData()->personName};
    if (!appData()->savingProcess) return save(request);
    // A level waits once at most: with A and B waiting, another save of A leaves B, then A.
    std::erase_if(_waiting, [&](const Request& other) { return other.draft.level == request.draft.level; });
    _waiting.push_back(request);
}

void DataBaseManager::save(const Request& request) {
    appData()->savingProcess = true;
    const EditorDraft& draft = request.draft;
    // A draft's key is named by its account alone. If the answer for one new level was lost, the
    // next new level of that account would go out with the same key and be taken for the first, so
    // another level starts without old keys.
    if (std::exchange(_savedLevel, draft.level) != draft.level)
        std::erase_if(_keys, [](const auto& key) { return key.first.starts_with(DRAFT); });
    // Kept without id and save key, so that `finishSaving` can compare contents alone.
    _savedForm = formOf(draft, request.account);
    const int id = draft.account == request.account ? draft.id : -1;  // of somebody else's it makes a copy
    // The text is taken now, because the level can be edited before the reply comes; `kept` must
    // become what was sent, not what is on the board by then.
    const auto onReply = [this, request, document = draft.document()](const LevelServerReply& reply) {
        onSaved(request, document, reply);
    };
    _save = postToLevelServer(
        "levels", "save", identified(_savedForm, id, keyOf(join(DRAFT, request.account))), on(this, onReply));
}

/// Another level may have been opened meanwhile: it doesn't get this one's number.
void DataBaseManager::onSaved(const Request& request, const std::string& document,
                              const LevelServerReply& reply) {
    if (reply.isGranted()) {
        _keys.erase(join(DRAFT, request.account));  // as new it would be another one
        // A waiting copy of the same level gets the id as well, or its turn would store a second
        // new level.
        for (EditorDraft* draft : drafts()) {
            if (draft->level != request.draft.level) continue;
            draft->id = toInt32(reply.element.number("levelId"));
            draft->account = request.account;
            draft->kept = document;
        }
        editorApp()->keepDraft();  // without its number it would be stored twice
    } else {
        // `formOf` never gives an empty form, so a waiting request for this level will differ from
        // it and be sent.
        _savedForm.clear();
    }
    appData()->savedLevelEvent.dispatch(reply.isGranted() ? "success: " + reply.element.attribute("msg")
                                                          : errorText(reply.problem));
}

void DataBaseManager::finishSaving() {
    appData()->savingProcess = false;
    // `save` shuts the gate again and so ends the loop. A request that is skipped leaves it open,
    // and the next one is looked at.
    while (!_waiting.empty() && !appData()->savingProcess) {
        const Request next = _waiting.front();
        _waiting.erase(_waiting.begin());
        // Saving twice without a change in between sends one request: the second has the same
        // level and an equal form, and is dropped here.
        if (next.draft.level != _savedLevel || formOf(next.draft, next.account) != _savedForm) save(next);
    }
}

// ---- levels as the server has them

void DataBaseManager::saveManyLevelsToDB(std::vector<StoredLevel> levels,
                                         Callback<std::vector<std::string>> done) {
    // The refusal comes through `done` before this call returns, and the running save isn't
    // touched.
    if (appData()->savingProcess) return done({"Another level is being saved"});
    appData()->savingProcess = true;
    _batch = {std::move(levels), std::move(done)};
    saveNext();
}

void DataBaseManager::saveNext() {
    if (_batch.levels.empty()) {
        // The batch is emptied and the gate opened before the answer, so `done` may begin another
        // batch, unless `finishSaving` has just started a waiting draft.
        const Batch batch = std::exchange(_batch, {});
        finishSaving();
        return batch.done(batch.problems);
    }
    const StoredLevel next = _batch.levels.front();
    _batch.levels.erase(_batch.levels.begin());
    const LevelData& level = *next.level;
    std::string document = toXml(next.received);
    // Built from account, pack and full text, so that an unchanged level finds its key again at
    // the next try, while a changed one gets another. It has to be made before the document is
    // moved into the form.
    const std::string keyOwner = join(level.author, ' ', level.levelPackId, ' ', document);
    // The level is captured too, since its entry has left the list by the time the reply comes.
    const auto onReply = [this, keyOwner, level = next.level](const LevelServerReply& reply) {
        onOneSaved(*level, keyOwner, reply);
    };
    editorApp()->gameBlocker->createBlock();
    _save = postToLevelServer("levels", "save",
                              identified(formOf(level, std::move(document)), level.id, keyOf(keyOwner)),
                              on(this, onReply));
}

/// Where the server can't be reached, the others wouldn't arrive either. The draft of a level that was moved
/// goes with it: its next save neither brings it back nor makes another one.
void DataBaseManager::onOneSaved(const LevelData& level, const std::string& keyOwner,
                                 const LevelServerReply& reply) {
    editorApp()->gameBlocker->destroyBlock();
    if (reply.isGranted()) {
        _keys.erase(keyOwner);
        // Without the test for -1, a new level of the batch would match each draft that has no id
        // yet.
        for (EditorDraft* draft : drafts())
            if (level.id != -1 && draft->id == level.id) {
                draft->account = level.author;
                draft->levelPackId = level.levelPackId;
            }
    } else {
        _batch.problems.push_back(join("Level ", level.num, ": ", reply.problem));
    }
    // A refusal concerns one level and the rest go on. If the third of five gets no answer, the
    // list is emptied and the problems name the third, then the fourth and fifth as not sent;
    // `saveNext` then finds nothing left and finishes.
    if (!reply.hasAnswered)
        for (const StoredLevel& other : std::exchange(_batch.levels, {}))
            _batch.problems.push_back(join("Level ", other.level->num, ": not sent"));
    saveNext();
}

/// Who still has it on his board can save it again, as a new one.
void DataBaseManager::removeLevelFromDB(int levelId, Callback<std::string> done) {
    const auto onReply = [this, levelId, done](const LevelServerReply& reply) {
        for (EditorDraft* draft : drafts())
            if (reply.isGranted() && draft->id == levelId) draft->id = -1;
        done(reply.problem);
    };
    // It has a job of its own, so a removal doesn't replace a save that is under way.
    _removal = postToLevelServer("levels", "removeOne",
                                 {{"userId", appData()->personName},
                                  {"deviceId", appData()->deviceId},
                                  {"gameId", Config::CONFIG().levelServerGameId},
                                  {"levelId", std::to_string(levelId)}},
                                 on(this, onReply));
}

}  // namespace game
