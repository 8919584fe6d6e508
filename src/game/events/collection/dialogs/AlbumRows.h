#pragma once
#include "engine/ui/ListRow.h"
#include "game/events/collection/album/CollectionAlbum.h"

namespace game {

class CollectionMainDialog;

/// Two pages that lie side by side; the last one may be alone.
struct AlbumPair : Object {
    std::vector<CollectionSet> sets;

    /// All pages, in their order.
    static std::vector<Ref<Object>> of(std::vector<CollectionSet> sets);
};

class AlbumRow : public ListRow {
public:
    static constexpr double HEIGHT = 750;

    explicit AlbumRow(CollectionMainDialog* dialog) : ListRow(HEIGHT), _dialog(dialog) {}
    void show(Object* row) override;

    Group* leftCell() const { return _left; }

private:
    Group* addCell(const CollectionSet& set, double x);
    void addState(Group* cell, const CollectionSet& set);
    void addBar(Group* cell, const CollectionSet& set);
    void addReward(Group* cell, const GiftData& gift);
    Node* add(Group* cell, Node* part, Point place);

    CollectionMainDialog* _dialog;  // in which it lies
    Ref<Group> _left;
};

}  // namespace game
