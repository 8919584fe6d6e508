#pragma once
#include <string_view>

namespace game {

/// An effect that comes with the game: its name is that of its file. See Sounds.h.
struct SoundClass {
    constexpr SoundClass() = default;
    /// Explicit, so that tools/content/missing finds every name.
    explicit consteval SoundClass(const char* text) : name(text) {}

    std::string_view name;

    bool operator==(const SoundClass&) const = default;
};

/// Plays it once, unless the player has muted the sounds. `app()->snd` can do more.
void playSound(SoundClass sound);

/// A piece of music that comes with the game.
struct MusicClass {
    explicit consteval MusicClass(const char* text) : name(text) {}

    std::string_view name;

    bool operator==(const MusicClass&) const = default;
};

}  // namespace game
