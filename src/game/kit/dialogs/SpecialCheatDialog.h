#pragma once
#include <functional>

#include "game/kit/dialogs/FrondelDialog.h"

namespace game {

/// The base of the developers' dialogs: a title, and columns of buttons. A tap beside it closes it.
///     void createButtons() override {
///         createSimpleCheatButton("+5 moves", [] { loc()->moves->add(5); });
///         addNewColumn();
///         createDialogButton("Boosters", [] { return make<TimeBoostersCheatDialog>(); });
///     }
class SpecialCheatDialog : public FrondelDialog {
protected:
    static constexpr uint32_t COLOR_OFF = 0xFF5555, COLOR_ON = 0x00FF00, COLOR_DIALOG = 0xDDFFEE;

    explicit SpecialCheatDialog(std::string_view title) : _cheatTitle(title) {}

    DialogLook look() const override;
    virtual void createButtons() = 0;
    virtual double getButtonWidth() const { return 400; }

    /// In the next row. `act` may take the button.
    template <typename Act>
    LargeButton* createSimpleCheatButton(std::string_view text, Act act, uint32_t color = WHITE) {
        return placeButton(text, tied<ButtonBase*>(std::move(act)), color);
    }
    /// Closes this dialog first: what `act` shows lies below it, or elsewhere.
    template <typename Act>
    LargeButton* createClosingButton(std::string_view text, Act act) {
        return createSimpleCheatButton(text, [this, act = std::move(act)] {
            onClose();
            act();
        });
    }
    /// Closes this dialog, and opens another when it has gone.
    LargeButton* createDialogButton(std::string_view text, std::function<Ref<Dialog>()> create,
                                    uint32_t color = COLOR_DIALOG);
    /// The left end of the next row's middle line, for what isn't a button.
    Point takeRow();
    void addSeparator() { takeRow(); }
    void addNewColumn() { _row = 0, ++_column; }

private:
    void fill() final;
    LargeButton* placeButton(std::string_view text, const Callback<ButtonBase*>& act, uint32_t color);

    std::string _cheatTitle;
    int _row = 0, _column = 0;
};

}  // namespace game
