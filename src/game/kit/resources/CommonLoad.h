#pragma once
#include "engine/assets/AssetManager.h"
#include "game/kit/views/Controller.h"
#include "platform/Job.h"

namespace game {

/// Loads what is needed before anything can be shown, the curtain and the texts, and later the interface,
/// once.
class CommonLoad : public Controller {
public:
    EventSender<> loadedEvent{this};

    /// Loads the interface if nobody has asked for it yet, and calls once when it is there, perhaps at once.
    void loadUI(Callback<> onLoaded = {});
    EventSender<> loadedUIEvent{this};
    /// The same for those who may come when this loader has long done its work and is gone.
    static void whenUIIsLoaded(Callback<> action);
    bool wasUILoadingStarted() const { return _isUILoading; }
    bool wasUILoadingFinished() const { return _isUILoaded; }

    /// What boards show. Their screens call it when they are added, because their resources are new each
    /// time.
    static void assignCommonAtlas();
    static void releaseCommonAtlas();
    /// The fonts of boards, of the common atlas.
    static void initFonts();

protected:
    void build() override;

private:
    void load();
    void onLoaded();
    void retryOrGiveUp();
    void loadInterface();
    void onInterfaceLoaded();
    void enqueue(std::string_view path);
    void onError(const AssetManager::Problem& problem);

    Ref<AssetManager> _assets;
    int _testsLeft, _loadsLeft, _interfaceLoadsLeft;
    platform::Job _nextTest;
    bool _isUILoading = false, _isUILoaded = false;
};

}  // namespace game
