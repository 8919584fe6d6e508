#pragma once
#include "core/Value.h"
#include "game/app/Framework.h"

/// What the running level tells of itself when it is won or lost.
namespace game {

/// Among the steps of a new player that the server is told of.
constexpr int FIRST_LEVEL_ENDED_STEP = 7;

struct GoalExecution {
    int kind = 0, collected = 0, goal = 0;

    bool operator==(const GoalExecution&) const = default;
};

/// The excessive ones are obstacles, counted by their hits.
std::vector<GoalExecution> getGoalsExecution(bool withExcessiveTasks, bool isLost = false);
int getTileGrabbedCount(int tileColor);
/// How near the level has come to its goals, in percent.
int calculateFUUUFactor();

/// Whether its win counts as new: not when a level of the campaign is played again.
bool isLevelNew();
int getLevelModeWithoutLevelUp();
int getLevelMode();
/// The same as the logs have it, which tell a level of the race apart.
int getLoggedLevelMode();
/// How many boosters of the streak it began with.
int getStartLevelMode();
/// Starts since it was last won, this one too.
int getLoseCount();

/// What the server's records of a win and of a loss have in common.
Value attemptRecord(int stars, const std::vector<GoalExecution>& goals);
/// Some fields of a record, for analytics.
Value fieldsOf(const Value& record, std::initializer_list<std::string_view> names);

}  // namespace game
