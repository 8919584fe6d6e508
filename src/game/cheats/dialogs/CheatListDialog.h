#pragma once
#include "game/cheats/menu/CheatRows.h"
#include "game/kit/dialogs/SpecialCheatDialog.h"

namespace game {

/// A developers' dialog that is no more than its buttons. They show the state that was found when it opened.
class CheatListDialog : public SpecialCheatDialog {
public:
    CheatListDialog(std::string_view title, std::vector<CheatColumn> columns)
        : SpecialCheatDialog(title), _columns(std::move(columns)) {}

protected:
    void createButtons() override;
    double getButtonWidth() const override { return _columns.size() > 2 ? 320 : 400; }
    void addRow(const CheatRow& row);

private:
    std::vector<CheatColumn> _columns;
};

}  // namespace game
