#include "game/events/common/TalkingHero.h"

#include "game/app/Application.h"
#include "game/kit/sound/SoundManager.h"

namespace game {

void TalkingHero::build() {
    QuickView::build();
    Movie* movie = drawAni(_name, LOOP, {.library = _library});
    if (_voice.name.empty()) return;
    playSound(_voice);
    listen(movie->labelPassed, [this](Object*, const std::string& label) {
        if (label == LAST_FRAME) playSound(_voice);
    });
}

void TalkingHero::destroy() {
    if (!isDisposed() && !_voice.name.empty()) app()->snd->stopSound(_voice);
    QuickView::destroy();
}

}  // namespace game
