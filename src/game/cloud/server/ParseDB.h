#pragma once
// Not all of it is called yet: the rest waits for a phone, where one can sign in.
#include <deque>

#include "game/app/Framework.h"
#include "game/cloud/server/Lookup.h"
#include "game/cloud/server/Parse.h"
#include "platform/Future.h"
#include "platform/Reports.h"

namespace game {

/// What the game keeps on the server, by name: the player, the device, friendships, logs and reports.
/// Every `done` is called once. A reply that makes no sense counts as no answer.
class ParseDB : public Object {
public:
    using Found = Callback<Lookup<Value>>;
    /// An empty list is "none". All that it holds are records with an id.
    using FoundAll = Callback<Lookup<Value::List>>;

    // The player

    void findPlayer(std::string_view objectId, Found done);
    /// The new record comes back, with its id.
    static void postPlayer(const Value& playerData, Found done);
    /// Writes the fields to the player's record, and with them the sessions and the play time that the server
    /// hasn't heard of, unless the fields count the sessions themselves. Without a player it answers no, at
    /// once. Updates leave one after the other.
    void updatePlayer(Value fields = Value::record(), Callback<bool /*isUpdated*/> done = {});
    /// What the server has counted over all of the player's devices. The caller saves.
    static void takeTotals(const Value& player);
    /// The current player only when it's forced; otherwise nothing is sent, and nobody is told.
    static void removePlayer(std::string_view playerId, bool isForced = false, Parse::Success success = {},
                             Parse::Failure error = {});
    void removeAllDataFromParseClass(std::string_view className, std::string_view playerId,
                                     Parse::Success success, Parse::Failure error);
    void findPlayersByFbIds(const std::vector<std::string>& ids, FoundAll done);
    void findPlayersByAppleUIDs(const std::vector<std::string>& ids, FoundAll done);

    // Devices. The searches answer when the game is in front.

    /// The record of this device, from an earlier install. "None" also where the device has no id.
    void isDeviceIFAinDB(Found done);
    /// The devices of a social account.
    void getDeviceCountLinkedToFb(std::string_view fbId, FoundAll done);
    void getDeviceCountLinkedToAppleUserId(std::string_view userId, FoundAll done);
    void createNewDevice(Callback<bool /*isCreated*/> done = {});
    void updateDevice();
    void updateDeviceName();
    static void removeDevice(std::string_view deviceId);
    void registerInstallation() {}

    // Friends

    void getAllFriendships(FoundAll done);
    static void saveFriendships(const std::vector<std::string>& friendIds, Callback<bool> done);
    /// In batches of 50, all at once. The last one tells how it went.
    static void runBatchRequests(const Value::List& requests, Callback<bool> done = {});

    // Questions

    platform::Future<std::string> getCountryCode();
    /// Milliseconds since 1970.
    void getTimeStamp(Callback<Lookup<double>> done);

    // The collection and the race

    platform::Future<Value> getSets(int collectionType, int iteration);
    platform::Future<> saveCollectedSetItems(const Value::List& items);
    platform::Future<> savePlayerSets(const Value::List& playerSets, std::string_view parentObjectId);
    platform::Future<> cleanAllPlayerSetItems();
    void updateCompetition(Value data, Parse::Success success = {}, Parse::Failure error = {});
    void competitionFindPlayerProgress(const Value& data, Parse::Success success, Parse::Failure error);

    // Rows of the logs. What each one gets besides stands in a table (logs/ParseDB_rows.cpp).

    void saveVictoryData(Value data);
    void saveFailureData(Value data);
    void saveGameEconomyData(Value data);
    void createSimplePost(std::string_view className, Value data);
    void saveAdaptiveSystem(Value data);
    void saveIAPData(Value data, Parse::Success success = {}, Parse::Failure error = {});
    void saveSpecialOfferShown(Value data);
    void saveDecorationEventData(Value data);
    void savePotData(Value data, std::string_view className);
    void saveLevelUpData(Value data, Parse::Success success = {}, Parse::Failure error = {});
    void updateLevelUpData(const Value& data, std::string_view objectId);
    void saveFreeBonusData(Value data);
    void saveCollectiblesData(Value data);
    void saveFbConnectData(std::string_view location);
    void saveAdsRewardsData(Value data);

    // Reports and privacy (logs/ParseDB_reports.cpp)

    /// What went wrong, and where the player was.
    struct ErrorData {
        std::string message{}, description{}, name{}, stacktrace{};
        int id = platform::ErrorInfo::NO_ID;
    };
    static constexpr const char* NATIVE_CRASH = "NATIVE_CRASH";
    /// Sends an error, or the crash of an earlier run when that is the message. `onFail` is told the record.
    void saveErrorData(const ErrorData& error, Callback<> onSuccess = {}, Callback<Value> onFail = {});
    /// Tells the studio of something that the player needn't know. `method` says where.
    void saveWarning(std::string_view message, std::string_view method, Callback<> onSuccess = {},
                     Callback<Value> onFail = {});

    /// A fresh decision that can't be sent joins `consentDataRecordedOffline`; one from there stays there.
    enum class Consent { FRESH, KEPT_OFFLINE };
    /// Without the ids of player and device `error` comes at once.
    void createConsentRecord(Value consentData, Parse::Success success = {}, Parse::Failure error = {},
                             Consent origin = Consent::FRESH);
    void updateConsentRecord(std::string_view recordId, const Value& data, Parse::Success success = {},
                             Parse::Failure error = {});
    /// The row of a player who has deleted his account.
    void findDeletion(std::string_view playerId, Found done);
    static void saveAccountDeletionRequest(Value data, Parse::Success success, Parse::Failure error = {});
    static void updateAccountDeletionRequest(const Value& data, std::string_view objectId,
                                             Parse::Success success, Parse::Failure error = {});

private:
    struct Update {
        std::string playerId;
        Value fields;
        Callback<bool> done;
    };

    void sendUpdate();
    void endUpdate(bool isUpdated);

    std::deque<Update> _updates;  // the first is under way
};

}  // namespace game
