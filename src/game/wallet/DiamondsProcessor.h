#pragma once
#include "core/Hold.h"
#include "game/app/Framework.h"

namespace game {

/// The one way in which diamonds come and go.
class DiamondsProcessor : public Object {
public:
    static DiamondsProcessor* getInstance() { return singleton<DiamondsProcessor>(); }

    void addDiamonds(int value);

    /// Asks the server for the count, while the screen waits, and takes the price if there is enough.
    /// `onPaid` gives the goods: they reach the disk in one save with the price, and if its owner is gone by
    /// then, nothing is taken. One of the two answers, perhaps before this returns: `onRefused` to whoever is
    /// too poor. While another payment runs, nothing happens, nobody answers, and this gives false.
    bool spend(int price, Callback<> onPaid, Callback<> onRefused);

private:
    void settle(int price, const Callback<>& onPaid, const Callback<>& onRefused);

    bool _isSpending = false;
    Hold _backKey;
};

}  // namespace game
