#pragma once
#include "game/kit/dialogs/FrondelDialog.h"

namespace game {

/// The base of the editor's dialogs: a plain dark square, with white texts. Its size is that of the look's
/// frame.
class EditorBaseDialog : public FrondelDialog {
protected:
    void createFrame() override;
    SmartTextField* addHeading(std::string_view text);
};

/// Tells or asks something:     showDialog<EditorConfirmDialog>(this, "Are You Shure ?", on<&…::copy>(this),
/// true);
class EditorConfirmDialog : public EditorBaseDialog {
public:
    /// "Ok" closes it after the act; with an act for "Cancel" that is left to the act for "Ok".
    explicit EditorConfirmDialog(std::string_view text, Callback<> okCallback = {},
                                 bool withCancelButton = false, Callback<> cancelCallback = {})
        : _text(text),
          _okCallback(std::move(okCallback)),
          _hasCancel(withCancelButton),
          _cancelCallback(std::move(cancelCallback)) {}

protected:
    DialogLook look() const override;
    void fill() override;

private:
    void onOk();
    void onCancel();
    void addAnswer(std::string_view text, double x, Callback<> act);

    std::string _text;
    Callback<> _okCallback;
    bool _hasCancel;
    Callback<> _cancelCallback;
};

}  // namespace game
