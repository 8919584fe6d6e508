#pragma once
#include "game/editor/browser/LevelCell.h"

namespace game {

/// The cards of one page, between an arrow to the page before and one to the next.
class LevelsElement : public View {
public:
    enum EditMode { EDIT_MODE_DEFAULT, EDIT_MODE_MOVE };

    /// The page that the editor shows now. A newer request takes the place of one that is under way.
    void startLoadLevels();
    EventSender<int> onLevelsLoadedEvent{this};  // how many levels there are, on all pages
    EventSender<> onChangePageEvent{this};

    /// A card has buttons when it is tapped, or all have check boxes.
    void setEditMode(EditMode mode);
    void selectAllLevels();
    std::vector<StoredLevel> getSelectedLevels() const;

    void destroy() override;

protected:
    void build() override { createContent(); }

private:
    void onLoaded(const LoadedLevels& loaded);
    void createGrid(const std::vector<StoredLevel>& levels);
    void addArrow(int slot, int way, bool isActive);
    void addCell(int slot, const StoredLevel& level);
    void fitIntoScreen();

    void onCellTapped(LevelCell* cell);
    void play(const StoredLevel& level);
    void askBeforeRemoving(const LevelCell* cell);
    void remove(int levelId);

    EditMode _mode = EDIT_MODE_DEFAULT;
    int _allLevelsCount = 0;
    Ref<Group> _grid;
    std::vector<Ref<LevelCell>> _cells;
    Ref<LevelCell> _selected;
};

}  // namespace game
