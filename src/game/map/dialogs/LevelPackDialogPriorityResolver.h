#pragma once
#include "game/kit/screens/DialogRequest.h"
#include "game/kit/views/Controller.h"
#include "game/map/dialogs/MapDialogs.h"

namespace game {

class Screen;

/// Lines up the map's dialogs in the screen's queue. One that waits there already keeps its place.
///
/// After three dialogs on one visit the player is left alone, and the rest comes on his next one. Those that
/// he opens himself count, too. Only for what happens on the map after the last one has closed is there
/// always room.
class LevelPackDialogPriorityResolver : public Controller {
public:
    LevelPackDialogPriorityResolver(Screen* screen, LevelPackInitData data) : visit(data), _screen(screen) {}

    LevelPackInitData visit;

    /// These only wait: the queue starts with the arrival, or when a dialog has closed.
    void showDefaultDialogs() { queue(&MapDialog::Ranks::entering); }
    void showDialogsWithoutMoving();
    void showDialogAfterEndMove();
    /// The dialog of that place, before all others that wait.
    void showNext(std::string_view place);

protected:
    void build() override;

private:
    void queue(int MapDialog::Ranks::*moment);
    bool tryToShow(const MapDialog& row);
    void onActivated();

    Weak<Screen> _screen;
    int _room = 0;                     // for so many dialogs
    const MapDialog* _news = nullptr;  // is shown without
    bool _isNextLevelAsked = false;
    std::vector<std::pair<const MapDialog*, DialogRequest>> _attempts;
};

}  // namespace game
