#pragma once
#include "game/app/AppData.h"
#include "game/events/common/EventLives.h"

namespace game {

/// An event that only has lives: 5, one of which comes back every four hours.
struct LivesEvent : Object {
    LivesRecord record = fromValue<LivesRecord>(appData()->buildEvent);
    Ref<EventLives> lives;

    static LivesEvent* getInstance() { return singleton<LivesEvent>(); }
    static void save() {
        appData()->buildEvent = toValue(getInstance()->record);
        appData()->write();
    }
    static constexpr LivesRules RULES{.hours = [] { return 4.0; },
                                      .save = save,
                                      .source = "decoration_lives",
                                      .location = [] { return std::string_view("lives-decoration"); },
                                      .itemType = 11,
                                      .videoItemType = 9};
};

inline EventLives* eventLives() {
    LivesEvent* event = LivesEvent::getInstance();
    if (!event->lives)
        event->lives = make<EventLives>([]() -> LivesRecord& { return LivesEvent::getInstance()->record; },
                                        event->RULES);
    return event->lives;
}

inline void loseLives(int count) {
    for (int i = 0; i < count; ++i) {
        eventLives()->reserve();
        eventLives()->onLost();
    }
}

}  // namespace game
