#pragma once
#include <optional>

#include "game/app/saves/SavedSlice.h"

namespace game {

/// A count of diamonds that was sent to the server, and what of the device's own is in it.
struct SentDiamonds {
    int count = 0;
    int entries = 0;  // of the journal, from the oldest

    static constexpr auto fields = record<&SentDiamonds::count, &SentDiamonds::entries>();
};

/// Brings the wallet in line with the player's record: the server's count, and on top of it the journal of
/// what the server hasn't confirmed. No change is lost and none counts twice, whichever answer goes missing.
/// For that, a record is only read when the write before has ended: see PlayerSync.
class DiamondsReconciler : public SavedSlice<DiamondsReconciler> {
public:
    /// More than anybody can come by: a record that says more is damaged.
    static constexpr int MOST_DIAMONDS = 10'000'000;

    DiamondsReconciler() : SavedSlice({field<&DiamondsReconciler::_sentDiamonds>()}) {}
    static DiamondsReconciler* getInstance() { return singleton<DiamondsReconciler>(); }

    /// Sets the wallet by a record that has just been read. Gives the count to write back, if there is news.
    std::optional<int> reconcile(const Value& player);
    /// This count leaves for the server, and has all of the journal in it.
    void noteSent(int count);
    /// That count has arrived there.
    void confirm();
    /// The server's count includes so many of the journal's entries, from the oldest.
    void settle(size_t entries);
    /// What was sent says nothing any more: it was for another record, or of another journal.
    void forget() { _sentDiamonds.reset(); }

private:
    int countOnTopOf(int base) const;
    int countByOlderRule(const Value& player) const;

    std::optional<SentDiamonds> _sentDiamonds;  // saved, for the program may end before the answer
};

}  // namespace game
