#pragma once
#include "game/kit/dialogs/SpecialCheatDialog.h"

namespace game {

/// For developers: tickets, times, and what the wheel will stop on.
class FortuneCheatDialog : public SpecialCheatDialog {
public:
    FortuneCheatDialog() : SpecialCheatDialog("Fortune wheel") {}

private:
    void createButtons() override;
    void createChoice();
    void createTimes();
    void showCounts();

    Ref<SmartTextField> _counts;
};

}  // namespace game
