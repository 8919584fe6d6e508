/*
 * Builds the editor's upper bar, where the numbers, the board size and the moves of a level are
 * changed and its actions are started. Changes go straight into the level, the draft or the board,
 * and the matching field is then refreshed from there, so a typed value that was out of range
 * shows corrected. Playing and saving both pass through isComplete, and saving then splits: guests
 * get their own dialog, others go by way of the password question.
 */
#include "game/editor/panel/TopPanel.h"

#include "game/app/AppData.h"
#include "game/editor/format/LevelChecks.h"
#include "game/editor/panel/SaveDialogs.h"
#include "game/editor/panel/SetPasswordDialog.h"
#include "game/editor/server/EditorApplication.h"
#include "game/editor/server/PersonData.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/texts/TextUtil.h"

namespace game {

namespace {

constexpr double STEP_BUTTON = 76;

}  // namespace

void TopPanel::build() {
    createContent(nullptr, Point{0, DeviceInfo::safeZoneTop()});
    Quad* ground = addChild(
        make<Quad>(DeviceInfo::stageWidth(), HEIGHT + DeviceInfo::safeZoneTop(), EditorColors::GROUND));
    // The content starts below the safe zone, so the ground is moved up by the same amount to
    // reach the edge of the screen.
    ground->setY(-DeviceInfo::safeZoneTop());
    createNumbers();
    createSizeButtons();
    createMoves();
    createActions();
}

// ---- numbers

void TopPanel::createNumbers() {
    constexpr Point SIZE{215, 100};
    Group* frame = addChild(make<BorderedSquare>(Point{460, 236}, BorderedSquareLook{.alpha = 0.9}));
    frame->setPosition(60, 10);
    const auto add = [&](Point place, std::string_view title, Callback<int> onStep, Callback<int> onTyped) {
        return addChild(make<EditorNumberInput>(Rectangle{place.x, place.y, SIZE.x, SIZE.y}, title,
                                                std::move(onStep), std::move(onTyped)));
    };
    const auto& packs = editorApp()->levelPacksData;
    _pack = add(
        {70, 20}, "Pack",
        on(this,
           [&, this](int step) {
               changePack(static_cast<int>(LevelPackData::getIndexById(packs, _draft.levelPackId)) + step);
           }),
        on<&TopPanel::changePack>(this));
    // Can come only now, since it writes into the field just made.
    showPack();
    addChild(make<PrivateLevelPanel>(Point{298, 50}));

    _number = add({70, 134}, "Level Num", on(this, [this](int step) { changeNumber(_level.num + step); }),
                  on<&TopPanel::changeNumber>(this));
    // Shows the first value by the same way as a change, which also raises a negative number to 0
    // and stores it.
    changeNumber(_level.num);

    const auto changeDifficulty = [this](int difficulty) {
        constexpr int HARDEST = 10;
        // The difficulty is kept in the level's name, as a number from 0 to 10; a step up from 10
        // stays at 10.
        _level.name = std::clamp(difficulty, 0, HARDEST);
        _difficulty->updateData(_level.name);
    };
    _difficulty =
        add({295, 134}, "Diff", on(this, [=, this](int step) { changeDifficulty(_level.name + step); }),
            on(this, changeDifficulty));
    changeDifficulty(_level.name);
}

void TopPanel::changePack(int place) {
    const auto& packs = editorApp()->levelPacksData;
    const LevelPackData& pack = packs[std::clamp(place, 0, static_cast<int>(packs.size()) - 1)];
    // Both are set together, so the draft and the application agree on the pack.
    _draft.levelPackId = editorApp()->selectedLevelPackId = pack.levelPackId;
    showPack();
}

/// The list may not have come yet: the level stays in its pack all the same.
void TopPanel::showPack() {
    const auto& packs = editorApp()->levelPacksData;
    const auto pack = std::ranges::find(packs, _draft.levelPackId, &LevelPackData::levelPackId);
    _pack->updateData(_draft.levelPackId, pack == packs.end() ? "------" : pack->name);
}

// Takes the new number itself, not a step; the step buttons add theirs before the call.
void TopPanel::changeNumber(int number) {
    _level.num = appData()->editorLevelNum = std::max(0, number);
    appData()->write();
    _number->updateData(_level.num);
}

// ---- size and moves

void TopPanel::createSizeButtons() {
    addChild(makeTextAround({662, 128}, "size", 34));
    // The size is read at the tap, not when the button is made, so steps add up: from 9 rows, two
    // taps of +1 lead to 11.
    addStepButtons(*this, {"rows", {624, 170}, {624, 10}, STEP_BUTTON, false}, on(this, [this](int step) {
        _board->resize(_board->tileMatrix.rowCount() + step, _board->tileMatrix.colCount());
    }));
    addStepButtons(*this, {"columns", {540, 90}, {708, 90}, STEP_BUTTON, false}, on(this, [this](int step) {
        _board->resize(_board->tileMatrix.rowCount(), _board->tileMatrix.colCount() + step);
    }));
}

void TopPanel::createMoves() {
    constexpr double X = 842, LEFT = X - STEP_BUTTON / 2;
    addChild(makeTextAround({X, 24}, "moves", 30));
    addStepButtons(*this, {"moves", {LEFT, 170}, {LEFT, 44}, STEP_BUTTON}, on<&TopPanel::changeMoves>(this));
    _moves = addChild(makeTextAround({X, 145}, "", 36));
    // A change of 0 fills the empty text and raises a level without moves to 1.
    changeMoves(0);
}

void TopPanel::changeMoves(int change) {
    _level.moves = appData()->editorMoveCount = std::max(1, _level.moves + change);
    _moves->setText(std::to_string(_level.moves));
}

// ---- actions

void TopPanel::createActions() {
    constexpr double X = 912, Y = 16, WIDTH = 180, HEIGHT = 80, PITCH_X = 192, PITCH_Y = 92;
    const std::pair<std::string_view, Callback<>> actions[] = {
        {"play", on<&TopPanel::play>(this)},
        {"levels", on(this, [] { editorApp()->showLevels(); })},
        {"save", on<&TopPanel::save>(this)},
        {"next 1", on<&TopPanel::openNextLevel>(this)},
        {"task", on(this, [this] { taskTouchedEvent.dispatch(); })},
        {"save As", on<&TopPanel::saveAs>(this)}};
    for (int place = 0; const auto& [text, act] : actions) {
        // Three in a row: "task" has place 4, so x = 912 + 192 = 1104 and y = 16 + 92 = 108.
        const Rectangle area{X + place % 3 * PITCH_X, Y + place / 3 * PITCH_Y, WIDTH, HEIGHT};
        // Counted before the skip below, so a button left out keeps its space free and the others
        // don't move.
        ++place;
        if (act == Callback<>(on<&TopPanel::saveAs>(this)) && PersonData::GUEST_MODE) continue;
        addChild(make<EditorTextButton>(editorArt::editorBtn, area, text, on(this, [act] { act(); })));
    }
    _testGroup = addChild(makeText("", 30, {.x = X + 2 * PITCH_X + WIDTH, .y = 204, .align = Align::END}));
    showTestGroup();
}

void TopPanel::showTestGroup() { _testGroup->setText(join("Test Group: ", _level.abTest)); }

bool TopPanel::isComplete() {
    const std::vector<std::string> faults = canSaveLevel(_level);
    // All faults are shown at once, and the caller only has to stop.
    if (!faults.empty()) showDialog<NoGoalsDialog>(this, faults);
    return faults.empty();
}

void TopPanel::play() {
    if (isComplete()) editorApp()->tryOut();
}

void TopPanel::save() {
    if (!isComplete()) return;
    // The guest dialog does the saving itself, so neither the password nor the save below is
    // reached.
    if (PersonData::isForbiddenForGuest()) return (void)showDialog<GuestSaveAsDialog>(this);
    askForLevelPassword(this, appData()->personName,
                        on(this, [] { editorApp()->dataBaseManager->saveLevelToDB(); }));
}

void TopPanel::saveAs() {
    // By the time of the event the dialog has already put the group into the level, so the label
    // and the save both see the new one.
    listen(showDialog<SaveAsDialog>(this, _level)->saveTouchedEvent, [this] {
        showTestGroup();
        save();
    });
}

/// Of those that the browser has loaded.
void TopPanel::openNextLevel() {
    // Takes the first level with the next number; if there is none, the present level stays open.
    for (const StoredLevel& stored : editorApp()->levelsLoader->levels)
        if (stored.level->num == _level.num + 1) return editorApp()->edit(stored);
}

}  // namespace game
