#pragma once
#include <deque>

#include "game/app/Framework.h"

namespace game {

/// The queue in front of one of the player's records: one job at a time reads, writes and hears the answer,
/// so that no read overtakes a write. A job lasts as long as it waits for a `reply`:
///     db->findPlayer(id, queue->reply<Lookup<Value>>([](const Lookup<Value>& player) { … }));
class PlayerSync : public Object {
public:
    /// At once if nothing runs. A method that is waiting already isn't added again.
    void run(Callback<> job);
    bool isIdle() const { return _awaited == 0; }

    /// For a request of the running job, which has to call it exactly once. If the device has another player
    /// by then, the answer is dropped.
    template <typename... Arguments, typename Call>
    Callback<Arguments...> reply(Call call) {
        ++_awaited;
        return on(this, [this, player = playerId(),
                         heard = Callback<Arguments...>(on(this, call))](const Arguments&... arguments) {
            if (player == playerId()) guarded([&] { heard(arguments...); });
            arrive();
        });
    }

    EventSender<> jobEnded{this};

private:
    static std::string playerId();
    void runNext();
    void arrive();

    std::deque<Callback<>> _waiting;
    int _awaited = 0;
};

}  // namespace game
