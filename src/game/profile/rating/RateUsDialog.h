#pragma once
#include "game/kit/dialogs/FrondelDialog.h"

namespace game {

/// The deer asks how the game pleases, and there are three faces to answer with.
class RateUsDialog : public FrondelDialog {
    DialogLook look() const override;
    void fill() override;
    void addAnswer(std::string_view name, double x, StaticMovieName face, void (*answer)());
};

/// After the sad face: is sorry, and offers support.
class RateUsLowRateDialog : public FrondelDialog {
    DialogLook look() const override;
    void fill() override;
    void openSupport();
};

/// After all other answers.
class RateUsThanksDialog : public FrondelDialog {
    DialogLook look() const override;
    void fill() override;
};

}  // namespace game
