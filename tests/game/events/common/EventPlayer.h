#pragma once
#include "core/DateText.h"
#include "core/Json.h"
#include "engine/text/TextField.h"
#include "game/app/NotificationsConfig.h"
#include "game/app/remote/ConfigManager.h"
#include "game/app/remote/RemoteConfigSlots.h"
#include "game/calendar/EventMap.h"
#include "game/kit/tools/TimeUtils.h"
#include "tests/game/map/MapTest.h"
#include "tests/support/TimeZone.h"
#include "tools/player/Player.h"

namespace game {

/// A configuration with some of its members changed; null takes one away.
inline Value changed(std::string_view json, std::string_view changes) {
    Value config = parseJson(json).value();
    const Value members = parseJson(changes).value();
    for (const auto& [name, value] : members.members()) {
        config[name] = value;
        if (value.isNone()) config.members().erase(name);
    }
    return config;
}

/// Lets the game fetch what the configuration service has under the key; "server" is all that our server has.
inline void publish(TestGame& game, const std::string& key, const Value& config) {
    game.device.remoteValues->values[key] = toJson(config);
    ConfigManager::instance()->fetchConfigs();
    game.wait(0.1);
}

/// All that the studio publishes, by its keys; and the "calendar" of what holds only at times.
inline Value liveValues(TestGame& game) {
    return parseJson(game.device.files->read(platform::Root::INSTALL, "remote-values.json").value()).value();
}

inline void setClock(TestGame& game, std::string_view date) {
    game.device.time->setNow(parseDateText(date).milliseconds);
}

/// What an event's icon says on the map, on its strip and in its red mark; nothing without an icon.
inline std::vector<std::string> wordsOnIcon(std::string_view place) {
    std::vector<std::string> words;
    Node* icon = EventMap::get().icon(place);
    if (!icon) return words;
    player::visitVisible(icon, 0, [&](Node* node, int) {
        const auto* field = dynamic_cast<const TextField*>(node);
        if (field && !field->text().empty()) words.push_back(field->text());
    });
    return words;
}

/// What the device would show of events, were the player to leave now: "320 at 2023-12-08T10:00".
inline std::vector<std::string> remindersOnLeaving(TestGame& game) {
    game.goAway(0);
    std::vector<std::string> reminders;
    for (const auto& note : game.device.notifications->notes())
        if (note.id < NotificationsConfig::NOT_INVITATION)
            reminders.push_back(join(note.id, " at ", toDateText({note.at}).substr(0, 16)));
    return reminders;
}

/// Leaves the game for so long. No timer of the device runs meanwhile.
inline void stayAway(TestGame& game, double hours) {
    game.device.app->loseFocus();
    game.device.app->enterBackground();
    game.device.time->setNow(game.device.time->now() + TimeUtils::hoursToMS(hours));
    game.device.app->enterForeground();
    game.device.app->gainFocus();
    game.wait(0.2);
}

}  // namespace game
