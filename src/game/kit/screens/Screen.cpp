/*
 * The common ground of screens: what they load, their background, their steps and their end.
 * Before `add` there is no content, so resource paths are only collected; afterwards they are
 * loaded at once. `step` drives dialogs, snow and registered objects, and also counts down the
 * lock after a tap. `destroy` lets go of all of this, and ends with the base class.
 */
#include "game/kit/screens/Screen.h"

#include "engine/assets/AssetManager.h"
#include "engine/scene/Mesh.h"
#include "frondel/LibraryFrondel.h"
#include "game/app/AppLayers.h"
#include "game/app/Application.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/dialogs/Dialog.h"
#include "game/kit/flows/IDisposable.h"
#include "game/kit/flows/IStepable.h"
#include "game/kit/resources/ResourceManager.h"
#include "game/kit/views/ImageUtil.h"
#include "game/kit/views/StandIn.h"
#include "game/kit/views/motion/SnowManager.h"

namespace game {

namespace {

constexpr int TOUCH_LOCK_STEPS = 5;
constexpr int SNOWFLAKES = 90;
/// Of what a background is higher than the screen, so much hangs over at the top.
constexpr double HIDDEN_SKY = 0.64;

}  // namespace

// There is no content yet, so this only notes the path for the loading behind the curtain.
void Screen::build() { loadResource(backgroundData().path); }

void Screen::add() {
    createContent(appLayers()->screen);
    atlasDefault = getAtlas(_name);
    // Set here so that an override, which calls this first, can set it to false afterwards.
    _canResumeGate = true;
}

void Screen::destroy() {
    gateUnlockedEvent.destroy();
    onDialogAdded.destroy();
    atlasDefault = nullptr;
    animationLibraryDefault = nullptr;
    _back = nullptr;
    _uniqueResourcesPaths.clear();
    appLayers()->screen->removeChildren();  // also what others have put there
    // The list is emptied before the loop, so a dialog that changes the screen's list while it
    // ends doesn't disturb it.
    for (const auto& dialog : std::exchange(_dialogs, {})) guarded([&] { dialog->destroy(); });
    const auto disposables = std::exchange(_disposables, {});
    for (auto last = disposables.rbegin(); last != disposables.rend(); ++last) (*last)->dispose();
    _dialogsQueue.clear();
    if (const auto snow = std::exchange(snowManager, nullptr)) snow->destroy();
    _stepables.clear();
    View::destroy();
}

void Screen::setRemoveInProgress() {
    _isRemoveInProgress = true;
    own(touchLock.hold());  // the curtain takes new touches, but a finger may lie on a button already
    clearDialogsQueue();
}

// ---- steps and touches

/// A step may end what comes after it, and even the screen.
void Screen::step() {
    // Goes over a copy, since a step may open or close dialogs. The copy keeps them alive, hence
    // the question whether one has ended meanwhile.
    for (const auto& dialog : std::vector(_dialogs))
        if (!dialog->isDisposed()) dialog->step();
    if (snowManager) snowManager->step();
    // The copy holds weak references: an object may be gone, or have been unregistered by a step
    // before it. When the screen itself ends on the way, its list is empty and the rest is passed
    // over.
    for (const auto& stepable : std::vector(_stepables))
        if (stepable && isRegistered(stepable.get())) stepable->step();
    // From 5, the steps count 4, 3, 2, 1, 0 with the lock held; the sixth reaches -1 and releases
    // it.
    if (_afterTap.isHeld() && --_stepsAfterTap < 0) _afterTap.release();
    if (_isQueueHeldBack && !dialogsQueueLock.isHeld()) startShowDialogsFromQueue();
}

bool Screen::isRegistered(const IStepable* stepable) const {
    // A reference whose object is gone gives null, and so doesn't match a living object.
    return std::ranges::find(_stepables, stepable, &Weak<IStepable>::get) != _stepables.end();
}

void Screen::registerStepable(IStepable* stepable) {
    if (stepable && !isRegistered(stepable)) _stepables.emplace_back(stepable);
}

void Screen::unregisterStepable(IStepable* stepable) {
    std::erase_if(_stepables, [&](const auto& known) { return known.get() == stepable; });
}

void Screen::addToDisposables(IDisposable* disposable) { _disposables.emplace_back(disposable); }

void Screen::lockTouch() {
    // Another call while the lock is held starts the count anew.
    _afterTap = touchLock.hold();
    _stepsAfterTap = TOUCH_LOCK_STEPS;
}

// ---- resources and background

void Screen::loadResource(std::string_view path, AssetManager* assetManager) {
    if (path.empty()) return;
    // Once the screen is added, the resource manager loads the file, and a manager of one's own is
    // allowed.
    if (content()) return app()->resourceManager->loadMidScreenAsset(path, assetManager);
    if (assetManager)
        throw Error("RM: Loading with custom asset manager before screen added is not supported yet");
    _uniqueResourcesPaths.emplace_back(path);
}

void Screen::receiveFrondelLibrary(std::string_view, LibraryFrondel* receivedLibrary) {
    animationLibraryDefault = receivedLibrary;
}

BackgroundData Screen::backgroundData() const { return ResourceMapper::BACK_NORMAL; }

ResourceLoadLibrary Screen::createResourceForBack() const {
    return {.atlasPath = backgroundData().path, .objectName = backgroundName()};
}

void Screen::createBackGround() {
    const std::string name = backgroundName();
    Texture* texture = getTexture(name);
    _back = texture ? ImageUtil::createSpecImage(texture) : StandIn::forImage(name);
    // The larger ratio covers the stage in both directions. A picture of 800 x 1000 on a stage of
    // 1000 x 2000 has ratios 1.25 and 2, and becomes 1600 x 2000.
    _back->setScale(
        std::max(DeviceInfo::stageWidth() / _back->width(), DeviceInfo::stageHeight() / _back->height()));
    // Has to follow the scaling, as it needs the final size. Both differences are zero or
    // negative: if the picture is 100 higher than the stage, y is -64, so 64 hang over at the top
    // and 36 at the bottom.
    _back->setPosition((DeviceInfo::stageWidth() - _back->width()) / 2,
                       HIDDEN_SKY * (DeviceInfo::stageHeight() - _back->height()));
    content()->addChild(_back);
}

void Screen::createSnow() {
    // Kept as a member because `step` moves it and `destroy` ends it.
    snowManager = make<SnowManager>(SNOWFLAKES);
    addChild(snowManager);
}

Texture* Screen::getTexture(std::string_view textureName, AssetManager* assetManager) {
    return assetManager ? assetManager->texture(textureName) : nullptr;
}

Atlas* Screen::getAtlas(std::string_view atlasName, AssetManager* assetManager) {
    return assetManager ? assetManager->atlas(atlasName) : nullptr;
}

}  // namespace game
