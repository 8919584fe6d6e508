/*
 * Passes the features' log rows on to ParseDB, adding columns or updating the player's record
 * where a row calls for it. Dialog and notification rows first go through a filter from the remote
 * config. Error reports and privacy decisions that were kept on the device are sent from here too,
 * each with its own way of leaving the kept list.
 */
#include "game/cloud/logs/CloudLog.h"

#include "game/analytics/CommonLogger.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/remote/RemoteConfigSlots.h"
#include "game/cloud/logs/ErrorHandler.h"
#include "game/cloud/logs/GameEconomyUtil.h"
#include "game/cloud/logs/LogColumn.h"
#include "game/cloud/server/ParseDB.h"
#include "game/kit/tools/DateUtil.h"
#include "game/wallet/BonusNames.h"

namespace game {

namespace {

ParseDB& server() { return *app()->parseDB; }

bool isWanted(std::string_view dialogType) {
    const Value& config = RemoteConfigSlots::instance().REMOTE_CONFIG;
    const Value *isOn = config.find("dialogsLogging"), *types = config.find("dialogTypesToLog");
    // A missing setting lets everything through: without the switch logging is on, and without the
    // list each type is wanted. An empty list, though, wants none.
    if (isOn && !isOn->flag()) return false;
    return !types || std::ranges::count(types->list(), Value(dialogType)) > 0;
}

Value logDialog(std::string_view name, std::string_view type, Value row = {}) {
    if (!isWanted(type)) return {};
    row["dialogName"] = name;
    row["dialogType"] = type;
    row = withColumns(std::move(row), {LogColumn::MAX_DONE_LEVEL, LogColumn::PLATFORM});
    server().createSimplePost("DialogsShowing", row);
    return row;
}

/// Only diamonds, the four boosters and the collection's items have a code here.
int giftCode(std::string_view bonusName) {
    // An unknown bonus gives 0, just as one without a code does.
    const BonusNames* bonus = BonusNames::find(bonusName);
    const bool hasCode = bonus && (!bonus->pushItem.empty() || bonus->family == BonusNames::COLLECTION);
    return hasCode ? bonus->economyType : 0;
}

}  // namespace

void CloudLog::logVictory(const Value& data) { server().saveVictoryData(data); }
void CloudLog::logFailure(const Value& data) { server().saveFailureData(data); }
void CloudLog::logFbConnect(std::string_view location) { server().saveFbConnectData(location); }
void CloudLog::logFreeBonus(const Value& data) { server().saveFreeBonusData(data); }
void CloudLog::logAdsRewards(const Value& data) { server().saveAdsRewardsData(data); }
void CloudLog::logDecorationEvent(const Value& data) { server().saveDecorationEventData(data); }

void CloudLog::lofSpecialOfferShown(const Value& data) {
    server().saveSpecialOfferShown(withColumns(data, {LogColumn::LEVEL_MODE}));
}

void CloudLog::logGameEconomy(const Value& data) {
    // Rows for spent items pass through here as well, so they also set the last item type.
    GameEconomyUtil::setLastItemType(data["itemType"].integer());
    server().saveGameEconomyData(data);
}

void CloudLog::logGameEconomySpentItemTypeToBuy(const std::vector<GiftData>& gifts, int count, int itemType,
                                                std::string_view location, int levelNum) {
    // Each row carries the whole amount spent, not a share: 50 of an item for two gifts gives two
    // rows that both say 50.
    for (const GiftData& gift : gifts)
        logGameEconomy(Value::record({{"action", ActionGE::Spent},
                                      {"itemType", itemType},
                                      {"itemAmount", count},
                                      {"itemPType", giftCode(gift.bonusName)},
                                      {"itemPAmount", gift.count},
                                      {"location", location},
                                      {"levelNum", levelNum}}));
}

void CloudLog::logIAP(const Value& data, Parse::Success success, Parse::Failure error) {
    // The handlers belong to the purchase row alone; the update of the player's record below
    // reports to nobody.
    server().saveIAPData(data, std::move(success), std::move(error));
    // Increments are added up on the server, so the old totals needn't be known here: a price of
    // 4.99 adds 1 to the count and 4.99 to the revenue.
    server().updatePlayer(Value::record(
        {{"IAPs", Parse::increment(1)}, {"totalRevenue", Parse::increment(data["price"].real())}}));
}

void CloudLog::logCollectibles(int count, int levelNum) {
    server().saveCollectiblesData(Value::record({{"count", count}, {"levelNum", levelNum}}));
    // A negative count lowers the total, so spending needs no case of its own.
    server().updatePlayer(Value::record({{"collectibles", Parse::increment(count)}}));
}

void CloudLog::logInitStep(int step) {
    // May be called while the application is still being built, so it is looked up and checked,
    // not taken for granted.
    const Application* application = global<Application>();
    if (!application || !application->canLogInitialStep()) return;
    CommonLogger::logTutorial(step);
    server().updatePlayer(Value::record({{"initStep", step}}));
}

Value CloudLog::logDialogsShowing(std::string_view dialogName, std::string_view dialogType) {
    return logDialog(dialogName, dialogType);
}

void CloudLog::logSentNotification(int notificationId, Date pushTime) {
    // The id serves as the dialog's name, and the config can switch this type off like any other.
    logDialog(join(notificationId), "NotificationSend",
              Value::record({{"pushTime", Parse::date(DateUtil::toW3CDTF(pushTime))}}));
}

void CloudLog::sendLocalErrorsToParseServer() {
    // Without a player id the reports stay where they are, for a later call.
    if (appData()->playerId().empty() || appData()->localErrorsVector.empty()) return;
    // The list is emptied before the first is sent, because a report that fails is appended to it
    // again, and that mustn't disturb this loop.
    for (const Value& record : std::exchange(appData()->localErrorsVector, {}))
        ErrorHandler::sendAgain(record);
    appData()->write();
}

/// One that has arrived leaves a gap, so that those under way keep their places.
void CloudLog::sendLocalConsentsDecisionsToParseServer() {
    auto& kept = appData()->consentDataRecordedOffline;
    // The index is lowered right after the test, so three entries are visited as 2, 1, 0, and the
    // unsigned number isn't used after it wraps.
    for (size_t index = kept.size(); index-- > 0;) {
        const auto forget = [&kept, index] {
            // The answer comes later, when the list may have become shorter.
            if (index < kept.size()) kept[index] = {};
            appData()->write();
        };
        // Gaps left by earlier answers aren't records and are passed over. A decision that fails
        // has no handler here, so it stays in its place for the next call.
        if (kept[index].isRecord())
            server().createConsentRecord(kept[index], on(appData(), forget), {},
                                         ParseDB::Consent::KEPT_OFFLINE);
    }
}

}  // namespace game
