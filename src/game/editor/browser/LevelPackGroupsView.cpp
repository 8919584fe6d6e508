/*
 * Shortens the names of level packs and shows the packs as columns of buttons, one column for each
 * group that has packs. The packs come from the list held by the editor application, which must be
 * filled before the view is built, as the columns are made once. Pressing a button switches the
 * panel and then sends the id of the pack.
 */
#include "game/editor/browser/LevelPackGroupsView.h"

#include <algorithm>

#include "game/editor/browser/Veil.h"
#include "game/editor/server/EditorApplication.h"
#include "game/editor/widgets/EditorButtons.h"
#include "game/kit/device/DeviceInfo.h"

namespace game {

namespace {

struct Shortening {
    std::string_view mark;  // anywhere in the name
    // Must not exceed the length of the mark: a name that holds the mark is then long enough for
    // the subtraction in getShortName.
    size_t cut;             // from its end
    std::string_view ending = "";
};
// The first match wins, so longer marks stand before those they contain; "LP" in front would catch
// them all. "SpringDecorLP_1" loses 9 characters and becomes "Spring_1", and "SpringLevels_LP"
// loses 8 and becomes "SpringL".
constexpr Shortening SHORTENINGS[] = {{"Levels_LP", 8},       {"Treasures_LP", 12}, {"TreasuresLP", 11},
                                      {"DecorLP_1", 9, "_1"}, {"DecorLP", 7},       {"LP", 2}};

constexpr int GROUPS = 4;
constexpr double GROUPS_LEFT = 20, GROUPS_TOP = 120;

}  // namespace

std::string getShortName(std::string_view name) {
    constexpr size_t COUNTRY = 3;
    // Keeps the last three characters: "TravelEvent_ABC" becomes "TrE.ABC". It is tested before
    // the table, whose marks might also occur in such a name.
    if (name.find("TravelEvent_") != name.npos) return join("TrE.", name.substr(name.size() - COUNTRY));
    for (const auto& [mark, cut, ending] : SHORTENINGS)
        if (name.find(mark) != name.npos) return join(name.substr(0, name.size() - cut), ending);
    return std::string(name);
}

std::string getShortLevelPackName(int levelPackId) {
    const auto& packs = editorApp()->levelPacksData;
    const auto shown = std::ranges::find(packs, levelPackId, &LevelPackData::levelPackId);
    // An id that isn't in the list, as when no packs were loaded, gets a fixed text.
    return shown == packs.end() ? "undefinedLP" : getShortName(shown->name);
}

void LevelPackGroupsView::build() {
    const Point place{GROUPS_LEFT, GROUPS_TOP};
    createContent(nullptr, place);
    addChild(makeVeil(place, on<&LevelPackGroupsView::hidePanel>(this)));
    for (int group = 0; group < GROUPS; ++group) {
        std::vector<LevelPackData> packs;
        std::ranges::copy_if(editorApp()->levelPacksData, std::back_inserter(packs),
                             [group](const LevelPackData& pack) { return pack.groupId == group; });
        // A group without packs gets no column, but its place stays free. Packs with a group
        // outside 0 to 3 aren't shown.
        if (!packs.empty()) addColumn(group, packs);
    }
    hidePanel();
}

void LevelPackGroupsView::addColumn(int group, const std::vector<LevelPackData>& packs) {
    constexpr double WIDTH = 264, HEIGHT = 72, BORDER = 8, PHONE_SCALE = 1.3;
    Group* column = addChild(make<Group>());
    // The place follows from the group number: on a stage 1080 wide the columns start at 0, 260,
    // 520 and 780 within the view.
    column->setX(group * (DeviceInfo::stageWidth() - 2 * GROUPS_LEFT) / GROUPS);
    column->setScale(DeviceInfo::isPhoneLong() ? PHONE_SCALE : 1);
    column->addChild(make<BorderedSquare>(
        Point{WIDTH + 2 * BORDER, BORDER + (HEIGHT + BORDER) * static_cast<double>(packs.size())},
        BorderedSquareLook{.alpha = 0.9, .isTouchable = true}));
    double y = BORDER;
    for (const LevelPackData& pack : packs) {
        // The id is copied, because the packs passed in live only while the view is being built.
        const auto choose = [this, id = pack.levelPackId] {
            switchPanel();
            onChangeLevelPackEvent.dispatch(id);
        };
        column->addChild(make<EditorBorderedButton>(Point{BORDER, y}, getShortName(pack.name),
                                                    on(this, choose), BorderedButtonLook{WIDTH, HEIGHT, 40}));
        y += HEIGHT + BORDER;
    }
}

}  // namespace game
