#pragma once
#include "game/events/common/EventDialog.h"

namespace game {

/// What the squirrel says on the campaign's map, with the expedition's music. The dialogs bring the interface
/// and the house to which the player is invited.
class ExpeditionGreeting : public EventDialog {
protected:
    ExpeditionGreeting();

    /// What is drawn by its name comes from the house, and all else from what the houses share.
    DialogLook dialogOfHouse(StaticMovieName frame, double width, double height, std::string title) const;
    Atlas* uiAtlasOfEvent() const { return eventAtlas(_ui); }
    Atlas* atlasOfHouse() const { return eventAtlas(_house); }
    LibraryFrondel* libraryOfHouse() const { return eventLibrary(_house); }

    void addSquirrel(Point feet, double size);
    /// Across the lower right corner.
    Group* addRibbon(StaticMovieName name, Point place);
    /// How long it is until then.
    void addTime(Group* ribbon, Date end, Callback<> onExpired);
    void onDialogShowEnd() override;

private:
    const ResourceLoadLibrary _ui, _house;
};

class ExpeditionWelcomeDialog : public ExpeditionGreeting {
    DialogLook look() const override;
    void fill() override;
    void tweenDialog() override { fadeIn(0.25); }
};

/// The house is closed: until the player has come far enough, or until the next one opens.
class ExpeditionLockedDialog : public ExpeditionGreeting {
public:
    enum Reason { BY_LEVEL, BY_TIME };
    explicit ExpeditionLockedDialog(Reason reason) : _reason(reason) {}

private:
    DialogLook look() const override;
    void adaptDialogSize() override;
    void fill() override;
    void drawPlace();
    void drawReason();
    void tweenDialog() override;
    void tweenPanelOut() override;

    const Reason _reason;
};

}  // namespace game
