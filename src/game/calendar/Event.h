#pragma once
#include <optional>
#include <vector>

#include "core/Value.h"
#include "game/calendar/LevelDialogEvents.h"
#include "game/calendar/OwnLevels.h"

namespace game {

class BoostersModel;
class Dialog;
class IAppDataDriven;
class IAvatarDataProvider;
class IconColumn;
class IEventsManager;
class INotificationManager;
class LevelEvent;
class Owner;
class QuickView;
class RewardEffectController;
class ScrollElement;
struct BoardSetup;
struct PresentLook;
struct PurchaseRequest;
struct ResourceLoadLibrary;

/// What the game asks of a timed event: a card that its room fills in. What it takes no part in, it leaves
/// out. It is functions without a state, which are asked from the start on, before any configuration has
/// come.
struct Event {
    std::string_view name;                          // its room
    IEventsManager* (*manager)() = nullptr;         // refreshes it, and knows whether it is ready
    std::vector<IAppDataDriven* (*)()> saved = {};  // its slices of the saved state
    std::vector<const char*> configs = {};  // keys of the configuration service; a new one refreshes it
    /// Its small sets, loaded while it is ready. Asked at each refresh: another set takes the place of the
    /// last.
    struct Art {
        ResourceLoadLibrary (*set)();
        enum Where { MAP = 1, LEVELS = 2, BOTH = 3 } where = BOTH;
    };
    std::vector<Art> art = {};

    // On the map. A place is a row of MapIcons or MapDialogs; a part without one stands last.
    struct Icon {
        std::string_view place;
        QuickView* (*create)(IconColumn&);
    };
    std::vector<Icon> icons = {};
    struct MapDialog {
        std::string_view place;
        /// Whether it has shown something, or has begun a flow that will.
        bool (*tryToShow)(Owner& map);
        bool (*isUrgent)() = nullptr;  // then it goes before all that wait
        int (*pages)() = nullptr;      // that follow one another, where the map's table can't know it
        bool (*canWait)() = nullptr;   // it tells nothing new, and isn't shown on the way to a level
    };
    std::vector<MapDialog> dialogs = {};
    /// Between levels and avatars, anew with each strip of the map.
    Ref<View> (*onStrip)(ScrollElement&) = nullptr;
    /// After the walk, before all dialogs, while the ground is held. True when it has begun something that
    /// ends with `done`; then the next level isn't offered.
    bool (*onArrival)(Owner& map, Callback<> done) = nullptr;

    // In every level, also in those of other events.
    void (*setup)(BoardSetup&) = nullptr;  // before the board is built, and before its start is booked
    Ref<LevelEvent> (*inLevel)() = nullptr;
    Ref<LevelDialogEvents::Row> (*aroundLevel)() = nullptr;
    /// A win is noted when the goals are met, and booked after the celebration. If the program is ended in
    /// between, its next start books the note.
    struct Win {
        Value (*note)(bool isNew) = nullptr;  // what it brings, or none. It only looks, and is asked often
        void (*book)(const Value& note) = nullptr;  // gives it; perhaps at the next start, without a board
    } win = {};
    void (*onLoss)() = nullptr;
    std::optional<OwnLevels> levels = {};

    // Goods.
    struct OwnBonus {  // a row of rewards/Bonus.cpp that only this event can give
        std::string_view name;
        void (*add)(int amount) = nullptr;
        bool (*isUsable)() = nullptr;              // while it isn't,
        std::string_view otherwise = {};           // this is shown and given in its place
        Node* (*createIcon)(int count) = nullptr;  // instead of the row's picture
    };
    std::vector<OwnBonus> bonuses = {};
    /// Adds steps behind the flight of any reward in the game.
    void (*afterReward)(RewardEffectController&, const BoostersModel&) = nullptr;
    bool (*sells)(std::string_view product) = nullptr;
    Value (*contents)(std::string_view product) = nullptr;  // what it holds now; the request keeps it
    /// Gives it, in the receipt's save. False: it isn't known yet, and the purchase stays open.
    bool (*onPurchased)(const PurchaseRequest&) = nullptr;

    // The player's record on the server.
    void (*merge)(const Value& player,
                  Value& update) = nullptr;         // adds to `update` what must be written there
    void (*merged)(const Value& update) = nullptr;  // that has arrived
    /// What it keeps of one person, in an event whose state is in his record. While somebody else plays on
    /// this device, it is put away.
    struct Personal {
        Value (*putAway)() = nullptr;                  // none when he has done nothing in it
        void (*takeOut)(const Value& kept) = nullptr;  // none of a person who begins
        /// He comes back to a device on which a guest has begun it, who goes along with him.
        void (*join)(const Value& kept) = nullptr;
    } personal = {};

    std::vector<PresentLook> (*presents)() = nullptr;  // how the presents look that it gives
    std::vector<Ref<IAvatarDataProvider> (*)()> avatars = {};
    Ref<INotificationManager> (*reminders)() = nullptr;
    std::string (*nameInAnalytics)() = nullptr;  // "" while it isn't to be named
    struct Cheats {
        std::string_view label;  // in the developers' menus
        Ref<Dialog> (*create)() = nullptr;
    };
    std::vector<Cheats> cheats = {};
};

// For the fields of a card:     .manager = the<StreakEventManager>, .inLevel = makes<StreakInLevel>

template <typename T, typename Base>
Base* the() {
    return T::getInstance();
}
template <typename T, typename Base>
Ref<Base> makes() {
    return make<T>();
}

}  // namespace game
