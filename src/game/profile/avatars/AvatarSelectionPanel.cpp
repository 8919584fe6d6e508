#include "game/profile/avatars/AvatarSelectionPanel.h"

#include "engine/ui/ScrollArea.h"
#include "game/app/AppData.h"
#include "game/app/AppLayers.h"
#include "game/app/Application.h"
#include "game/cloud/friends/FriendsManager.h"
#include "game/kit/buttons/ButtonUtil.h"
#include "game/kit/device/AndroidBackButton.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/kit/views/ImageUtil.h"
#include "game/kit/views/motion/TransitionsTesk.h"
#include "game/names/Sounds.h"
#include "game/names/ui.h"
#include "game/profile/avatars/AvatarSelectorButton.h"
#include "game/profile/avatars/AvatarsCloudService.h"
#include "game/profile/avatars/AvatarsManager.h"
#include "game/profile/friends/FbProfilePicture.h"
#include "game/profile/names/levelMap.h"
#include "platform/App.h"

namespace game {

namespace {

constexpr int MAX_COLS = 3, MAX_ROWS = 3;
constexpr double CELL_SIZE = AvatarSelectorButton::CELL_SIZE, CELL_DISTANCE = 20,
                 CELL_PITCH = CELL_SIZE + CELL_DISTANCE;
constexpr double CELL_MARGIN = 54;                     // from the frame's outer edge
constexpr double FRAME_CORNER = 84, OVERLAP_SIZE = 1;  // so that no seam shows while it grows
constexpr double WINDOW_TOP = 20, WINDOW_BOTTOM = 28;  // what the frame hides of avatars that scroll
constexpr double GROW_TIME = 0.4;
constexpr Point FOLDED{0.2, 0.08};

double lengthOf(int cells) { return cells * CELL_PITCH - CELL_DISTANCE + 2 * CELL_MARGIN; }

/// A cell is as large as the avatar on the map.
double fullScale() { return FbProfilePicture::mapScale() * FbProfilePicture::SIZE / CELL_SIZE; }

void selectAvatar(int id) {
    appData()->selectedAvatarId = id;
    appData()->write();
}

}  // namespace

void AvatarSelectionPanel::build() {
    QuickView::build();
    _atlasDefault = levelMapAtlas();
    _libraryDefault = app()->levelMapAnimationLib;
    _initialId = appData()->selectedAvatarId;

    std::vector<int> ids;
    for (const AvatarRewardData& avatar : app()->avatarsManager->openedAvatarsIDs())
        ids.push_back(avatar.avatarId);
    const int count = std::ssize(ids), columns = std::min(count, MAX_COLS);
    _width = lengthOf(columns);
    _height = lengthOf(std::min((count + columns - 1) / columns, MAX_ROWS));

    createShade();
    createFrame();
    createCells(ids, columns);
    createConfirmButton();
    growIn();
    listen(app()->onDeActivatedEvent, on<&AvatarSelectionPanel::silentlyCancel>(this));
    listen(app()->screenManager->currentScreen->onDialogAdded,
           on<&AvatarSelectionPanel::silentlyCancel>(this));
    AndroidBackButton::getInstance()->addBackButtonCurrentAction(on<&AvatarSelectionPanel::cancel>(this));
    AvatarsManager::log("panelAvatarOpen");
}

// ---- what it shows

void AvatarSelectionPanel::createShade() {
    Image* dark = ImageUtil::createSquare(uiAtlas(), ui::blackBackReal,
                                          {0, 0, DeviceInfo::stageWidth(), DeviceInfo::stageHeight(), true});
    dark->setAlpha(0.6);
    _shade = own(
        ButtonUtil::createDisplayObjectsButton(dark, nullptr, {}, on<&AvatarSelectionPanel::cancel>(this)));
    _shade->setName("outside");
    appLayers()->superDialog->addChildAt(_shade, 0);
}

void AvatarSelectionPanel::createFrame() {
    const double from = FRAME_CORNER - OVERLAP_SIZE, width = _width - 2 * from, height = _height - 2 * from;
    const double bottom = _height - FRAME_CORNER;
    addStretched(levelMap::choice_play_frame_el6, {from, from, width, height});
    addStretched(levelMap::choice_play_frame_el2, {from, 0, width, FRAME_CORNER});
    addStretched(levelMap::choice_play_frame_el5, {from, bottom, width, FRAME_CORNER});
    addEnds(levelMap::choice_play_frame_el3, 0, from, height);
    addEnds(levelMap::choice_play_frame_el1, 0, 0, FRAME_CORNER);
    addEnds(levelMap::choice_play_frame_el4, 0, bottom, FRAME_CORNER);
}

/// The avatars that scroll out fade under them. They are half clear, so their pieces must not overlap.
void AvatarSelectionPanel::createVeils() {
    constexpr double INSET = 10, UPPER_Y = 8, UPPER_HEIGHT = 36, LOWER_HEIGHT = 40;
    const double width = _width - 2 * FRAME_CORNER, lowerY = _height - 12 - LOWER_HEIGHT;
    addEnds(levelMap::choice_play_frame_el8, INSET, UPPER_Y, UPPER_HEIGHT);
    addStretched(levelMap::choice_play_frame_el9, {FRAME_CORNER, UPPER_Y, width, UPPER_HEIGHT});
    addEnds(levelMap::choice_play_frame_el11, INSET, lowerY, LOWER_HEIGHT);
    addStretched(levelMap::choice_play_frame_el100, {FRAME_CORNER, lowerY, width, LOWER_HEIGHT});
}

/// A piece of the left side, and its mirror image on the right.
void AvatarSelectionPanel::addEnds(PictureName left, double x, double y, double height) {
    for (const ImageLook& look : {ImageLook{.x = x, .y = y, .touchable = true},
                                  ImageLook{.x = _width - x, .y = y, .scaleX = -1, .touchable = true}})
        addChild(ImageUtil::createNewImage(levelMapAtlas(), left, look))->setHeight(height);
}

void AvatarSelectionPanel::addStretched(PictureName piece, const Rectangle& area) {
    addChild(
        ImageUtil::createSquare(levelMapAtlas(), piece, {area.x, area.y, area.width, area.height, true}));
}

void AvatarSelectionPanel::createCells(const std::vector<int>& ids, int columns) {
    ScrollArea* window = addChild(make<ScrollArea>(_width, _height - WINDOW_TOP - WINDOW_BOTTOM));
    window->setY(WINDOW_TOP);
    const bool hasPhoto = app()->friendsManager->profilePictureBitmap.has_value();
    const int worn = _initialId == AvatarType::FACEBOOK && !hasPhoto ? AvatarType::SANTA : _initialId;
    const Point first = Point{CELL_MARGIN, CELL_MARGIN - WINDOW_TOP} + Point{CELL_SIZE, CELL_SIZE} * 0.5;
    Point place;
    for (int index = 0; index < std::ssize(ids); ++index) {
        const auto [row, column] = std::div(index, columns);
        place = first + Point{column * CELL_PITCH, row * CELL_PITCH};
        AvatarSelectorButton* button = window->content()->addChild(
            make<AvatarSelectorButton>(ids[index], place, on<&AvatarSelectionPanel::choose>(this)));
        if (!AvatarsManager::hasBeenSeen(ids[index])) button->showAsNew();
        if (ids[index] == worn) (_selected = button)->select();
    }
    const bool isLong = std::ssize(ids) > MAX_COLS * MAX_ROWS;
    window->setScrolls(false, isLong);
    if (!isLong) return;
    window->content()
        ->addChild(make<Group>())
        ->setY(place.y + CELL_SIZE / 2 + CELL_MARGIN);  // how far it scrolls
    createVeils();
}

void AvatarSelectionPanel::createConfirmButton() {
    Node* tick = createGraphics(levelMap::btn_change_player_icon_c1, {.touchable = true});
    addChild(make<DisplayContainerButton>(tick, Point{_width / 2, _height},
                                          on<&AvatarSelectionPanel::confirm>(this),
                                          DisplayContainerButton::CENTERED))
        ->setName("confirm");
}

// ---- coming and going

void AvatarSelectionPanel::growIn() {
    content()->setPivot(_width * partBefore(_horizontal), content()->height() * partBefore(_vertical));
    content()->setScaleX(FOLDED.x * fullScale());
    content()->setScaleY(FOLDED.y * fullScale());
    tween(content(), GROW_TIME)
        .to(SCALE_X, fullScale())
        .to(SCALE_Y, fullScale())
        .ease(TransitionsTesk::EASE_LITE_IN_OUT());
    _shade->setAlpha(0);
    tween(_shade, GROW_TIME).to(ALPHA, 1);
}

void AvatarSelectionPanel::shrinkAway() {
    globalClock()->removeTweens(content());
    globalClock()->removeTweens(_shade);
    tween(_shade, GROW_TIME).to(ALPHA, 0);
    tween(content(), GROW_TIME)
        .to(SCALE_X, FOLDED.x * fullScale())
        .to(SCALE_Y, FOLDED.y * fullScale())
        .ease(TransitionsTesk::EASE_LITE_IN_OUT())
        .onComplete(on<&AvatarSelectionPanel::destroy>(this));
}

void AvatarSelectionPanel::destroy() {
    if (!std::exchange(_isSettled, true)) undoChoice();
    QuickView::destroy();
}

// ---- the choice

void AvatarSelectionPanel::choose(TouchButton* button) {
    if (_isSettled) return;
    if (_selected) _selected->deselect();
    _selected = static_cast<AvatarSelectorButton*>(button);
    _selected->select();
    if (_selected->idOfResource == appData()->selectedAvatarId) return;
    selectAvatar(_selected->idOfResource);
    app()->avatarsManager->triggerAvatarRedraw();
}

void AvatarSelectionPanel::confirm() {
    if (std::exchange(_isSettled, true)) return;
    playSound(ClickS);
    if (const int id = appData()->selectedAvatarId; id != _initialId) {
        AvatarsCloudService::save();
        AvatarsManager::log(join("activate[", AvatarType::getLogNameByID(id), "]"));
    }
    shrinkAway();
}

void AvatarSelectionPanel::cancel() {
    if (std::exchange(_isSettled, true)) return;
    if (undoChoice()) app()->avatarsManager->triggerAvatarRedraw();
    shrinkAway();
}

void AvatarSelectionPanel::silentlyCancel() {
    if (std::exchange(_isSettled, true)) return;
    const bool isUndone = undoChoice();
    destroy();
    if (isUndone)
        global<platform::App>()->whenActive(
            on<&AvatarsManager::triggerAvatarRedraw>(app()->avatarsManager.get()));
}

bool AvatarSelectionPanel::undoChoice() {
    if (appData()->selectedAvatarId == _initialId) return false;
    selectAvatar(_initialId);
    return true;
}

}  // namespace game
