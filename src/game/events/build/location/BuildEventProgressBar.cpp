#include "game/events/build/location/BuildEventProgressBar.h"

#include "game/events/build/BuildEventArt.h"
#include "game/events/build/BuildEventManager.h"
#include "game/events/build/location/ProgressHeroAnimations.h"
#include "game/events/build/names/location.h"
#include "game/events/build/names/ui.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/device/IBanner.h"
#include "game/kit/tools/MathUtils.h"
#include "game/kit/views/ImageUtil.h"
#include "game/kit/views/motion/AnimatedSprite.h"

namespace game {

namespace {

constexpr double BAR_ABOVE_FOOT = 180;
constexpr double LAMP = 62, GIFT_Y = 30, HERO_WIDTH = 330;

/// The first, one in the middle, or the last: a bar of one lamp is all end.
MovieName partOf(int index, int total, const MovieName (&parts)[3]) {
    return parts[index == total - 1 ? 2 : index == 0 ? 0 : 1];
}

BuildUpgrades upgrades() { return theBuildEvent()->upgrades(); }

}  // namespace

void BuildEventProgressBar::build() {
    QuickView::build();
    setPosition({DeviceInfo::stageWidth() / 2, bannerTop() - BAR_ABOVE_FOOT});
    _shines = addChild(make<Group>());
    Group* lamps = createLamps();
    _shines->setX(lamps->x());
    PrizeBarLook look{.body = lamps, .fill = [this](double value) { light(value); }};
    _bar = addChild(make<PrizeBar>(std::move(look), createPrizes()));
    _bar->show(upgrades().count());
    shine();
}

Group* BuildEventProgressBar::createLamps() {
    constexpr MovieName PARTS[]{buildUi::progress_bar_el1_mc1, buildUi::progress_bar_el1_mc2,
                                buildUi::progress_bar_el1_mc3};
    const int total = theBuildEvent()->content().totalUpgrades();
    Group* lamps = make<Group>();
    for (int i = 0; i < total; ++i)
        _lamps.emplace_back(lamps->addChild(
            ImageUtil::createPsevStaticMovie(partOf(i, total, PARTS), buildUIAnimLib(), {.x = i * LAMP})));
    lamps->setX(-total * LAMP / 2);
    return lamps;
}

std::vector<Prize> BuildEventProgressBar::createPrizes() {
    const BuildContent& content = theBuildEvent()->content();
    std::vector<Prize> prizes;
    for (const BuildEventGiftData& gift : content.presents.gifts) {
        if (gift.progress <= upgrades().count()) continue;
        Prize prize{.value = static_cast<double>(gift.progress), .gifts = gift.safeGiftsData()};
        if (&gift == &content.presents.gifts.back()) {
            _hero = make<ProgressHeroAnimations>();
            const double scale = content.presents.characterScale;
            _hero->setPosition(content.presents.characterOffset + Point{scale * HERO_WIDTH / 2, 0});
            _hero->content()->setScale(scale);
            prize.view = _hero->content();
            prize.onTapped = on<&ProgressHeroAnimations::onTapped>(_hero.get());
        } else {
            Group* icon = make<AnimatedSprite>();
            icon->addChild(
                ImageUtil::createLoopPlayMovie(buildUi::prog_bar_new_gift_c1_idel, buildUIAnimLib()));
            icon->setPosition((gift.progress - content.totalUpgrades() / 2.0) * LAMP, GIFT_Y);
            prize.view = icon;
            prize.onReached = on(icon, [icon] { free(icon); });
        }
        prizes.push_back(std::move(prize));
    }
    return prizes;
}

/// The next lamp shows that it is its turn.
void BuildEventProgressBar::light(double value) {
    for (int i = 0; i < static_cast<int>(_lamps.size()); ++i) {
        const double part = std::clamp(value - i, 0.0, 1.0);
        const int last = _lamps[i]->numFrames() - 1;
        const bool isNext = i > 0 && value >= i;
        _lamps[i]->goTo(std::max(isNext || part > 0 ? 1 : 0, static_cast<int>(part * last)))->stop();
    }
}

void BuildEventProgressBar::shine() {
    using namespace buildLocation;
    constexpr MovieName PARTS[]{progress_bar_shine1_mc1, progress_bar_shine1_mc2, progress_bar_shine1_mc3};
    const auto play = [this](MovieName name, double x) {
        globalClock()->add(_shines->addChild(
            ImageUtil::createOnePlayMovie(name, buildLocationAnimLib(), {.x = x, .vanishes = true})));
    };
    const int total = static_cast<int>(_lamps.size());
    play(progress_bar_shine1_mc4, total * LAMP / 2);
    for (int i = 0; i < total; ++i) play(partOf(i, total, PARTS), i * LAMP);
}

void BuildEventProgressBar::update(Callback<> done) {
    constexpr double BOUNCE = 0.35, REST = 0.3;
    _bar->run(upgrades().count());
    shine();
    if (upgrades().areAllDone())
        _hero->flyOff();
    else
        _hero->react();
    tween(_bar->content(), BOUNCE).to(SCALE, 1.05).repeat(2, true);
    after(2 * BOUNCE + REST, std::move(done));
}

}  // namespace game
