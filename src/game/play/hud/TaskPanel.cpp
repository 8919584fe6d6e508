#include "game/play/hud/TaskPanel.h"

#include "game/analytics/AppsFlyerLogger.h"
#include "game/app/AppData.h"
#include "game/board/GameLocation.h"
#include "game/calendar/LevelLook.h"
#include "game/cloud/logs/CloudLog.h"
#include "game/kit/device/DeviceInfo.h"

namespace game {

void TaskPanel::build() {
    HudView::build();
    const double step = (DeviceInfo::isPhone() ? 214 : 184) + levelLook().panels.goalGap;
    // The game's own levels have at most four goals. More of them share the same room.
    const double scale = 4.0 / std::max(4.0, static_cast<double>(loc()->goals->all().size()));
    for (const Goal& goal : loc()->goals->all()) {
        TaskCell* cell = addChild(own(make<TaskCell>(goal)));
        cell->setPosition({270 + scale * step * static_cast<double>(_taskCells.size()), 0});
        cell->content()->setScale(scale);
        _taskCells.emplace_back(cell);
    }
    place();
    listen(loc()->goals->taskUpdated, on<&TaskPanel::onTaskUpdated>(this));
    listen(loc()->goals->taskComplete, on<&TaskPanel::logTaskComplete>(this));
}

/// Under the star bar; in the middle where there is none.
void TaskPanel::place() {
    const double safeZone = DeviceInfo::safeZoneTop();
    if (levelLook().panels.hasScore) return setPosition({0, safeZone + 48});
    const Rectangle row = content()->bounds(content());
    setPosition(
        {DeviceInfo::stageWidth() / 2 + 40 - row.x - row.width / 2, safeZone > 0 ? safeZone + 40 : -8});
}

std::optional<Point> TaskPanel::getElementTaskPosByColor(int colorNum) const {
    const Goal* goal = loc()->goals->find(colorNum);
    if (!goal) return {};
    return _taskCells[goal - loc()->goals->all().data()]->getFlyEndPoint();
}

void TaskPanel::onTaskUpdated(Object*, int index) {
    TaskCell* cell = _taskCells[index];
    const bool wasCompleted = cell->isCompleted();
    cell->show(loc()->goals->all()[index]);
    if (cell->isCompleted() && !wasCompleted) logFirstSteps();
}

void TaskPanel::logTaskComplete(Object*, int index) {
    AppsFlyerLogger::logOnLowLevelEvent("task_completed",
                                        Value::record({{"task_type", loc()->goals->all()[index].colorNum}}));
}

/// The two goals of the first level are steps 5 and 6 of a new player's way.
void TaskPanel::logFirstSteps() {
    const auto done = static_cast<int>(std::ranges::count_if(_taskCells, &TaskCell::isCompleted));
    if (GameMode::campaignLevel() == 1 && done <= 2) CloudLog::logInitStep(4 + done);
}

}  // namespace game
