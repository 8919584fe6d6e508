#pragma once
#include "game/events/collection/album/CollectionAlbum.h"

namespace game {

/// What an album and its pages are called. The keys of its texts begin with its name.
struct AlbumTexts {
    std::string album = {};
    int kind = CollectionType::SIMPLE;

    std::string title() const { return withKind("_main_title"); }  // "Winter Town", or "Winter Town in gold"
    std::string mainPrize() const { return withKind("_final_reward"); }
    std::string avatar() const;
    std::string page(const CollectionSet& set) const;
    std::string item(const CollectionSet& set, std::string_view itemId) const;

private:
    std::string withKind(std::string_view ending) const;
};

}  // namespace game
