#pragma once
#include "game/editor/palettes/BoardPainter.h"
#include "game/kit/screens/Screen.h"

namespace game {

class TaskDialog;

/// Here one level is painted: the editor's draft, or a new one if there is none.
class EditorScreen : public Screen {
public:
    EditorScreen() : Screen(ScreenNames::LEVEL_EDITOR) {}

    void add() override;
    void destroy() override;
    std::vector<ResourceLoadLibrary> getResourcesLibraryForDownload() override;

    // Nothing before the interface has loaded.
    EditorLocation* board() const { return _board; }
    ToolBox* tools() const { return _tools; }

private:
    void open();
    void showHideTaskDialog();

    Ref<EditorLocation> _board;
    Ref<ToolBox> _tools;
    Ref<TaskDialog> _goals;
};

}  // namespace game
