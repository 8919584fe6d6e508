#pragma once
#include "game/events/collection/album/CollectionAlbum.h"
#include "game/events/collection/album/CollectionConfig.h"

/// How gifts choose their items. They come by chance, but neither too many doubles in a row nor none at all.
namespace game {

struct CollectionDrop {
    std::vector<SetItem> items;  // as they were at that moment
    int left = 0;                // for which the album has no room
};

/// Any items. Six at most are seen together, and among these are no two of a kind.
CollectionDrop dropItems(CollectionAlbum& album, const CollectionFeatureConfig& config, int amount);
/// Only such as he hasn't got.
CollectionDrop dropUniqItems(CollectionAlbum& album, const CollectionFeatureConfig& config, int amount);
/// The first item of the first page, for the lesson.
CollectionDrop dropTutorialItem(CollectionAlbum& album);

}  // namespace game
