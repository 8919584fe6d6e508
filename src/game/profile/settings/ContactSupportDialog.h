#pragma once
#include "game/kit/dialogs/FrondelDialog.h"

namespace game {

/// The way to the people behind the game: each of four topics begins a mail.
class ContactSupportDialog : public FrondelDialog {
public:
    static constexpr std::string_view LOCATION_SETTINGS = "S", LOCATION_RATE_US = "R";

    /// Where it was opened, which they will want to know.
    explicit ContactSupportDialog(std::string_view location) : _location(location) {}

protected:
    DialogLook look() const override;
    void prepare(Callback<> draw) override { after(0.2, draw); }
    void fill() override;

private:
    void addTopic(double y, TextKey label, const std::string& prompt);
    Value playerFacts() const;

    std::string _location;
};

}  // namespace game
