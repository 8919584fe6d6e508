#pragma once
// Not all of it is called yet: the rest waits for a phone, where one can sign in.
#include <vector>

#include "core/Value.h"
#include "game/kit/views/Controller.h"

namespace game {

class PlayerIdentity;
class PlayerSync;

/// Binds this device to a player on the server, and keeps the two in step. All that it is asked for waits in
/// one queue. Nothing is shown, and what fails is made up for by the next sync. It is silent until the
/// privacy policy is accepted, and once the account is due to be deleted.
class CloudManager : public Controller {
public:
    CloudManager();
    ~CloudManager() override;

    /// A day of play is noted, perhaps a session is counted, and then `syncPlayerData`.
    void sync(bool shouldLogUserSession = false);
    /// Sends what is new here and takes what is new there. A device without a player finds or makes one.
    void syncPlayerData();
    void syncGameProgress() { syncPlayerData(); }
    void initCloud() { syncPlayerData(); }
    /// Only the wallet. It answers once, in the foreground, when the count is the server's or can't be had;
    /// that may be before this returns.
    virtual void syncDiamonds(const Callback<bool /*isSynced*/>& done = {});
    bool isCloudCreated() const;

    /// After every social login: {fbId, fbActive}.
    void fbConnected(const Value& fbData);
    /// While the account's id is still saved.
    void disconnectFb();
    void switchPlayers(const std::string& newPlayerId, const std::string& oldPlayerId,
                       bool needRemove = true);
    /// For a device that has no player yet.
    void adoptPlayer(const std::string& playerId);
    /// The device goes on as a new player with all that it has. His record has these fields besides.
    void replacePlayer(const Value& extraFields, Callback<> created);

    /// The server couldn't be asked who plays, or what he has. On a new phone he sees an empty map until
    /// then.
    void syncAgainSoon();

    /// Brings the device and a record that has just been read together, within a job of the queue.
    void merge(const Value& player);
    /// For whoever must have the player's record to himself.
    PlayerSync* queue() const { return _queue; }
    /// Sends one of the signals as soon as the game is in the foreground.
    void announce(EventSender<>& signal);

    EventSender<> newPlayerCreatedEvent{this}, switchPlayerEvent{this};
    EventSender<> onUserIDsGathered{this};         // the player or the device is known to the server
    EventSender<> maxDoneLevelUpdatedEvent{this};  // the server's was taken
    EventSender<bool> paidChanged{this};           // whether he who plays now has ever paid
    EventSender<> onDiamondsSyncedEvent{this}, onDiamondsSyncFailedEvent{this};

protected:
    void build() override;

private:
    static bool mayConnect();
    template <typename Job>
    void enqueue(Job job);

    void runSync();
    void sendWithCountry(const Value& update);
    void send(const Value& update);
    /// The player's record has all this now.
    void onRecorded(const Value& update);

    void runDiamondsSync();
    void answerForDiamonds(bool isSynced);

    Ref<PlayerSync> _queue;
    Ref<PlayerIdentity> _identity;
    std::vector<Callback<bool>> _diamondsAskers;
    Weak<DelayedCall> _nextTry;
    double _untilNextTry = 5;  // seconds
};

}  // namespace game
