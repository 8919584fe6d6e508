#pragma once
#include <array>

#include "game/kit/dialogs/FrondelDialog.h"

namespace game {

/// One of the three questions on the way to deleting an account.
struct DeletionQuestion {
    TextKey title;
    std::array<TextKey, 3> descriptions;
    TextKey actionButtonLabel;
    bool needClose = true;
};

inline constexpr DeletionQuestion DELETION_INFO{
    "account_deletion_title"_text,
    {"account_deletion_desc1"_text, "account_deletion_desc2"_text, "account_deletion_desc3"_text},
    "play_on_for"_text};
inline constexpr DeletionQuestion DELETION_REQUEST{
    "account_deletion_title"_text,
    {"account_deletion_desc4"_text, "account_deletion_desc5"_text, "account_deletion_desc6"_text},
    "account_deletion_btn_delete"_text};
inline constexpr DeletionQuestion DELETION_RESTART{
    "account_deletion_information_title"_text,
    {"account_deletion_information_desc1"_text, "account_deletion_information_desc2"_text,
     "account_deletion_information_desc3"_text},
    "account_deletion_btn_delete"_text,
    false};

/// Asks it. The red button goes on; the green one, and any other way out, keeps the account.
class AccountDeletionInfoDialog : public FrondelDialog {
public:
    explicit AccountDeletionInfoDialog(const DeletionQuestion& question) : _question(question) {}

    EventSender<> actionButtonClicked{this}, cancelButtonClicked{this};

private:
    DialogLook look() const override;
    void fill() override;
    void onAction();
    void onClose() override;

    DeletionQuestion _question;
};

/// The request is noted, and the game is about to close.
class AccountDeletionConfirmDialog : public FrondelDialog {
    DialogLook look() const override;
    void fill() override;
};

}  // namespace game
