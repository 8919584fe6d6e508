#include "game/profile/avatars/AvatarsCloudService.h"

#include "core/Log.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/cloud/server/ParseDB.h"
#include "game/profile/avatars/AvatarsDataConverter.h"
#include "game/profile/avatars/AvatarsManager.h"

namespace game {

namespace {

constexpr const char* RACES = "CompetitionData";

/// That of the running race, or else the latest.
std::string idOfRaceRecord(const Value::List& records) {
    const int running = app()->avatarsManager->runningRace;
    const auto rank = [&](const Value& record) {
        const int iteration = record["eventId"].integer();
        return std::pair{iteration != 0 && iteration == running, iteration};
    };
    return records.empty() ? "" : (*std::ranges::max_element(records, {}, rank))["objectId"].text();
}

}  // namespace

void AvatarsCloudService::save() {
    const std::string player = appData()->playerId();
    if (player.empty()) return;
    Parse::Get(RACES, {.where = Value::record({{"playerId", player}})},
               on(app(), [player](const Value& reply) {
                   if (player != appData()->playerId()) return;
                   const std::string id = idOfRaceRecord(reply["results"].list());
                   if (id.empty()) return log(Level::INFO, "Avatar data not found on cloud");
                   Parse::Put(RACES, id, Value::record({{"avatarSelected", appData()->selectedAvatarId}}));
               }));
}

std::optional<Value::List> AvatarsCloudService::compareSavedAvatars(const Value& avatarsCloud) {
    Value::List remote = avatarsCloud.list();
    const bool wasOld = AvatarsDataConverter::isOldFormatData(remote);
    AvatarsDataConverter::convertOldData(remote);

    std::vector all = app()->avatarsManager->openedAvatarsIDs();
    const bool hasBroughtNew = AvatarsDataConverter::addNewOnes(all, remote);
    std::ranges::sort(all, {}, &AvatarRewardData::avatarId);

    Value::List texts;
    for (const AvatarRewardData& avatar : all)
        if (!AvatarType::isDefault(avatar.avatarId)) texts.emplace_back(avatar.toString());
    appData()->avatarsSavedOnline = texts;
    appData()->write();
    return wasOld || !hasBroughtNew ? std::optional(texts) : std::nullopt;
}

void AvatarsCloudService::updateCloudAvatars() {
    app()->parseDB->updatePlayer(Value::record({{"avatars", *compareSavedAvatars({})}}));
}

}  // namespace game
