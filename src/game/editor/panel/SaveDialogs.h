#pragma once
#include "game/board/LevelData.h"
#include "game/editor/widgets/EditorCheckBox.h"
#include "game/editor/widgets/EditorDialogs.h"

namespace game {

/// What stands between "play" or "save" and the deed.

/// What is wrong with the level.
class NoGoalsDialog : public EditorBaseDialog {
public:
    explicit NoGoalsDialog(std::vector<std::string> messages) : _messages(std::move(messages)) {}

protected:
    DialogLook look() const override;
    void fill() override;
    void tweenDialog() override { onDialogShowEnd(); }
    void tweenPanelOut() override { onRemove(); }

private:
    std::vector<std::string> _messages;
};

/// For which test group of players the level is.
class SaveAsDialog : public EditorBaseDialog {
public:
    explicit SaveAsDialog(LevelData& level) : _level(level) {}

    EventSender<> saveTouchedEvent{this};

protected:
    DialogLook look() const override;
    void fill() override;

private:
    LevelData& _level;
};

/// Guests don't change what the team shares: they save a copy of their own, with every tap another one.
class GuestSaveAsDialog : public EditorBaseDialog {
protected:
    DialogLook look() const override;
    void fill() override;
};

}  // namespace game
