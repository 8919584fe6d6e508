#pragma once
#include "game/kit/dialogs/SpecialCheatDialog.h"

namespace game {

class OnlineTimeManager;

/// Moves the clock of all timed events and offers, and tells what it shows.
class TimeCheatDialog : public SpecialCheatDialog {
public:
    TimeCheatDialog() : SpecialCheatDialog("Time Cheats") {}

private:
    void createButtons() override;
    void addShift(std::string_view unit, int count, void (OnlineTimeManager::*shift)(int));
    void createServerSwitch();
    SmartTextField* addTextLine(const std::string& text);
};

}  // namespace game
