#pragma once
#include "game/board/Cell.h"
#include "game/kit/views/Controller.h"
#include "game/wallet/BoosterKind.h"

namespace game {

/// The booster in the player's hand, and what it costs: it is taken, then put back or used on a piece. Only a
/// use that the board accepts is paid for.
class BoosterUse : public Controller {
public:
    /// Nothing can be taken while anybody holds it.
    Lock lock;
    bool canTake() const;

    /// Those that the player owns, and a lesson's free one.
    int usable(const BoosterKind& kind) const { return kind.owned() + (&kind == _free); }
    /// It is used before the player's own.
    void lend(const BoosterKind& kind) { setFree(&kind); }
    void withdraw();

    const BoosterKind* taken() const { return _taken; }
    void take(const BoosterKind& kind);
    void putBack();

    EventSender<> changed{this};  // a count, or what is in the hand
    EventSender<> takenEvent{this}, usedEvent{this};

protected:
    void build() override;

private:
    void setFree(const BoosterKind* kind);
    void useOn(Cell cell);
    void pay(const BoosterKind& kind);

    const BoosterKind *_taken = nullptr, *_free = nullptr;
};

}  // namespace game
