#pragma once
#include <set>

#include "game/app/Framework.h"
#include "game/cloud/player/PlayerSync.h"
#include "game/cloud/player/Purse.h"
#include "game/cloud/server/Lookup.h"

namespace game {

class CloudManager;

/// Which of the server's players this device is. Each act is a job of the queue, or a part of one. Only an
/// answered "there is none" makes a new player or links an account: after a failure the next sync asks again.
class PlayerIdentity : public Object {
public:
    PlayerIdentity(CloudManager* cloud, PlayerSync* queue) : _cloud(*cloud), _queue(queue) {}

    /// The player of an earlier install, or of the social account, or a new one.
    void findOrCreate();
    /// The server has no such player any more.
    void recoverFromLoss();
    /// The players that this device has left behind.
    void settleWithTheLeft();
    /// A device whose record never came to be gets it now; any other's is renewed once in a run.
    void refreshDevice();

    /// Goes over to the player who has this account, or gives it to the present one.
    void link(const Value& profile);
    /// Other devices of the account keep the player, and this one goes on with a new one.
    void unlink(const std::string& fbId);
    void switchTo(const std::string& newId, const std::string& oldId, bool mayBeGuest);

    static void adopt(const std::string& playerId);
    /// `created` is called when the device has become the new player.
    void create(const Value& record, Callback<> created);

private:
    /// Who has a social account, and how that was found out.
    struct AccountOwner {
        std::string playerId;
        size_t devices = 0, players = 0;
    };

    void onDeviceFound(const Value& device);
    void findByAccount();
    void createWithDevice(const Value& record);
    void createDevice();
    void findOwner(const std::string& fbId, const Callback<Lookup<AccountOwner>>& done);
    void onOwnerFound(const AccountOwner& owner);
    void linkOrBegin();
    void linkPresentPlayer();
    void beginAsNewPlayer(const Value& account);
    void post(const Value& record, const Callback<>& created);
    void partFrom(const std::string& playerId, Callback<Value> then);
    void settleWith(const Purse::Left& left);
    void makeAnew();
    void goOver(const std::string& newId, const std::string& oldId, bool isGuest);
    bool isUsable(const std::string& id) const { return !id.empty() && !_goneIds.contains(id); }

    CloudManager& _cloud;  // its owner
    Ref<PlayerSync> _queue;
    Value _profile;                  // of the social login in this run: {fbId, fbActive}
    std::set<std::string> _goneIds;  // of lost players, whom a search may still bring up
};

}  // namespace game
