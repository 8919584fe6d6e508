#include "game/profile/appeal/HelpUkraineIcon.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/cloud/logs/CloudLog.h"
#include "game/kit/buttons/TouchButton.h"
#include "game/kit/sound/SoundManager.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/views/motion/LiveContent.h"
#include "game/names/Sounds.h"
#include "game/profile/appeal/HelpUkraineDialogManager.h"
#include "game/profile/names/ui.h"

namespace game {

void HelpUkraineIcon::build() {
    QuickView::build();
    drawGraphics(ui::crosspromo_bg_c1);
    createContentButton(on<&HelpUkraineIcon::onTap>(this))->setName("appeal");
    updateIconTexts();
    listen(appData()->languageIsChangedEvent, on<&HelpUkraineIcon::updateIconTexts>(this));
    content()->setPivot(SIDE / 2, SIDE / 2);
    own(make<LiveContent>(content(), LiveContentScalesConfig{.max_scale = 1}));
}

void HelpUkraineIcon::updateIconTexts() {
    free(_texts);
    _texts = addChild(make<Group>());
    const auto add = [this](TextKey key, double y, double size, double width, uint32_t color) {
        TextLook look{.x = SIDE / 2, .y = y, .align = Align::CENTER, .color = color, .maxWidth = width};
        look.vertical = Align::CENTER;
        if (color == WHITE) look.shadow = TextShadow{.y = 3};
        _texts->addChild(makeText(getText(key), size, look));
    };
    add("icon_patriot_p1"_text, 54, 42, 186, WHITE);
    add("icon_patriot_p2"_text, 124, 48, 190, 0x0C3F92);
    add("dialog_patriot_btn"_text, 195, 40, 164, WHITE);
}

void HelpUkraineIcon::onTap() {
    playSound(ClickS);
    HelpUkraineDialogManager::getInstance()->openPage();
    CloudLog::logDialogsShowing("tap_crossPromo_patriot", "crossPromo_patriot");
}

}  // namespace game
