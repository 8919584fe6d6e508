#include "game/events/streak/views/StreakCheckPoint.h"

#include "game/events/streak/StreakEventManager.h"
#include "game/events/streak/names/musicBox.h"
#include "game/kit/sound/SoundManager.h"
#include "game/names/Sounds.h"

namespace game {

namespace {

struct CheckPointArt {
    StaticMovieName locked, passed;
    MovieName active, revealing, locking;
};

constexpr CheckPointArt CHECK_POINT_ART[] = {
    {musicBox::big_bomb_locked1, musicBox::big_bomb_bg1, musicBox::reward_check_point_icon1_loop,
     musicBox::reward_event_icon1_animation, musicBox::reward_event_icon1_disable_animation},
    {musicBox::big_bomb_locked2, musicBox::big_bomb_bg2, musicBox::reward_check_point_icon2_loop,
     musicBox::reward_event_icon2_animation, musicBox::reward_event_icon2_disable_animation},
    {musicBox::big_bomb_locked3, musicBox::big_bomb_bg3, musicBox::reward_check_point_icon3_loop,
     musicBox::reward_event_icon3_animation, musicBox::reward_event_icon3_disable_animation},
};

}  // namespace

int StreakCheckPoint::victories() const { return StreakEventManager::CHECK_POINTS[_index]; }

bool StreakCheckPoint::isPassedAt(int count) const {
    return StreakEventManager::boostersByVictories(count).size() > _index + 1;
}

void StreakCheckPoint::clear() {
    for (Node* node : std::exchange(_shown, {})) free(node);
}

void StreakCheckPoint::show(int count) {
    const CheckPointArt& art = CHECK_POINT_ART[_index];
    clear();
    _isLocked = count < victories();
    if (_isLocked || isPassedAt(count))
        _shown = {drawGraphics(_isLocked ? art.locked : art.passed)};
    else
        _shown = {drawAni(art.active, LOOP)};
}

void StreakCheckPoint::reveal(int count) {
    const CheckPointArt& art = CHECK_POINT_ART[_index];
    clear();
    _isLocked = false;
    _shown = {drawGraphics(art.passed), drawAni(art.active, LOOP)};
    const auto settle = [this, count, shine = _shown.back()] {
        if (isPassedAt(count))
            tween(shine, 0.8).to(ALPHA, 0).ease("easeOut").onComplete(tied([this, count] { show(count); }));
    };
    drawAni(art.revealing, ONCE, {.vanishes = true, .onEnd = tied<Object*>(settle)});
    playSound(StreakAppearingS);
}

void StreakCheckPoint::lock() {
    const CheckPointArt& art = CHECK_POINT_ART[_index];
    clear();
    _isLocked = true;
    _shown = {drawGraphics(art.passed),
              drawAni(art.locking, ONCE, {.onEnd = tied<Object*>([this] { show(0); })})};
}

}  // namespace game
