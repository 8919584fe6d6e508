#include "game/board/turn/ShuffleView.h"

#include "game/board/BoardSounds.h"
#include "game/board/GameLocation.h"
#include "game/board/LevelLayers.h"
#include "game/board/names/ui.h"
#include "game/kit/device/DeviceAdapt.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/ui.h"

namespace game {

namespace {

constexpr double BANNER_BELOW = 174, OUT_OF_SIGHT = -400;

}  // namespace

void ShuffleView::build() {
    BoardElement::build();
    const double width = DeviceInfo::stageWidth(), height = DeviceInfo::stageHeight();
    createContent(layers()->shuffling);
    _backdrop = addChild(ImageUtil::createSquare(uiAtlas(), ui::blackBack,
                                                 {.width = width, .height = height, .touchable = true}));
    _backdrop->setAlpha(0);
    tween(_backdrop, SHOW_TIME / 3).to(ALPHA, 1);

    _banner = addChild(createBanner());
    _banner->setPosition(width / 2, OUT_OF_SIGHT + BANNER_BELOW);
    _bunting = addChild(createBunting());
    _bunting->setY(OUT_OF_SIGHT);
    const double line = 0.4 * height, unit = DeviceAdapt::adaptY(1, static_cast<int>(height));
    dropIn(_bunting, {line, line - 34 * unit, line - 28 * unit});
    dropIn(_banner, {line + 194, line + 122, line + 146});
    loc()->sounds->play(ReplaceFiguresS);
}

/// Two arcs of six pennants, from edge to edge.
Group* ShuffleView::createBunting() {
    constexpr uint32_t COLORS[] = {0x7ED957, 0xFF8FC0, 0x8FD8FF};
    constexpr double STEP = 128, HALF_ARC = 3 * STEP, SAG = 64;
    Group* bunting = make<Group>();
    for (int i = 0; i < 12; ++i) {
        const double x = (i + 0.5) * STEP, along = std::fmod(x, 2 * HALF_ARC) / HALF_ARC - 1;
        Image* pennant = bunting->addChild(ImageUtil::createNewImage(
            uiAtlas(), ui::complete_part, {.x = x, .y = -SAG * along * along - SAG, .color = COLORS[i % 3]}));
        pennant->setPivot(72, 12);
        pennant->setRotation(std::atan(-2 * SAG * along / HALF_ARC));
    }
    return bunting;
}

Group* ShuffleView::createBanner() {
    constexpr double WIDTH = 814, HEIGHT = 134, CAP = 136;
    Group* banner = make<Group>();
    banner->addChild(ImageUtil::createSquare(uiAtlas(), ui::complete_part_3,
                                             {.x = -WIDTH / 2, .width = WIDTH, .height = HEIGHT}));
    for (const double side : {-1, 1})
        banner->addChild(ImageUtil::createNewImage(uiAtlas(), ui::complete_part_2,
                                                   {.x = side * (WIDTH / 2 + CAP - 2), .scaleX = -side}));
    banner->addChild(
        makeTextAround({0, 64}, getText("shuffling"), 86,
                       {.maxWidth = WIDTH, .shadow = TextShadow{.color = 0x1B3A7A, .alpha = 1, .y = 8}}));
    return banner;
}

/// It falls too far, rebounds, and settles.
void ShuffleView::dropIn(Node* part, std::array<double, 3> stops) {
    constexpr double LEG = SHOW_TIME / 3, STRETCHES[] = {1.11, 0.89, 1};
    for (int leg = 0; leg < 3; ++leg)
        tween(part, LEG)
            .delay(leg * LEG)
            .to(Y, stops[leg])
            .to(SCALE_Y, STRETCHES[leg])
            .ease(leg == 0 ? "easeOutQuad" : "easeInOut");
}

void ShuffleView::hide() {
    const double bottom = DeviceInfo::stageHeight() - OUT_OF_SIGHT / 2;
    tween(_backdrop, HIDE_TIME).to(ALPHA, 0);
    tween(_bunting, HIDE_TIME / 2).to(Y, bottom).ease("easeInBack");
    tween(_banner, HIDE_TIME / 2).to(Y, bottom + BANNER_BELOW).ease("easeInBack");
}

}  // namespace game
