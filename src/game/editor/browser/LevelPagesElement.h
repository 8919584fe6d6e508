#pragma once
#include "engine/ui/List.h"
#include "game/kit/views/View.h"

namespace game {

/// A button for each page of levels, below the cards.
class LevelPagesElement : public View {
public:
    void updatePackButtons(int totalLevelCount);
    void removePages() { _pages = free(_pages); }

    EventSender<> onChangePageEvent{this};

protected:
    void build() override { createContent(); }

private:
    void addScrollBar(List* list);
    void onPageTapped(Object* list, const RowEvent& event);

    Ref<Group> _pages;
};

}  // namespace game
