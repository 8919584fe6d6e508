#include "game/kit/dialogs/FrondelDialog.h"

#include "game/kit/texts/TextUtil.h"
#include "game/kit/views/ImageUtil.h"

namespace game {

void FrondelDialog::createFrondelDialog(StaticMovieName name) {
    _dialogName = name;
    createDialog();
}

void FrondelDialog::createDialog() {
    createPanel();
    if (!_dialogName.empty())
        _dialogBackMovie = _panel->addChild(ImageUtil::createStaticMovie(_dialogName, frondelLibrary()));
    updateDialogPositionAfterCreation();
}

void FrondelDialog::createTitle(std::string_view text, const DialogTitle& look) {
    _title = _panel->addChild(TextUtil::createTextWithShadow(text, look.fontSize.value_or(90),
                                                             {.x = dialogXCenterRaw(),
                                                              .y = look.y,
                                                              .align = Align::CENTER,
                                                              .color = look.isHardLevel ? 0xFFFF67 : WHITE,
                                                              .maxWidth = look.maxWidth,
                                                              .font = std::string(getFontName())},
                                                             {.alpha = 0.5, .y = 5}));
}

}  // namespace game
