#pragma once
#include <string>

namespace game {

/// Where the player is, as error reports tell it: "sc=LevelScreen", "max=12", … between tabs.
class ErrorDescription {
public:
    static std::string getErrorDescription();
};

}  // namespace game
