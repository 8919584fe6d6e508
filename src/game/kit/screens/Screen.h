#pragma once
#include <vector>

#include "core/Hold.h"
#include "game/app/GameMode.h"
#include "game/kit/resources/ResourceMapper.h"
#include "game/kit/screens/DialogRequest.h"
#include "game/kit/screens/ScreenNames.h"
#include "game/kit/views/View.h"

namespace game {

class Dialog;
class IDisposable;
class IStepable;
class SnowManager;

/// The base of screens, of which one is shown at a time. It has the open dialogs, and a queue of those that
/// want to open by themselves.
///
/// A screen is made while the old one still shows; behind the closed curtain its resources are loaded, and
/// then `add` is called: only now may it draw.
class Screen : public View {
public:
    /// One of ScreenNames.
    explicit Screen(std::string_view name = "") : _name(name) {}
    const std::string& name() const { return _name; }
    /// Whose levels are played here. It holds from the end of the screen before, so that all that is chosen
    /// for this one follows it.
    virtual GameMode::Mode gameMode() const { return GameMode::NORMAL; }

    /// Overrides call their base's first.
    virtual void add();
    void step() override;
    void destroy() override;

    /// Whether the curtain may open when the screen was added. If not, it waits for `gateUnlockedEvent`.
    bool canResumeGate() const { return _canResumeGate; }
    EventSender<> gateUnlockedEvent{this};

    /// No button acts while anybody holds it.
    Lock touchLock;
    bool isTouchLocked() const { return touchLock.isHeld(); }
    /// One tap, one act: a button that acts holds the lock for five steps.
    void lockTouch();

    // Dialogs.

    /// Opens it now. Features call `showDialog`, which also knows what to do between two screens.
    virtual void addDialog(Dialog* dialog);
    EventSender<> onDialogAdded{this};  // before it is open

    /// The open ones, oldest first; one that is closing still counts.
    const std::vector<Ref<Dialog>>& dialogs() const { return _dialogs; }
    bool isHaveActiveDialogs() const { return !_dialogs.empty(); }
    std::vector<std::string> getDialogClassesNames() const;
    /// The oldest open dialog of a class, or nothing.
    template <typename T>
    T* getDialogByClass() const;
    template <typename T>
    bool isHaveDialogByClass() const {
        return getDialogByClass<T>();
    }
    /// Ends that one at once. False when there is none.
    template <typename T>
    bool removeDialogByClass();

    /// Dialogs that want to open by themselves wait here, each once. Nobody is asked before
    /// `startShowDialogsFromQueue`; then one opens after the other, three at most, and the rest is dropped.
    void addDialogQueue(const DialogRequest& request, bool insertAtBeginning = false);
    void removeDialogQueue(const DialogRequest& request);
    void clearDialogsQueue() { _dialogsQueue.clear(); }
    bool isDialogsQueueEmpty() const { return _dialogsQueue.empty(); }
    void startShowDialogsFromQueue();
    /// None opens by itself while anybody holds it, as a flow does between two of its own. What waits comes
    /// afterwards.
    Lock dialogsQueueLock;

    // What belongs to the screen.

    void registerStepable(IStepable* stepable);  // stepped with it
    void unregisterStepable(IStepable* stepable);
    void addToDisposables(IDisposable* disposable);  // disposed with it, the newest first

    // What is loaded for it.

    /// Sets of atlases and libraries.
    virtual std::vector<ResourceLoadLibrary> getResourcesLibraryForDownload() { return {}; }
    /// Sets that its views hold by themselves as `SharedArt`, each as long as it shows something of them.
    virtual std::vector<ResourceLoadLibrary> setsOfViews() { return {}; }
    /// One more file: with the screen, or once that was added, with the next load of its asset manager.
    void loadResource(std::string_view path, AssetManager* assetManager = nullptr);
    const std::vector<std::string>& uniqueResourcesPaths() const { return _uniqueResourcesPaths; }
    /// The single files are there, of a screen that names no sets.
    virtual void onTexturesLoaded() {}
    /// Keeps it as the screen's own.
    void receiveFrondelLibrary(std::string_view libraryName, LibraryFrondel* receivedLibrary);

    /// Another screen is on its way: no dialog opens by itself any more.
    void setRemoveInProgress();

protected:
    void build() override;
    /// A screen that was never added has nothing to end.
    bool hasEnded() const override { return !content() || View::hasEnded(); }

    /// Takes a dialog that has closed off the screen, and ends it.
    virtual void onRemoveDialog(Dialog* dialog);

    virtual BackgroundData backgroundData() const;
    virtual std::string backgroundName() const { return backgroundData().name; }
    /// The background as a set of its own, for screens that name sets.
    virtual ResourceLoadLibrary createResourceForBack() const;
    /// Covers the stage with the background. The screen calls it from `add`, if it wants one.
    virtual void createBackGround();
    /// Snow falls over it.
    virtual void createSnow();

    /// Of the name, in the screen's assets or in others; nothing when it isn't there.
    static Texture* getTexture(std::string_view textureName, AssetManager* assetManager = assets());
    static Atlas* getAtlas(std::string_view atlasName, AssetManager* assetManager = assets());

    Ref<Atlas> atlasDefault;  // the one that bears the screen's name, if there is one
    Ref<LibraryFrondel> animationLibraryDefault;
    Ref<Image> _back;
    Ref<SnowManager> snowManager;
    bool _canResumeGate = true;  // a screen that isn't ready after `add` sets it to false there

private:
    bool isRegistered(const IStepable* stepable) const;
    void giveShadowToNewest();
    void onDialogClosed(Object* dialog);

    std::string _name;
    std::vector<Ref<Dialog>> _dialogs;
    std::vector<DialogRequest> _dialogsQueue;
    int _dialogsShownFromQueue = 0;
    bool _isQueueHeldBack = false, _isRemoveInProgress = false;
    Hold _afterTap;
    int _stepsAfterTap = 0;
    std::vector<Weak<IStepable>> _stepables;
    std::vector<Ref<IDisposable>> _disposables;
    std::vector<std::string> _uniqueResourcesPaths;
};

template <typename T>
T* Screen::getDialogByClass() const {
    for (const auto& dialog : _dialogs)
        if (auto* found = dynamic_cast<T*>(dialog.get())) return found;
    return nullptr;
}

template <typename T>
bool Screen::removeDialogByClass() {
    Dialog* dialog = getDialogByClass<T>();
    if (dialog) onRemoveDialog(dialog);
    return dialog;
}

}  // namespace game
