#pragma once
#include "game/editor/server/LevelsLoader.h"
#include "game/kit/views/View.h"

namespace game {

/// A pack's name as buttons have it, such as "TrE.GBR" or "August".
std::string getShortName(std::string_view longName);
/// Of the pack with this id.
std::string getShortLevelPackName(int levelPackId);

/// All packs of levels, in a column for each of their groups. It is hidden at first.
class LevelPackGroupsView : public View {
public:
    void switchPanel() { content()->setVisible(!content()->isVisible()); }
    void hidePanel() { content()->setVisible(false); }

    EventSender<int> onChangeLevelPackEvent{this};  // the pack's id; it has closed by then

protected:
    void build() override;

private:
    void addColumn(int group, const std::vector<LevelPackData>& packs);
};

}  // namespace game
