/*
 * Builds the keys of an album's texts from its name and looks them up. Titles and prizes have a
 * place for the word of the golden kind.
 */
#include "game/events/collection/album/AlbumTexts.h"

#include "game/kit/texts/Language.h"

namespace game {

std::string AlbumTexts::withKind(std::string_view ending) const {
    constexpr std::string_view PLACE = "{0}";
    std::string text = getText(TextKey::composed(join(album, ending)));
    if (const size_t at = text.find(PLACE); at != text.npos)
        text.replace(at, PLACE.size(), kind == CollectionType::SIMPLE ? "" : getText("collection_grand"));
    // For the simple kind the mark gives way to nothing: "Winter Town {0}" leaves a space at its
    // end, which goes here.
    return std::string(trim(text));
}

std::string AlbumTexts::avatar() const {
    const char* ending = kind == CollectionType::SIMPLE ? "_avatar_desc" : "_avatar_desc_grand";
    return getText(TextKey::composed(album + ending));
}

std::string AlbumTexts::page(const CollectionSet& set) const {
    return getText(TextKey::composed(join(album, "_", set.name)));
}

/// The names of a page stand in one text, in the order of its items.
std::string AlbumTexts::item(const CollectionSet& set, std::string_view itemId) const {
    const std::string text = getText(TextKey::composed(join(album, "_items_", set.name)));
    const std::vector<std::string_view> names = split(text, ",");
    // An unknown id gets the number of items as its place. A place past the last name gives an
    // empty text.
    const size_t place = std::ranges::find(set.items, itemId, &SetItem::id) - set.items.begin();
    return place < names.size() ? std::string(trim(names[place])) : "";
}

}  // namespace game
