#include "game/events/build/level/CardEventHint.h"

#include "game/app/Application.h"
#include "game/board/GameLocation.h"
#include "game/board/LevelLayers.h"
#include "game/events/build/level/BuildLevelLook.h"
#include "game/events/build/names/Cards.h"
#include "game/events/build/names/Sounds.h"
#include "game/kit/device/IBanner.h"
#include "game/kit/sound/SoundManager.h"
#include "game/play/LevelScreen.h"
#include "game/play/boosters/BoosterBar.h"
#include "game/play/boosters/BoosterUse.h"

namespace game {

void CardEventHint::build() {
    QuickView::build();
    _libraryDefault = buildLevelLook().library();
    if (!_libraryDefault) return destroy();
    drawAni(buildCards::ui_tip_elixir_Mc, ONCE, {.onEnd = on<&CardEventHint::destroy>(this)});
    own(LevelScreen::current()->boosters()->use()->lock.hold());
    Group* layer = loc()->layers->gameMenu;
    layer->addChild(content());
    // Its cut end lies beyond the edge of the screen.
    content()->setPosition(layer->globalToLocal({-26, bannerTop()}));
    playSound(buildSounds::SantaLoopS);
}

void CardEventHint::destroy() {
    if (!isDisposed()) app()->snd->stopSound(buildSounds::SantaLoopS);
    QuickView::destroy();
}

}  // namespace game
