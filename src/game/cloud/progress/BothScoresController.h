#pragma once
#include "game/cloud/player/PlayerSync.h"
#include "game/cloud/progress/OldPlayerProgressController.h"
#include "game/cloud/progress/PlayerProgressController.h"

namespace game {

/// Reads the player's stars and scores, raises those of the device, and writes back if the device knew
/// better. Nothing that it has read outlives a merge, so nothing comes back after a reset. Its queue is its
/// own: no purchase waits for thousands of levels.
class BothScoresController : public Object {
public:
    void getProgress() { _queue->run(on<&BothScoresController::read>(this)); }
    PlayerProgressController* current() const { return _current; }

    EventSender<> starsUpdatedEvent{this};

private:
    using Stored = IPlayerProgress::Stored;

    void read();
    static void onUnread();
    void addLegacy(const Stored& stored);
    void merge(const Stored& stored, bool isUploadNeeded);
    static void leaveLegacyBehind();

    Ref<PlayerSync> _queue = make<PlayerSync>();
    Ref<PlayerProgressController> _current = make<PlayerProgressController>();
    Ref<OldPlayerProgressController> _legacy = make<OldPlayerProgressController>();
};

}  // namespace game
