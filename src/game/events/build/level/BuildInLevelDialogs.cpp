#include "game/events/build/level/BuildInLevelDialogs.h"

#include <cmath>

#include "game/app/GameMode.h"
#include "game/calendar/LossBadge.h"
#include "game/events/build/BuildEventManager.h"
#include "game/events/build/dialogs/BuildLook.h"
#include "game/events/build/level/BuildLevelLook.h"
#include "game/events/build/level/BuildLevels.h"
#include "game/events/build/names/ui.h"
#include "game/events/build/progress/BuildEventPurse.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/views/ImageUtil.h"

namespace game {

namespace {

using namespace buildUi;

/// "+15" and the currency, on the bubble under the hero. What was bought to multiply it comes a moment later.
class EarnedCurrency : public QuickView {
public:
    EarnedCurrency(int earned, int multiplier) : _earned(earned), _multiplier(multiplier) {}

private:
    static constexpr double BEFORE_TAG = 1, COUNT_TIME = 0.5;

    void build() override {
        QuickView::build();
        _atlasDefault = buildLevelLook().atlas();
        _libraryDefault = buildLevelLook().library();
        ImageUtil::scaleImage(drawGraphics(decoration_tile_element), 110);
        align()->setPosition(84, 0);
        const uint32_t color = theBuildEvent()->content().settings.completeDialogCounterColor;
        _count = addChild(makeTextAround({-60, 0}, "", 86, {.color = color, .maxWidth = 180}));
        show(_earned / _multiplier);
        if (_multiplier > 1) after(BEFORE_TAG, on<&EarnedCurrency::multiply>(this));
    }

    void multiply() {
        drawAni(multiplier_effect_tag_a_x3, ONCE)->setPosition(140, -110);
        after(buildLook().untilMultiplied, [this] {
            constexpr double STEP = 1 / 30.0;
            constexpr int STEPS = static_cast<int>(COUNT_TIME / STEP);
            every(
                STEP, [this] { show(std::lround(_earned / _multiplier + more() * ++_step / STEPS)); }, STEPS);
        });
    }
    double more() const { return _earned - _earned / _multiplier; }
    void show(long count) { _count->setText(join("+", count)); }

    int _earned, _multiplier, _step = 0;
    Ref<SmartTextField> _count;
};

}  // namespace

void BuildInLevelDialogs::decorate(LevelDialogEvents::Occasion occasion, int, View* dialog, Node*) {
    if (occasion != LevelDialogEvents::WON || !GameMode::isUpgradeEvent()) return;
    const BuildEventManager* build = BuildEventManager::getInstance();
    dialog->addChild(make<EarnedCurrency>(buildPurse()->arriving(), build->eventData().multiplier()))
        ->setPosition({768, 1312});
}

Ref<View> BuildInLevelDialogs::createLossBadge() {
    const int found = GameMode::isUpgradeEvent() ? BuildLevels::currencyGrabbed() : 0;
    if (found == 0) return nullptr;
    return make<LossBadge>(ImageUtil::createNewImage(buildLevelLook().atlas(), decoration_tile_element),
                           found);
}

bool BuildInLevelDialogs::waitsOnMap() const {
    return GameMode::isNormal() && BuildEventManager::getInstance()->canShowWelcomeDialog();
}

}  // namespace game
