#pragma once
#include <string>
#include <vector>

#include "core/Value.h"
#include "teskFramework/Framework.h"

namespace game {

/// The player's saved state. A plain field is a member; one whose change has effects has a getter and a
/// setter. Call `write` after a change that has to survive. So far it lives as long as the game runs.
class AppData : public Object {
public:
    /// Whether the game has never been played on this device. Asked before `initialize`.
    bool isNew() const { return true; }
    void initialize() {}
    void write() {}
    /// Tries again what a full or broken device refused.
    void onDeactivate() {}

    int savedSessionsCount = 0, offlineSessionsCount = 0;
    double offlineSessionsLengthMs = 0;
    int adsCount = 0;
    int levelNum = 1;
    int diamondCount = 30;
    bool wasAnyPurchase = false, wasFBConnected = false, wasLeaderboardExclamationUsed = false;
    bool availableToLogSteps = false, isAdCheatsActive = false;
    std::vector<Value> localErrorsVector;

    int bomb1Count() const { return _bomb1Count; }
    int bomb2Count() const { return _bomb2Count; }
    int bomb3Count() const { return _bomb3Count; }
    int mittenCount() const { return _mittenCount; }
    int maxDoneLevel() const { return _maxDoneLevel; }
    const std::string& playerId() const { return _playerId; }
    bool sndMuted() const { return _sndMuted; }
    bool musMuted() const { return _musMuted; }

    void setBomb1Count(int count) { _bomb1Count = count; }
    void setBomb2Count(int count) { _bomb2Count = count; }
    void setBomb3Count(int count) { _bomb3Count = count; }
    void setMittenCount(int count) { _mittenCount = count; }
    void setMaxDoneLevel(int level) { _maxDoneLevel = level; }
    void setPlayerId(std::string_view id) { _playerId = id; }
    void setSndMuted(bool isMuted) { _sndMuted = isMuted; }
    void setMusMuted(bool isMuted) { _musMuted = isMuted; }

private:
    int _bomb1Count = 2, _bomb2Count = 2, _bomb3Count = 2, _mittenCount = 2;
    int _maxDoneLevel = 0;
    std::string _playerId;
    bool _sndMuted = false, _musMuted = false;
};

}  // namespace game
