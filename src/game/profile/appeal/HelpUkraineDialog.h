#pragma once
#include "game/kit/dialogs/FrondelDialog.h"

namespace game {

/// Tells why help is needed, and how to give it.
class HelpUkraineDialog : public FrondelDialog {
public:
    EventSender<> helpClicked{this};

private:
    DialogLook look() const override;
    void fill() override;
    void addParagraph(TextKey key, double y, double height, uint32_t color);
    void addLastLine();
};

}  // namespace game
