/*
 * Turns columns of rows into a dialog's buttons, choosing from a row's own data what it becomes: a
 * gap, a button that acts, a door to another dialog, or nothing.
 */
#include "game/cheats/dialogs/CheatListDialog.h"

#include "game/app/Application.h"
#include "game/cheats/CheatDialogs.h"

namespace game {

void CheatListDialog::createButtons() {
    for (const CheatColumn& column : _columns) {
        // Comparing addresses finds the first column, which needs no break before it. This works
        // because the loop variable is a reference.
        if (&column != &_columns.front()) addNewColumn();
        for (const CheatRow& row : column) addRow(row);
    }
}

void CheatListDialog::addRow(const CheatRow& row) {
    if (row.label.empty()) return addSeparator();
    // The row is captured by value, so the button does not lean on the list it came from. An act
    // that answers false keeps the dialog open even when the row says CLOSES.
    const auto press = [this, row] {
        if (row.act() && row.after == CheatRow::CLOSES) onClose();
    };
    const auto open = [this, label = row.label] {
        showDialog(app(), createCheatDialog(label));
        onClose();
    };
    // An act of its own wins over a dialog of the same name. A label with neither leaves no
    // button.
    if (row.act)
        createSimpleCheatButton(row.label, press, row.color);
    else if (hasCheatDialog(row.label))
        createSimpleCheatButton(row.label, open, row.color);
}

}  // namespace game
