#include "game/map/hud/StarsCounter.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/Config.h"
#include "game/cloud/CloudManager.h"
#include "game/cloud/PlayerLevelsProgressManager.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/ui.h"

namespace game {

void StarsCounter::build() {
    QuickView::build();
    drawGraphics(ui::ui_counter_bg);
    select(addChild(ImageUtil::createTwoVertImages(uiAtlas(), ui::star_inner1)));
    sizeRatio(0.68);
    align()->setPosition(36, 58);
    addChild(ImageUtil::createNewImage(uiAtlas(), ui::star_blick, {.x = 0, .y = 14}));
    addChild(ImageUtil::createNewImage(uiAtlas(), ui::star_blick,
                                       {.x = 62, .y = 78, .scaleX = 0.6, .scaleY = 0.6}));
    _text = addChild(makeTextAround({296, 60}, "", 74, {.maxWidth = 330}));
    showCount();
    listen(app()->cloudManager->maxDoneLevelUpdatedEvent, on<&StarsCounter::showCount>(this));
    listen(app()->playerProgressManager->starsUpdatedEvent, on<&StarsCounter::showCount>(this));
}

void StarsCounter::showCount() {
    constexpr int MOST = 3 * Config::LEVEL_COUNT;
    _text->setText(join(appData()->getTotalStarCount(), "/", MOST));
}

}  // namespace game
