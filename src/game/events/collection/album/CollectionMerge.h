#pragma once
#include "game/events/collection/album/CollectionAlbum.h"

/// Brings the album on this device together with what the server knows of it, from here and from other
/// devices.
namespace game {

/// The pages as the server tells them. What the player has here counts, too: copies that the server lacks
/// wait to be told. False when there is no page in the answer.
bool takeSets(CollectionAlbum& album, const Value::List& answer);

/// What the player's record has of his album, and what it should have.
struct CollectionRecordMerge {
    Value update;               // none when nothing is to be written
    bool isOtherAlbum = false;  // it has begun on another device
    bool isOtherKind = false;   // its golden half has
};
/// Only looks. `follow` takes what it found.
CollectionRecordMerge mergeRecord(const CollectionUserData& record, const Value& known);
void follow(CollectionAlbum& album, const CollectionRecordMerge& merge);

}  // namespace game
