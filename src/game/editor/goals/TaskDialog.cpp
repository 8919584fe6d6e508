/*
 * Builds the whole dialog over a dark shade: two rows of cells, the stars with their check box,
 * and the spawner panels. The parts edit the level directly, so there is nothing to confirm or
 * undo on closing. Changed goals are passed on to the stars panel, whose counts depend on them.
 */
#include "game/editor/goals/TaskDialog.h"

#include "game/board/TileKind.h"
#include "game/editor/goals/SpawnerPanel.h"
#include "game/editor/widgets/EditorCheckBox.h"
#include "game/kit/buttons/TouchAreas.h"
#include "game/kit/device/DeviceInfo.h"

namespace game {

namespace {

constexpr Point SIZE{1180, 1560};
constexpr double MARGIN = 40, SLIDE_TIME = 0.1;

}  // namespace

void TaskDialog::build() {
    createContent();
    const Point stage{DeviceInfo::stageWidth(), DeviceInfo::stageHeight()};
    Quad* shade = addChild(make<Quad>(stage.x, stage.y, 0x000000));
    shade->setAlpha(0.7);
    TouchButton* outside = addChild(makeScreenButton(on<&TaskDialog::hide>(this)));
    outside->setName("outside");

    _panel = addChild(make<Group>());
    _panel->addChild(make<Quad>(SIZE.x, SIZE.y, EditorColors::GROUND));
    // Takes the taps on the panel itself, so that they don't reach the screen button behind it and
    // close the dialog.
    _panel->addChild(makeTouchArea({0, 0, SIZE.x, SIZE.y}));
    addCells({TileBaseHat, TileBaseBell, TileBaseTree, TileBaseSnowflake, TileBaseBall, TileBaseCookie,
              TileBaseBow, TileBaseCone, TileChocolate, TileBomb1, TileBomb2, TileBomb3, TileMinion},
             MARGIN);
    addCells({TileCup, TileFirstCookiesId, TileApplePie, TileGarlandHead, TileBackSnowTask, TileLockIceTask,
              TileIceWall3},
             220);
    addStars(590);
    addSpawners(900);

    // Starts fully above the stage and slides to the middle: on a stage 2000 high, from -1560 to
    // 220.
    _panel->setPosition((stage.x - SIZE.x) / 2, -SIZE.y);
    tween(_panel, SLIDE_TIME).to(Y, (stage.y - SIZE.y) / 2);
}

void TaskDialog::hide() {
    // The slide in may still be running, and two tweens would pull Y in opposite directions.
    globalClock()->removeTweens(_panel);
    tween(_panel, SLIDE_TIME).to(Y, -SIZE.y).onComplete(on<&TaskDialog::destroy>(this));
}

void TaskDialog::addCells(std::initializer_list<int> kinds, double y) {
    for (double x = MARGIN; const int kind : kinds) {
        ElementCell* cell = _cells.emplace_back(make<ElementCell>(_level, kind, Point{x, y}));
        _panel->addChild(cell->content());
        // _stars is made only after the cells, so no cell may dispatch this event while it is
        // being built.
        listen(cell->changeCountEvent, [this] { _stars->updateCounts(); });
        x += ElementCell::PITCH;
    }
}

void TaskDialog::addStars(double y) {
    _stars = make<StarsPanel>(_level, Point{MARGIN, y + 90});
    _panel->addChild(_stars->content());
    const EditorCheckBoxLook look{"Stars score", 40};
    auto* box = make<EditorCheckBox>(Point{MARGIN, y}, _level.starsScoreLevel, look).get();
    _panel->addChild(box->content());
    listen(box->changeEvent, [this, box] {
        // Scores and percents differ in scale, so switching overwrites the three values with the
        // defaults of the new mode; the flag has to be set first.
        _level.starsScoreLevel = box->state();
        _stars->setDefaultValues();
    });
}

void TaskDialog::addSpawners(double y) {
    const std::pair<std::string_view, SpawnerData*> spawners[] = {{"Santa", &_level.dropDown},
                                                                  {"Deer", &_level.dropDown2},
                                                                  {"bubbles", &_level.bubble},
                                                                  {"cookies", &_level.cookies}};
    for (double x = MARGIN; const auto& [title, spawner] : spawners) {
        const Ref<SpawnerPanel> panel = make<SpawnerPanel>(*spawner, title, Point{x, y});
        _panel->addChild(panel->content());
        x += SpawnerPanel::SIZE.x + 7;
    }
}

}  // namespace game
