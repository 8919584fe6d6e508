#pragma once
#include "engine/ui/List.h"
#include "game/events/collection/dialogs/AlbumDialog.h"

namespace game {

class CollectionLesson;
class CrownsPanel;
class PrizeBar;

/// The album's first page: what it is worth to fill it, how far the player has come, and all pages.
class CollectionMainDialog : public AlbumStage {
public:
    /// Nothing when it is open already, or its pictures aren't there.
    static CollectionMainDialog* open();

    // For its rows.

    Atlas* atlas() const { return eventAtlas(); }
    LibraryFrondel* library() const { return eventLibrary(); }
    void openSet(int order);

    // For developers.
    bool teachPages();
    bool teachCrowns();

private:
    void fill() override;
    void onDialogShowEnd() override;
    void onRemove() override;

    void addList();
    void addHeader();
    void addPrizes(Group* header);
    void addBar(Group* header);
    void addCrowns();
    void updateSetList();
    bool isInFront() const;
    void explain();
    void openCrowns();
    void endLessonWith(Group* lifted);

    Ref<List> _list;
    Ref<PrizeBar> _bar;
    Ref<CrownsPanel> _crowns;
    Ref<CollectionLesson> _lesson;
};

}  // namespace game
