/*
 * Builds albums for tests from the content files in the source tree. emptyPages turns the album's
 * description into pages such as takeSets accepts, and emptyAlbum feeds them to a new album. The
 * files are read anew on each call, so a test may change the pages it gets without touching
 * another's.
 */
#pragma once
#include <fstream>
#include <sstream>

#include "core/Json.h"
#include "game/events/collection/album/CollectionDrops.h"
#include "game/events/collection/album/CollectionMerge.h"
#include "tests/support/Places.h"

/// The album as players get it, without a game around it.
namespace game {

inline Value liveFile(const std::string& name) {
    std::ifstream file(test::inSources("content/live/" + name));
    std::stringstream text;
    text << file.rdbuf();
    return parseJson(text.str()).value();
}

/// As the server tells it.
inline Value::List emptyPages(int kind = CollectionType::SIMPLE) {
    constexpr int GOLD = 3;
    const Value album = liveFile("server/CollectionAlbum.json");
    Value::List pages;
    // The page is a copy, because the fields below are added to it while the album stays const.
    for (Value page : album["pages"].list()) {
        const int order = static_cast<int>(pages.size()) + 1;
        Value::List items;
        for (const Value& rarity : page["rarities"].list()) {
            // Counted before the item is added, so places start at 1: the second rarity of the
            // third page becomes "ball3_2".
            const int place = static_cast<int>(items.size()) + 1;
            items.push_back(Value::record({{"id", join("ball", order, "_", place)},
                                           {"order", place},
                                           {"rarity", rarity},
                                           {"itemType", rarity == GOLD ? "gold" : "silver"},
                                           {"parentObjectId", "row"}}));
        }
        page["id"] = join("set", order);
        page["order"] = order;
        page["items"] = items;
        // The same iteration that emptyAlbum gives its record.
        page["iteration"] = 1;
        page["collectionType"] = kind;
        page["parentObjectId"] = "row";
        pages.push_back(page);
    }
    return pages;
}

inline CollectionAlbum emptyAlbum() {
    CollectionAlbum album;
    album.record.iteration = 1;
    takeSets(album, emptyPages());
    return album;
}

inline CollectionFeatureConfig liveAlbumConfig() {
    // The file holds a list, of which the first configuration is taken.
    return fromValue<CollectionFeatureConfig>(
        liveFile("service/collection_feature_config_list.json")[size_t(0)]);
}

}  // namespace game
