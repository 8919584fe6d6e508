#pragma once
#include "game/events/collection/dialogs/AlbumDialog.h"

namespace game {

/// A page of the album, with all that it holds and still lacks.
class CollectionSetDialog : public AlbumStage {
public:
    explicit CollectionSetDialog(const CollectionSet& set)
        : AlbumStage(art()->uiSet(), art()->pageSet(set.order)),
          _set(set),
          _pageArt(art()->pageSet(set.order)) {}

private:
    double top() const override;
    void fill() override;
    void addGround();
    void addBar();
    void addItems();
    void addCell(Group* grid, const SetItem& item, Point place, double scale);
    void onTapped(CollectionSetItemView* cell);
    void enlarge(const CollectionSetItemView& cell);
    ItemArt itemArt() const { return {eventAtlas(), eventLibrary(), eventAtlas(_pageArt)}; }

    const CollectionSet _set;  // as it was when it was opened
    ResourceLoadLibrary _pageArt;
    std::vector<Ref<CollectionSetItemView>> _cells;
    Ref<Group> _large;
};

}  // namespace game
