/*
 * Fills the three dialogs that can come up on the way to playing or saving a level. The first only
 * lists faults. The second writes the chosen test group into the level and reports the tap on Save
 * by an event, leaving the saving to whoever listens. The third saves by itself, under the name of
 * the chosen guest.
 */
#include "game/editor/panel/SaveDialogs.h"

#include "game/editor/server/EditorApplication.h"
#include "game/editor/server/PersonData.h"
#include "game/editor/widgets/EditorButtons.h"
#include "game/kit/texts/TextUtil.h"
#include "game/names/Sounds.h"

namespace game {

namespace {

constexpr double LIST_X = 40;
// The place of a box is the index and the group is the value: "C" is box 2 and gives 3, "Default"
// is box 4 and gives 0.
constexpr int GROUPS[] = {1, 2, 3, 4, 0};  // in the order of their boxes

EditorBorderedButton* makeSaveButton(Point middle, Callback<> onTap) {
    constexpr double WIDTH = 300, HEIGHT = 80;
    // The button wants its upper left corner: a middle of 400, 520 gives 250, 480.
    return make<EditorBorderedButton>(middle - Point{WIDTH / 2, HEIGHT / 2}, "Save",
                                      on(onTap.owner(), [onTap] { onTap(); }),
                                      BorderedButtonLook{WIDTH, HEIGHT, 40});
}

}  // namespace

// ---- faults

DialogLook NoGoalsDialog::look() const {
    // Up to five messages fit into the height of 600; a sixth makes it 660. The lines in fill are
    // 60 apart to match.
    return {.frame = {.width = 696, .height = std::max(600.0, 300 + 60.0 * _messages.size())},
            .closedBy = ClosedBy::NOTHING,
            .phoneScale = 1};
}

void NoGoalsDialog::fill() {
    constexpr double TOP = 140, PITCH = 60, MARGIN = 30;
    addLine("Found errors:", {.y = 20, .size = 60, .color = WHITE});
    double y = TOP;
    for (const std::string& message : _messages) {
        addChild(makeText("- " + message, 48, {.x = MARGIN, .y = y, .maxWidth = frame().width - 2 * MARGIN}));
        y += PITCH;
    }
    addButton(BlueLargeButton, {.y = static_cast<int>(frame().height - 90), .text = "OK", .width = 300},
              on<&NoGoalsDialog::forceClose>(this));
}

// ---- test groups

DialogLook SaveAsDialog::look() const {
    return {.frame = {.width = 800, .height = 600}, .closedBy = ClosedBy::NOTHING, .phoneScale = 1};
}

void SaveAsDialog::fill() {
    addHeading("A/B Test Group");
    // Turns the group of the level back into the place of its box, so group 0 ticks box 4.
    const int chosen = static_cast<int>(std::ranges::find(GROUPS, _level.abTest) - GROUPS);
    auto* groups = addChild(
        make<EditorCheckBoxGroup>(std::vector<EditorCheckBoxGroup::Choice>{{"A", {LIST_X, 170}},
                                                                           {"B", {LIST_X + 180, 170}},
                                                                           {"C", {LIST_X + 360, 170}},
                                                                           {"D", {LIST_X + 540, 170}},
                                                                           {"Default", {LIST_X, 290}}},
                                  chosen, 50));
    // The level changes with the tap on a box, so Save has nothing left to copy.
    listen(groups->changeEvent, [this](Object*, int number) { _level.abTest = GROUPS[number]; });
    addChild(makeSaveButton({middle().x, frame().height - 80}, on(this, [this] {
                                // Sent before closing, while the dialog that owns the event is
                                // still up.
                                saveTouchedEvent.dispatch();
                                forceClose();
                            })));
}

// ---- guests

DialogLook GuestSaveAsDialog::look() const {
    return {.frame = {.width = 1000, .height = 500}, .phoneScale = 1};
}

void GuestSaveAsDialog::fill() {
    addHeading("Select user to duplicate level");
    std::vector<EditorCheckBoxGroup::Choice> guests;
    for (const std::string_view name : PersonData::ONLY_GUESTS) {
        const double place = static_cast<double>(guests.size());
        // Three names stand in a row: the fifth has place 4, so x = 40 + 300 * 1 = 340 and y =
        // 260. The two rows have room for six.
        guests.push_back(
            {std::string(name), {LIST_X + 300 * std::fmod(place, 3), place < 3 ? 150.0 : 260.0}});
    }
    auto* group = addChild(make<EditorCheckBoxGroup>(guests, 0, 50));
    addChild(makeSaveButton({middle().x, 450}, on(this, [group] {
                                // With no box chosen a negative number becomes 0, the first guest.
                                const int chosen = std::max(0, group->chosen());
                                appData()->personName = PersonData::ONLY_GUESTS[chosen];
                                // Name and id must be set before the save. The id of -1 parts the
                                // draft from the stored level, so that a copy is made.
                                editorApp()->draft.id = -1;
                                editorApp()->dataBaseManager->saveLevelToDB();
                                appData()->write();
                            })));
}

}  // namespace game
