#pragma once
#include "game/kit/dialogs/FrondelDialog.h"
#include "game/kit/texts/SmartTextField.h"

namespace game {

struct PrivacyPolicyLocalizationData;

/// Tells a new player what agreeing means, with the terms and the privacy policy as links.
class PrivacyPolicyDialog : public FrondelDialog {
public:
    EventSender<> termsOfServiceClicked{this}, privacyPolicyClicked{this}, agreeClicked{this};

protected:
    DialogLook look() const override;
    void fill() override;
    /// It is gone at once and without a sound: the player wants to play.
    void tweenPanelOut() override { onRemove(); }
    void playPopupCloseSound() override {}

private:
    void createMessage(const PrivacyPolicyLocalizationData& texts);
    SmartTextField* createLine(std::string_view text, int row, uint32_t color);
    void createLink(std::string_view text, int row, EventSender<>& clicked);

    double _rowHeight = 0, _letterSize = 0;
};

}  // namespace game
