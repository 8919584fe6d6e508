#include "game/events/expedition/dialogs/TalkingSquirrel.h"

#include "game/app/Application.h"
#include "game/kit/sound/SoundManager.h"

namespace game {

void TalkingSquirrel::build() {
    QuickView::build();
    Movie* movie = drawAni(_name, LOOP, {.library = _library});
    playSound(_voice);
    listen(movie->labelPassed, [this](Object*, const std::string& label) {
        if (label == LAST_FRAME) playSound(_voice);
    });
}

void TalkingSquirrel::destroy() {
    if (!isDisposed()) app()->snd->stopSound(_voice);
    QuickView::destroy();
}

}  // namespace game
