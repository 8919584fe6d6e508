#pragma once
#include "game/kit/dialogs/SpecialCheatDialog.h"

namespace game {

/// For the store's reviewer: the offers that he would otherwise have to wait for. Every player of the version
/// under review can open it, so it takes nothing from anybody.
class ReviewIAPsCheatDialog : public SpecialCheatDialog {
public:
    ReviewIAPsCheatDialog() : SpecialCheatDialog("Special offers") {}

private:
    void createButtons() override;
    double getButtonWidth() const override { return 945; }  // nearly as wide as the frame
};

}  // namespace game
