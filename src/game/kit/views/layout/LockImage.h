#pragma once
#include "core/Hold.h"
#include "game/app/Framework.h"

namespace game {

/// Catches all touches of the screen, unseen, below nothing but the curtain: around animations that nobody
/// should disturb.
class LockImage {
public:
    LockImage() = delete;

    static void add() { addFrom(); }
    /// Without an atlas its picture is the interface's.
    static void addFrom(const Atlas* atlas = nullptr);
    /// Nothing happens as long as somebody holds it.
    static void remove();
    /// Whoever holds it.
    static void removeByForce();

    /// There until all who hold it let go.
    [[nodiscard]] static Hold hold();
    /// The same for who keeps no hold. However often one has locked, to unlock once is enough.
    static void lockWith(const Object* locker);
    static void unlockWith(const Object* locker);
};

}  // namespace game
