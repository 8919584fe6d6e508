/*
 * Gives the buttons of the screen on which the collection is tried out. Some ask or tell the
 * server about the player's real album through ParseDB; others run AlbumTrial, tryPlayers() or
 * tryPages() on the album's make-up and show or save the tables. The last two belong together:
 * both work on smartDailyBonusIndex, the place in the players' table where FakeDataGenerator goes
 * on.
 */
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/cheats/Cheats.h"
#include "game/cheats/menu/CheatActs.h"
#include "game/cheats/screens/AlbumTrials.h"
#include "game/cheats/screens/TestPages.h"
#include "game/cheats/tools/DeveloperTables.h"
#include "game/cheats/tools/FakeDataGenerator.h"
#include "game/cloud/server/ParseDB.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/tools/Log.h"

namespace game {

namespace {

CollectionFeatureManager* collection() { return CollectionFeatureManager::getInstance(); }

void tellSets() {
    const auto tell = [](const Value& sets) { Log::showDevDialog(join("Sets: ", sets.list().size())); };
    app()
        ->parseDB->getSets(collection()->userData().collectionType, collection()->userData().iteration)
        .onSuccess(on(app(), tell));
}

/// Two of the first item, and one of the second.
void saveSomeItems() {
    const CollectionAlbum& album = collection()->album();
    // The indices below reach 0 and 1 of the first page, so an empty album or a page with a single
    // item sends nothing.
    if (album.sets.empty() || album.sets[0].items.size() < 2) return;
    Value::List items;
    for (const size_t index : {0, 0, 1}) {
        const SetItem& item = album.sets[0].items[index];
        items.push_back(CollectionItemVO{item.id, item.parentObjectId}.told());
    }
    app()->parseDB->saveCollectedSetItems(items);
}

void tryManyPlayers() {
    const PlayersTable table = tryPlayers(collection()->album(), 10'000);
    saveTable("dataOne.csv", table.players);
    saveTable("dataSecond.csv", table.steps);
}

void tryNewItems() {
    // give() answers with an optional, and a new item's 0 crowns still count as an answer. The
    // loop therefore ends only when no new item fits, not at the first zero.
    AlbumTrial trial(collection()->album());
    while (trial.give(Wanted::NEW)) continue;
    Log::showDevDialog(join(trial.unique(), " different items of ", trial.total()));
}

void tryRarity() {
    if (!collection()->config()) return;
    const std::string table = tryPages(collection()->album(), *collection()->config());
    if (DeviceInfo::isDesktopOS()) saveTable("set_rarity.csv", table);
    Log::clearDevLogs();
    Log::showDevDialog(table);
}

void goToPlayer479() {
    // Counted from 0, so the generator's next run begins at the table's 480th line, or at the next
    // one that isn't blank.
    appData()->smartDailyBonusIndex = 479;
    appData()->write();
}

// The work goes on in callbacks after this returns, so the cheats take the generator over. A table
// without lines ends the run at once.
void generate() { app()->cheats->own(make<FakeDataGenerator>(readTable(PLAYERS_TABLE)))->startGenerate(); }

}  // namespace

std::vector<CheatColumn> collectionSets() {
    const auto tryOne = [] { Log::showDevDialog(tryPlayers(collection()->album(), 1).players); };
    return {{{"Get Sets", WHITE, tellSets},
             {"Save Items", WHITE, saveSomeItems},
             {"Get Reward", WHITE, cheats::addCollectionCards},
             {"Random 1", WHITE, tryManyPlayers},
             {"TestUniques", WHITE, tryNewItems},
             {"TestDistribution", WHITE, tryOne}},
            {{"SetsRarity", WHITE, tryRarity},
             {"479cnt", WHITE, goToPlayer479},
             {"LoadAndGenerate", WHITE, generate}}};
}

}  // namespace game
