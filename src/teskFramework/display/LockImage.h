#pragma once
#include "core/Hold.h"
#include "teskFramework/Framework.h"

namespace game {

/// Catches all touches of the screen, unseen, below nothing but the curtain: around animations that nobody should
/// disturb.
class LockImage {
public:
    LockImage() = delete;

    static void add();
    /// Nothing happens as long as somebody holds it.
    static void remove();
    /// Whoever holds it.
    static void removeByForce();

    /// There until all who hold it let go.
    [[nodiscard]] static Hold hold();
};

}  // namespace game
