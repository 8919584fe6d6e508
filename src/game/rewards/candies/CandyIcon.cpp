#include "game/rewards/candies/CandyIcon.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/kit/buttons/TouchButton.h"
#include "game/kit/buttons/press/TouchEffectFactory.h"
#include "game/kit/sound/SoundManager.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/Sounds.h"
#include "game/names/levelMap.h"
#include "game/rewards/candies/CollectiblesConfig.h"

namespace game {

namespace {

constexpr int FULL_BAR = CollectiblesConfig::PRICE_COUNT[2];

}  // namespace

int CandyIcon::progressFrame(int candies) {
    return std::max(0, std::min(candies, FULL_BAR) * 100 / FULL_BAR - 1);
}

void CandyIcon::build() {
    QuickView::build();
    _atlasDefault = levelMapAtlas();
    _libraryDefault = app()->levelMapAnimationLib;
    drawGraphics(levelMap::candy_jar);
    move(-1, -2);
    drawGraphics(levelMap::Counter_Bg_eMc);
    move(15, 177);
    _progress = addChild(
        ImageUtil::createPsevStaticMovie(levelMap::Counter_progressMc, _libraryDefault, {.x = 17, .y = 177}));
    drawGraphics(levelMap::Counter_boarder_lMc);
    move(10, 172);
    _text = addChild(makeText(
        "", 48, {.x = 110, .y = 202, .align = Align::CENTER, .maxWidth = 160, .vertical = Align::CENTER}));

    TouchButton* button = createContentButton(tied<TouchButton*>([this] {
        playSound(ClickS);
        clicked.dispatch();
    }));
    button->setName("candies");
    button->setTouchEffectProcessor(
        TouchEffectFactory::createGeneralTouchEffectProcessor(content())->setUseDefaultOrigin(false));
    listen(appData()->collectibleChanged, on<&CandyIcon::refresh>(this));
    refresh();
}

void CandyIcon::refresh() {
    _progress->goTo(progressFrame(appData()->collectibleCount()))->stop();
    _text->setText(join(appData()->collectibleCount(), "/", FULL_BAR));
}

}  // namespace game
