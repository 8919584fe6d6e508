#include "game/events/seasonPass/dialogs/PassDialog.h"

#include "game/events/seasonPass/season/SeasonPassGlobalTimer.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/views/ImageUtil.h"

namespace game {

DialogLook PassDialog::dressed(DialogLook look) const {
    look.titleEdge = _pass.titleEdge;
    look.titleSize = 104;
    if (!look.frame.movie.empty()) look.heroHeight = std::max(look.heroHeight, 400.0);
    look.library = art();
    look.atlas = atlas();
    return look;
}

void PassDialog::closeWithSeason() {
    listen(theSeasonPass()->seasonClosed, [this] { forceClose(); });
}

void PassDialog::addCountdown(Point middle, const CountdownLook& look) {
    auto* countdown = SeasonPassGlobalTimer::getInstance();
    SmartTextField* time =
        addChild(makeTextAround(middle, theSeasonPass()->end() ? countdown->timerString() : "----", look.size,
                                {.color = look.color, .maxWidth = look.maxWidth}));
    listen(countdown->timerUpdated, [time](Object*, const std::string& text) { time->setText(text); });
}

TouchButton* PassDialog::addPassButton(const PassButton& look, Point middle, Callback<> act) {
    TouchButton* button = addChild(makePassButton(art(), look, std::move(act)));
    button->setPosition(middle);
    return button;
}

Movie* PassDialog::addMovie(MovieName name, Point place, double scale) {
    Movie* movie = drawAni(name, LOOP);
    movie->setPosition(place);
    movie->setScale(scale);
    return movie;
}

void PassDialog::addLanterns(MovieName name) {
    if (!_pass.hasLanterns) return;
    for (const double x : {-20.0, frame().width + 20}) addMovie(name, {x, 250});
}

void PassStage::adaptDialogSize() { panel()->setPosition(DeviceInfo::stageWidth() / 2, 0); }

}  // namespace game
