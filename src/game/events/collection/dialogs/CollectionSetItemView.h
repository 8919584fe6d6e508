#pragma once
#include "game/events/collection/album/CollectionAlbum.h"
#include "game/kit/views/QuickView.h"

namespace game {

/// Where an item's pictures come from. Pages and rewards have the same, but in different sets.
struct ItemArt {
    Atlas* atlas;
    LibraryFrondel* library;
    Atlas* items;
};

struct ItemLook {
    std::string name = {};  // on a plate. Without one nothing but the ball is shown
    bool isNew = false;
    bool hasLight = false;  // turns behind it
    bool hasGlow = false;   // lies still behind it
};

/// One item in its ball: a missing one is a riddle.
class CollectionSetItemView : public QuickView {
public:
    CollectionSetItemView(SetItem item, const ItemArt& art, ItemLook look = {})
        : _item(std::move(item)), _art(art), _look(std::move(look)) {}

    const SetItem& item() const { return _item; }
    void removeNewBadge() { _badge = free(_badge); }

private:
    void build() override;
    void addBall();
    void addGlint();
    void addCrowns();
    void addBadge();
    void addName();

    SetItem _item;
    ItemArt _art;
    ItemLook _look;
    Ref<Node> _badge;
};

}  // namespace game
