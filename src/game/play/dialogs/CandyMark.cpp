/*
 * Brings in the candy 0.7 seconds after the view is built and lays a touch area over it. A touch
 * makes the candy wobble and opens a tip, which takes itself away again.
 */
#include "game/play/dialogs/CandyMark.h"

#include "game/kit/buttons/ButtonUtil.h"
#include "game/kit/texts/Style.h"
#include "game/names/Sounds.h"
#include "game/names/ui.h"
#include "game/play/dialogs/names/ui.h"

namespace game {

namespace {

constexpr double TOUCH_SIZE = 200, TIP_TIME = 5;
constexpr int WOBBLE_FRAME = 5;

}  // namespace

void CandyMark::build() {
    QuickView::build();
    after(0.7, on<&CandyMark::appear>(this));
}

void CandyMark::appear() {
    _candy = drawAni(ui::CandyGoCounterAdd, ONCE);
    TouchButton* area =
        addChild(ButtonUtil::createButton(ui::blackBack, {}, {}, on<&CandyMark::onTouched>(this)));
    area->setName("candyMark");
    area->setSize(TOUCH_SIZE, TOUCH_SIZE);
    // Unseen, but still there to be touched; it is larger than a finger needs to hit exactly.
    area->setAlpha(0);
}

void CandyMark::onTouched() {
    playSound(ClickS);
    // While the tip is there, another touch only clicks, so there are never two tips.
    if (_tip) return;
    _candy->goTo(WOBBLE_FRAME)->playOnce();
    showTip();
}

void CandyMark::showTip() {
    _tip = addChild(make<Group>());
    _tip->addChild(createGraphics(ui::candyTip));
    _tip->addChild(makeTextAround({216, 88}, getText("collectibles_tip3"), 48,
                                  {.color = Style::COLOR_BROWN, .box = {390, 120}}));
    _tip->alignPivot(Align::END, Align::CENTER);
    _tip->setPosition(-84, 0);  // over the stars to win: the goals below stay in sight
    _tip->setScale(0.5);
    _tip->setAlpha(0);
    tween(_tip, 0.3).to(SCALE, 1).to(ALPHA, 1).ease("easeOutBack");
    // Both tweens are set up at once, and the delay counts from the tip's appearance: it is gone
    // after 5 + 0.3 seconds. Clearing _tip lets onTouched() open the next one.
    tween(_tip, 0.3).to(SCALE, 0.5).to(ALPHA, 0).delay(TIP_TIME).ease("easeInBack").onComplete(tied([this] {
        _tip = free(_tip);
    }));
}

}  // namespace game
