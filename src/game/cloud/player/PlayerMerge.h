#pragma once
#include "core/Value.h"
#include "game/app/Framework.h"

namespace game {

/// Brings the player's record and the saved state together, field by field: what is better there is taken,
/// and what is better here is gathered in one update. A field that makes no sense counts as missing.
class PlayerMerge {
public:
    /// Gives what is to be written back.
    static Value merge(const Value& player);
    /// Only what the server counts over all of the player's devices.
    static void takeTotals(const Value& player);
    /// For a record that has no country yet.
    static void addCountry(Value& update, const std::string& countryCode);

private:
    explicit PlayerMerge(const Value& player) : _player(player), _data(*appData()) {}

    void mergePaid();
    void mergeSegments();
    void mergeName();
    void mergeLevel();
    void mergeDays();
    void mergeVersionAndPlatforms();
    void mergePurse();
    void mergeEvents();
    void mergeAccounts();
    void mergeSessions();
    void mergeAvatars();

    bool isSet(std::string_view flag) const { return _player[flag] == Value(true); }
    const std::string& text(std::string_view field) const { return _player[field].textContent(); }

    const Value& _player;
    AppData& _data;
    Value _update = Value::record();
};

}  // namespace game
