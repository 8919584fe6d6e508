#include "game/play/boosters/BonusIcon.h"

#include "game/app/Application.h"
#include "game/board/GameLocation.h"
#include "game/kit/buttons/glossy/ButtonBase.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/ui.h"
#include "game/play/names/ui.h"

namespace game {

/// The disc and the booster on it.
class BonusButton : public ButtonBase {
public:
    BonusButton(const BoosterKind& kind, TouchFunction onTouched)
        : ButtonBase(0, 0, std::move(onTouched)), _kind(kind) {}

    void setAnimated(bool isAnimated) {
        _picture->setVisible(!isAnimated);
        if (!isAnimated) _movie = free(_movie);
        if (!isAnimated || _movie) return;
        _movie =
            backSprite->addChild(ImageUtil::createLoopPlayMovie(_kind.animation, app()->uiLib, {140, 140}));
        globalClock()->add(_movie);
    }

protected:
    void createBack() override {
        ButtonBase::createBack();
        backSprite->addChild(
            tint(ImageUtil::createStaticMovie(ui::btn_boosters_bg, app()->uiLib, {.touchable = true})));
        _picture = backSprite->addChild(tint(ImageUtil::createNewImage(atlas(), _kind.picture, {140, 140})));
        _picture->alignPivot();
    }

    /// It gives way only when a tap could do something.
    void onTouch() override {
        if (loc() && loc()->isWaitingForPlayer()) ButtonBase::onTouch();
    }

private:
    const BoosterKind& _kind;
    Ref<Image> _picture;
    Ref<Movie> _movie;
};

void BonusIcon::build() {
    QuickView::build();
    if (!_isAvailable) {
        drawGraphics(ui::btn_boosters_bg_locked)->setAlpha(0.7);
        align();
        return;
    }
    _button = addChild(make<BonusButton>(kind, on(this, [this] { touched.dispatch(); })));
    _button->setName("booster" + std::to_string(kind.number));
    _badge = addChild(make<Group>());
    _badge->setPosition(80, -96);
}

void BonusIcon::setAnimated(bool isAnimated) {
    if (_button) _button->setAnimated(isAnimated);
}

void BonusIcon::showCount(std::optional<int> count) {
    if (!_badge) return;
    _badge->removeChildren(Then::DISPOSE);
    if (count) *count > 0 ? drawCount(*count) : drawPlus();
}

void BonusIcon::drawCount(int count) {
    constexpr double END = 32, TOP = -38;
    Node* number = makeTextAround({0, -2}, std::to_string(count), count > 99 ? 52 : 62,
                                  {.maxWidth = 110, .shadow = TextShadow{.y = 4}});
    const double half = std::max(8.0, std::ceil(number->width() / 2) - 14);
    _badge->addChild(ImageUtil::createSquare(uiAtlas(), ui::counter_bg_e2, {-half, TOP, 2 * half, 76}));
    for (const double side : {1, -1})
        _badge->addChild(
            ImageUtil::createNewImage(uiAtlas(), ui::counter_bg_e1, {-side * (half + END), TOP, side}));
    _badge->addChild(number);
}

void BonusIcon::drawPlus() {
    for (const auto& [name, size] : {std::pair{ui::btn_green_bg, 90}, {ui::icon_plus, 56}}) {
        Image* part = _badge->addChild(ImageUtil::createNewImage(uiAtlas(), name));
        part->alignPivot();
        ImageUtil::scaleImage(part, size);
    }
}

}  // namespace game
