/*
 * Works through the players as a chain of requests, each sent from the answer to the one before:
 * get the player's pages, fill an album at random, send its pages, send its items in batches, then
 * move on. _album holds the one player in work, so two chains must not run at once. The place in
 * the list is kept in the save, in smartDailyBonusIndex, and moves on only when a player is
 * finished.
 */
#include "game/cheats/tools/FakeDataGenerator.h"

#include "game/app/AppData.h"
#include "game/app/Config.h"
#include "game/cheats/screens/AlbumTrials.h"
#include "game/cloud/server/Parse.h"
#include "game/kit/tools/Log.h"
#include "game/kit/tools/MathUtils.h"

namespace game {

void FakeDataGenerator::startGenerate() {
    // A reference into the save, so skipping blank lines moves the stored place itself.
    int& position = appData()->smartDailyBonusIndex;
    while (position < std::ssize(_players) && trim(_players[position]).empty()) ++position;
    // The run also ends here when there is no config, since the items couldn't be drawn without
    // it.
    if (position >= std::ssize(_players) || !CollectionFeatureManager::getInstance()->config()) {
        appData()->write();
        return Log::traceGreen("Fake Generation All done!!!");
    }
    const CollectionUserData& album = CollectionFeatureManager::getInstance()->userData();
    const std::string player(trim(_players[position]));
    ask("getSets",
        Value::record({{"playerId", player},
                       {"collectionType", album.collectionType},
                       {"iteration", album.iteration},
                       {"version", Config::CONFIG().version}}),
        [this](const Value& sets) { fillAlbumOf(sets.list()); });
}

/// The server knows his album by the mark that it gives to all of its pages.
void FakeDataGenerator::fillAlbumOf(const Value::List& sets) {
    // The chain stops without moving on, so the next run asks for this same player again.
    if (sets.empty()) return Log::traceOrange("Fake Collection: the server has no album");
    const std::string mark = sets.front()["parentObjectId"].text();
    _album = emptied(CollectionFeatureManager::getInstance()->album());
    // The emptied album is a copy of the device's own, so its items must get this player's mark
    // before any are dropped and sent.
    for (CollectionSet& set : _album.sets)
        for (SetItem& item : set.items) item.parentObjectId = mark;
    const int gifts = MathUtils::getRandomInt(50, 200);
    for (int gift = 0; gift < gifts; ++gift)
        dropItems(_album, *CollectionFeatureManager::getInstance()->config(), MathUtils::getRandomInt(2, 4));
    sendSets(mark);
}

void FakeDataGenerator::sendSets(const std::string& mark) {
    Value::List sets;
    for (const CollectionSet& set : _album.sets) sets.push_back(set.told());
    ask("updatePlayerSets",
        Value::record(
            {{"playerSets", sets}, {"parentObjectId", mark}, {"version", Config::CONFIG().version}}),
        [this](const Value&) { afterAPause([this] { sendItems(0); }); });
}

// Sends one batch and calls itself from the answer, so the batches go out in order. With 14 items
// they begin at 0, 6 and 12 and hold 6, 6 and 2; the call with 18 finds nothing left and goes on
// to the next player.
void FakeDataGenerator::sendItems(size_t first) {
    constexpr size_t BATCH = 6;
    if (first >= _album.untold.size()) return goOn();
    Value::List items;
    for (size_t i = first; i < std::min(first + BATCH, _album.untold.size()); ++i)
        items.push_back(_album.untold[i].told());
    ask("saveCollectedItems", Value::record({{"items", items}}),
        [this, first](const Value&) { sendItems(first + BATCH); });
}

void FakeDataGenerator::goOn() {
    // Reached only after the last batch was accepted. It is written before the pause, so a run
    // that is stopped there doesn't repeat the finished player.
    ++appData()->smartDailyBonusIndex;
    appData()->write();
    afterAPause([this] { startGenerate(); });
}

template <typename Next>
void FakeDataGenerator::afterAPause(Next next) {
    after(MathUtils::getRandomInt(1, 5), std::move(next));
}

/// A failure ends the run; the next one begins with the same player.
template <typename Done>
void FakeDataGenerator::ask(const std::string& function, const Value& params, Done done) {
    // Both callbacks are tied to this generator, and the next step gets only the reply's result
    // field.
    Parse::Code(function, params, on(this, [done](const Value& reply) { done(reply["result"]); }),
                on(this, [function](const Parse::Error& error) {
                    Log::traceOrange("Fake Collection ", function, " error: ", error.text);
                }));
}

}  // namespace game
