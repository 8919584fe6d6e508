#pragma once
#include <map>
#include <string>

#include "core/Value.h"
#include "game/app/Framework.h"

namespace game {

/// Not built yet: which variants of the game's experiments the player sees.
class ABTestManager : public Object {
public:
    /// Which experiments there are.
    void setDataFromConfig(const Value&) {}

    std::map<std::string, int, std::less<>> groups;  // the player's, by experiment
    /// From 0; -1 when the player takes no part in it.
    int getGroupForTest(std::string_view name) const {
        const auto group = groups.find(name);
        return group == groups.end() ? -1 : group->second;
    }
};

}  // namespace game
