#include "game/events/expedition/house/ExpeditionBar.h"

#include "game/events/expedition/ExpeditionManager.h"
#include "game/events/expedition/house/HouseArt.h"
#include "game/events/expedition/names/location.h"
#include "game/events/expedition/run/ExpeditionLog.h"
#include "game/events/expedition/run/ExpeditionPrizes.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/views/ImageUtil.h"

namespace game {

namespace {

constexpr double ALL = 100;  // percent

/// Two ends, and a middle that is stretched between them.
struct Band {
    PictureName end, middle;
    Point inset;
};
constexpr Band TRACK{expedition::progress_bar_el1, expedition::progress_bar_el2, {0, 0}},
    FILLING{expedition::progress_bar_el3, expedition::progress_bar_el4, {22, 20}},
    GLOSS{expedition::progress_bar_el5, expedition::progress_bar_el6, {30, 22}};

class DrawnBand {
public:
    DrawnBand(Group* bar, const Band& band, double barWidth)
        : _group(bar->addChild(make<Group>())), _width(barWidth - 2 * band.inset.x) {
        _group->setPosition(band.inset);
        const auto add = [&](PictureName name) {
            return _group->addChild(ImageUtil::createNewImage(houseAtlas(), name));
        };
        _endWidth = add(band.end)->width();
        _middle = add(band.middle);
        _middle->setX(_endWidth);
        _end = add(band.end);
        _end->setScaleX(-_end->scaleX());
        fill(1);
    }
    void fill(double part) const {
        const double middle = part * (_width - 2 * _endWidth);
        _group->setVisible(part > 0);
        _middle->setWidth(middle);
        _end->setX(middle + 2 * _endWidth);
    }

private:
    Ref<Group> _group;
    double _width, _endWidth = 0;
    Ref<Node> _middle, _end;
};

}  // namespace

void ExpeditionBar::build() {
    constexpr double FROM_END = 54, Y = 64;
    QuickView::build();
    std::vector<Prize> prizes;
    if (theExpedition()->run().isAcornOwed() || !theExpedition()->run().grid().isClear()) {
        _acorn = createAcorn();
        _acorn->setPosition(_width - FROM_END, Y);
        prizes.push_back({.value = ALL,
                          .gifts = expeditionPrizes::inAcorn(),
                          .view = _acorn,
                          .onTapped = always([] { ExpeditionLog::logAcornTapped(); })});
    }
    _bar = addChild(make<PrizeBar>(createBar(), std::move(prizes)));
    _bar->show(theExpedition()->run().percent());
}

PrizeBarLook ExpeditionBar::createBar() {
    constexpr double NUMBER_Y = 68;
    const Ref body = make<Group>();
    DrawnBand(body, TRACK, _width);
    const DrawnBand filling(body, FILLING, _width);
    DrawnBand(body, GLOSS, _width);
    return {.body = body,
            .fill = [=](double percent) { filling.fill(percent / ALL); },
            .number = [](double percent) { return join(static_cast<int>(percent), "%"); },
            .numberPlace = {_width / 2, NUMBER_Y}};
}

/// Who doesn't have the squirrel yet sees that it is in there.
Group* ExpeditionBar::createAcorn() {
    constexpr double SIZE = 0.34, ON_PHONES = 1.3;
    constexpr Point HINT{72, 36};
    Group* acorn = make<Group>();
    const auto add = [acorn](MovieName name) {
        Movie* movie = acorn->addChild(ImageUtil::createLoopPlayMovie(name, houseLibrary()));
        globalClock()->add(movie);
        return movie;
    };
    add(expedition::present_idle)->setScale(DeviceInfo::isPhone() ? SIZE * ON_PHONES : SIZE);
    const auto gifts = expeditionPrizes::inAcorn();
    if (std::ranges::find(gifts, "avatar", &GiftData::bonusName) != gifts.end())
        add(expedition::ex_small_icon_frame_mc1)->setPosition(HINT);
    return acorn;
}

void ExpeditionBar::follow() { _bar->run(theExpedition()->run().percent(), 0.5); }

Point ExpeditionBar::takeAcorn() {
    if (!_acorn) return content()->localToGlobal({});
    const Point place = _acorn->localToGlobal({});
    _acorn = free(_acorn);
    return place;
}

}  // namespace game
