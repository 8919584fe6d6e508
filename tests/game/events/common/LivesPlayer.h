/*
 * Gives tests a small event for trying the lives counter and shop. One LivesEvent holds the
 * record, the lives that work on it and the art they are drawn with; eventLives(), livesLook() and
 * loseLives() share it through getInstance(). The record is read from the saved data when the
 * event is made and written back by save().
 */
#pragma once
#include "game/app/AppData.h"
#include "game/events/build/BuildLivesLook.h"
#include "game/events/build/content/BuildContent.h"
#include "game/events/build/dialogs/BuildLook.h"
#include "game/events/common/EventLives.h"
#include "game/kit/resources/SpecialResourceManager.h"
#include "tests/support/TestGame.h"

namespace game {

/// An event that only has lives: 5, one of which comes back every four hours.
struct LivesEvent : Object {
    static constexpr const char* KEY = "livesEvent";
    // Without a saved entry the event starts from a default LivesRecord.
    static LivesRecord saved() {
        const Value* record = appData()->sharedObject->find(KEY);
        return record ? fromValue<LivesRecord>(*record) : LivesRecord();
    }

    LivesRecord record = saved();
    Ref<EventLives> lives;
    const Ref<SpecialResourceManager> art = make<SpecialResourceManager>();

    static LivesEvent* getInstance() { return singleton<LivesEvent>(); }
    static void save() {
        appData()->sharedObject->set(KEY, toValue(getInstance()->record));
        appData()->write();
    }
    static constexpr LivesRules RULES{.hours = [] { return 4.0; },
                                      .save = save,
                                      .source = "decoration_lives",
                                      .location = [] { return std::string_view("lives-decoration"); },
                                      .itemType = 11,
                                      .videoItemType = 9};
    // Three lives that all return together; hours and location are borrowed from RULES, which must
    // therefore stand above.
    static constexpr LivesRules THREE{.most = 3,
                                      .hours = RULES.hours,
                                      .restore = LivesRules::ALL_AT_ONCE,
                                      .save = save,
                                      .location = RULES.location};
};

// The rules count only on the call that makes the lives; later calls return the same ones whatever
// they pass. A test that wants THREE asks for it before anything else touches the lives.
inline EventLives* eventLives(const LivesRules& rules = LivesEvent::RULES) {
    LivesEvent* event = LivesEvent::getInstance();
    if (!event->lives)
        event->lives =
            make<EventLives>([]() -> LivesRecord& { return LivesEvent::getInstance()->record; }, rules);
    return event->lives;
}

/// In the pictures of the winter fair, which it loads first.
inline LivesLook livesLook(TestGame& game) {
    const std::string folder = "live/static/bundles/decor_event/winter_fair/";
    SpecialResourceManager* art = LivesEvent::getInstance()->art;
    art->resourceLibrary = {
        {.atlasPath = folder + "{0}x/ui/winter_fair_ui",
         .frondelLibraries = {{"winter_fair_ui", folder + "winter_fair_ui.json", "winter_fair_ui"}}}};
    // The loop below lets the game run in steps of 0.1 seconds until the library is there, because
    // the look returned at the end needs it.
    art->loadResources();
    while (!art->getFrondelLibraryByName("winter_fair_ui")) game.wait(0.1);
    constexpr int FAIR = 2;
    BuildEventUISettingsData colors;
    colors.generalDialogTitleColor = WHITE;
    colors.livesDialogDescriptionColor = 0x8A4A26;
    colors.completeDialogTitleShadowColor = 0x7C0824;
    return livesLookOf(*BuildLook::of(FAIR), colors, art->assetManager()->atlas("winter_fair_ui"),
                       art->getFrondelLibraryByName("winter_fair_ui"));
}

// Each life is reserved before it is reported lost. With 0 nothing is done, and the lives are not
// even made.
inline void loseLives(int count) {
    for (int i = 0; i < count; ++i) {
        eventLives()->reserve();
        eventLives()->onLost();
    }
}

}  // namespace game
