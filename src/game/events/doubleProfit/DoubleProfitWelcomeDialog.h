#pragma once
#include "game/events/common/EventDialog.h"

namespace game {

/// Tells of the double diamonds, and leads to the shop.
class DoubleProfitWelcomeDialog : public EventDialog {
public:
    enum Opening { BY_MAP, BY_PLAYER };
    explicit DoubleProfitWelcomeDialog(Opening opening);
    static ResourceLoadLibrary artSet();

private:
    DialogLook look() const override;
    void fill() override;
    void onRemove() override;
    void goOn();
    void log(std::string_view act) const;

    Opening _opening;
    bool _hasGoneOn = false;
};

}  // namespace game
