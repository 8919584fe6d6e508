#pragma once
#include "game/editor/EditorDraft.h"
#include "game/editor/board/EditorLocation.h"
#include "game/editor/widgets/EditorNumberInput.h"

namespace game {

/// What belongs to the level as a whole: its place, size and moves; and what can be done with it.
class TopPanel : public View {
public:
    static constexpr double HEIGHT = 256;

    TopPanel(EditorDraft& draft, EditorLocation* board)
        : _draft(draft), _level(*draft.level), _board(board) {}

    EventSender<> taskTouchedEvent{this};

protected:
    void build() override;

private:
    void createNumbers();
    void createSizeButtons();
    void createMoves();
    void createActions();

    void changePack(int place);  // in the list
    void showPack();
    void changeNumber(int number);
    void changeMoves(int change);
    void showTestGroup();

    void play();
    void save();
    void saveAs();
    void openNextLevel();
    bool isComplete();

    EditorDraft& _draft;
    LevelData& _level;
    const Ref<EditorLocation> _board;
    Ref<EditorNumberInput> _pack, _number, _difficulty;
    Ref<SmartTextField> _moves, _testGroup;
};

}  // namespace game
