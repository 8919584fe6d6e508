#pragma once
#include <map>
#include <vector>

#include "game/board/Chance.h"
#include "game/board/Engine.h"
#include "game/names/Sounds.h"

namespace game {

/// A sound that many may ask for at once: it plays one of its variants, and then keeps silent for so many
/// steps of its engine.
class SingleSound {
public:
    /// Without an engine it is never heard.
    SingleSound(const Engine* engine, std::vector<SoundClass> sounds, int soundFrameLength)
        : _engine(engine), _sounds(std::move(sounds)), _soundFrameLength(soundFrameLength) {}

    void playSound();
    void fadeOut(size_t index) const;

private:
    Ref<const Engine> _engine;
    std::vector<SoundClass> _sounds;
    int _soundFrameLength, _lastSilentStep = -1;
    Chance _chance;
};

/// All that is heard of a board, which is nothing without the show:
///     loc()->sounds->matchSound.playSound();      loc()->sounds->play(SwapS);
class BoardSounds : public Object {
    const Engine* _engine;
    std::map<std::string_view, int> _lastSteps;  // in which each was played

public:
    /// Without an engine it is silent.
    explicit BoardSounds(const Engine* engine) : _engine(engine) {}

    /// Not twice at once: ten locks that break together would be ten times as loud, and take all voices.
    void play(SoundClass sound, std::optional<double> volume = {});

    SingleSound bomb1Sound{_engine, {BombS}, 20};
    SingleSound bomb2Sound{_engine, {CrossBombS}, 40};
    SingleSound wallBreakingSound{_engine, {WallBreakingS}, 10};
    SingleSound giftOpenSound{_engine, {GiftOpenS}, 12};
    SingleSound presentSound{_engine, {PresentS}, 8};
    SingleSound snowMachineSound{_engine, {SnowMachineS}, 20};
    SingleSound snowClearSound{_engine, {SnowClearS}, 20};
    SingleSound matchSound{_engine, {Match1S, Match2S, Match3S, Match4S, Match5S}, 12};
    SingleSound chocolateSound{_engine, {SwampAppearS}, 12};
    SingleSound chocolateClearSound{_engine, {Match_Choko_Snd}, 12};
    SingleSound bubbleSound{_engine, {BubbleS}, 12};
    SingleSound bubbleCreatingSound{_engine, {Match_Bubbles_Snd}, 12};
    SingleSound tileOnPlaceSound{
        _engine, {TileOnPlace1S, TileOnPlace2S, TileOnPlace3S, TileOnPlace4S, TileOnPlace5S}, 10};
};

}  // namespace game
