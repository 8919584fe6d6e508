/*
 * Runs the bar above the cards, which is thrown away and built again whenever its mode changes.
 * createBar lays the controls from left to right, with _x as the running position, and puts in
 * either the list controls or those for copying and moving. In list mode a chosen pack or user
 * changes the editor's state at once and the levels are shown anew; in the other mode the choice
 * is only kept as a target to be read from outside. _packs is made once and outlives the bars.
 */
#include "game/editor/browser/TopPanelController.h"

#include "game/app/Application.h"
#include "game/editor/browser/EditorLevels.h"
#include "game/editor/server/EditorApplication.h"
#include "game/editor/server/PersonData.h"
#include "game/kit/device/DeviceInfo.h"

namespace game {

namespace {

constexpr double CONTROLS_Y = 20;

}  // namespace

void TopPanelController::build() {
    createContent(nullptr, Point{0, EditorLevels::TOP_MARGIN()});
    // Has to come before createBar, which slips the bar in beneath it.
    _packs = addChild(make<LevelPackGroupsView>());
    listen(_packs->onChangeLevelPackEvent, on<&TopPanelController::onPackChosen>(this));
    createBar(COPY);
}

// ---- its controls

void TopPanelController::createBar(Act act) {
    constexpr double LEFT = 150;  // the developers' menu has the corner
    free(_bar);
    _bar = make<Group>();
    content()->addChildAt(_bar, 0);  // below the packs
    // The bar for copying and moving makes no colours panel, so without this hideColors would
    // reach for the one of the old bar.
    _colors = nullptr;
    _x = LEFT;
    _editMode == LevelsElement::EDIT_MODE_DEFAULT ? createListControls() : createMoveControls(act);
    addButton("CO\nPY", 80, 110, on(this, [this] { switchPanels(COPY); }));
    // Nothing is placed after this button, hence its step of 0.
    if (appData()->personName != PersonData::PRODUCTION_PERSON && !PersonData::isForbiddenForGuest())
        addButton("MO\nVE", 80, 0, on(this, [this] { switchPanels(MOVE); }));
    _bar->addChild(_users->content());  // its list lies over the others
}

// The step is how far _x moves on for the next control, so it includes the gap: a width of 210
// with a step of 220 leaves 10 between them.
EditorBorderedButton* TopPanelController::addButton(std::string_view text, double width, double step,
                                                    Callback<> action) {
    constexpr double HEIGHT = 80;
    const bool hasTwoLines = text.find('\n') != text.npos;
    const double size = hasTwoLines ? 30 : DeviceInfo::isPhoneLong() ? 50 : 40;
    auto* button = _bar->addChild(make<EditorBorderedButton>(Point{_x, CONTROLS_Y}, text,
                                                             on(this, [action] { action(); }),
                                                             BorderedButtonLook{width, HEIGHT, size}));
    _x += step;
    return button;
}

/// Those of levels that are looked at.
void TopPanelController::createListControls() {
    if (!PersonData::GUEST_MODE) {
        constexpr double MIDDLE = 39;
        PrivateLevelPanel* box = make<PrivateLevelPanel>(Point{_x, MIDDLE});
        _bar->addChild(box->content());
        listen(box->changeEvent, [] {
            // The other list may have fewer pages than the one shown until now.
            editorApp()->showPage(1);
            editorApp()->showLevels();
        });
        _x += DeviceInfo::isPhoneLong() ? 245 : 200;
    }
    if (!PersonData::isForbiddenForGuest())
        addButton("New Lvl", 210, 220, on(this, [] { editorApp()->beginAnother(); }));
    addPackAndUser();
    _colors = make<LevelColorsTipElement>(Point{_x, CONTROLS_Y});
    _bar->addChild(_colors->content());
    // Only one list should be open at a time, so each of the three controls closes the other two
    // when it is pressed.
    listen(_colors->onPressEvent, [this] {
        _users->hidePanel();
        _packs->hidePanel();
    });
    _x += 110;
}

/// Those of levels that are copied or moved.
void TopPanelController::createMoveControls(Act act) {
    // This refers to the member event itself, so the reference that the button's lambda captures
    // is still good after this method has returned.
    auto& pressed = act == COPY ? onCopyLevelsPressEvent : onMoveLevelsPressEvent;
    addButton(act == COPY ? "Copy" : "Save", 240, 260, on(this, [&pressed] { pressed.dispatch(); }));
    addPackAndUser();
    addButton("Select All", 240, 260, on(this, [this] { onSelectAllLevelsPressEvent.dispatch(); }));
}

void TopPanelController::addPackAndUser() {
    _packButton = addButton(nameOfPack(), 230, 250, on(this, [this] {
                                hideColors();
                                _users->hidePanel();
                                _packs->switchPanel();
                            }));
    _packButton->setName("pack");
    // It is not in the bar yet: createBar adds its content after all the buttons.
    _users = make<ChangeUserPanel>(Point{_x, CONTROLS_Y}, appData()->personName);
    listen(_users->pressed, [this] {
        hideColors();
        _packs->hidePanel();
    });
    listen(_users->userChosen, on<&TopPanelController::onUserChosen>(this));
    _x += 320;
}

void TopPanelController::hideColors() {
    if (_colors) _colors->hidePanel();
}

std::string TopPanelController::nameOfPack() const {
    // A chosen target goes before the editor's own pack. In list mode there is no target, as
    // switchPanels has reset it, so the selected pack is named.
    return getShortLevelPackName(_newLevelPackID.value_or(editorApp()->selectedLevelPackId));
}

void TopPanelController::updateLevelPackName() { _packButton->setButtonText(nameOfPack()); }

// ---- what they do

void TopPanelController::switchPanels(Act act) {
    // Each press toggles, whatever the act: from the bar for copying and moving both buttons lead
    // back to the list. The act only matters on the way in, where it picks the event and the label
    // of the first button.
    const bool isList = _editMode == LevelsElement::EDIT_MODE_DEFAULT;
    _editMode = isList ? LevelsElement::EDIT_MODE_MOVE : LevelsElement::EDIT_MODE_DEFAULT;
    // Targets are forgotten before the bar is built, because the new pack button already asks
    // nameOfPack for its text.
    _newUserForLevels.clear();
    _newLevelPackID.reset();
    createBar(act);
    onSwitchPanelsEvent.dispatch();
}

void TopPanelController::turnOffMoveMode() {
    // As switchPanels toggles, a call in list mode would otherwise open the very bar that should
    // go.
    if (_editMode == LevelsElement::EDIT_MODE_MOVE) switchPanels(MOVE);
}

void TopPanelController::onPackChosen(Object*, int levelPackId) {
    const bool isTarget = _editMode == LevelsElement::EDIT_MODE_MOVE;
    if (isTarget)
        _newLevelPackID = levelPackId;
    else
        editorApp()->selectedLevelPackId = levelPackId;
    // Comes after the id is stored, since the text is read back from it, and is needed in both
    // modes.
    updateLevelPackName();
    if (isTarget) return;
    editorApp()->showPage(1);
    startLoadLevelPackEvent.dispatch();
}

void TopPanelController::onUserChosen(Object*, const std::string& name) {
    // As a target the name is only remembered; the account in appData stays as it is.
    if (_editMode == LevelsElement::EDIT_MODE_MOVE) return void(_newUserForLevels = name);
    editorApp()->showPage(1);
    // Set before showLevels, because the cards are loaded for the name in appData.
    appData()->personName = name;
    appData()->write();
    editorApp()->showLevels();
}

}  // namespace game
