#pragma once
#include "game/kit/dialogs/AnimatedDialog.h"

namespace game {

/// A band of night sky across the screen, with the buttons of the settings. It draws what is saved, and tells
/// what was tapped.
class NewSettingsDialog : public AnimatedDialog {
public:
    EventSender<> languageClicked{this}, soundClicked{this}, musicClicked{this}, fbClicked{this};
    EventSender<> supportClicked{this}, privacyPolicyClicked{this}, accountDeletionClicked{this};

    void refreshButtons();
    void updateDialogTitle();

protected:
    DialogLook look() const override;
    void createFrame() override;
    Node* closeButtonContent() override;
    void fill() override;
    void tweenDialog() override;
    void tweenPanelOut() override { fadeOut(); }

private:
    struct LongButton;

    void closeAtTapsBesideButtons();
    void addSwitch(std::string_view name, double x, StaticMovieName face, EventSender<>& clicked);
    void addLongButton(const LongButton& kind, Point place, TextKey label, Callback<> onTap);
    Callback<> telling(EventSender<>& clicked);
    void onDeletionTapped();

    Ref<Group> _buttons;
};

}  // namespace game
