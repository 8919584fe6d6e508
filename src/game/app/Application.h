#pragma once
#include <optional>
#include <string>

#include "core/Value.h"
#include "game/app/LevelPackInitData.h"
#include "game/app/Singleton.h"

namespace game {

class ABTestManager;
class AdManager;
class AppData;
class AppLayers;
class AppLooper;
class AppleSignInManager;
class AvatarsManager;
class BundlesManager;
class Cheats;
class CloudManager;
class CommonLoad;
class DeactivationManager;
class FbHelper;
class FbManager;
class FriendsManager;
class GameBlocker;
class GamePlayConfig;
class Gate;
class IPrivacyManager;
class ImageLoader;
class LeaderBoardManager;
class LevelDataProvider;
class LevelsManager;
class LocalNotificationManager;
class LogHelper;
class MusicManager;
class OfflineLogController;
class OnlineTimeManager;
class ParseDB;
class PlayerLevelsProgressManager;
class RateUsManager;
class ResourceManager;
class RewardedAdsManager;
class Screen;
class ScreenManager;
class SoundManager;
class SpecialEventsManager;
class SpecialOffersManager;
class StarterPacksManager;
class StatisticManager;
class TimeBoostersManager;

/// A directory of names: all managers, what is loaded, and the signals that concern everybody. Reach it by
/// `app()`. The order in which it is filled stands in AppStart.
class Application : public Singleton {
public:
    // There from the beginning.
    Ref<AdManager> ads;
    Ref<IPrivacyManager> privacyManager;
    Ref<ScreenManager> screenManager;

    // Made by the start, in this order.
    Ref<SoundManager> snd;
    Ref<MusicManager> mus;
    Ref<DeactivationManager> deactivateManager;
    Ref<LogHelper> logHelper;
    Ref<LevelDataProvider> levelDataProvider;
    Ref<LeaderBoardManager> leaderBoardManager;
    Ref<AppData> data;
    Ref<OfflineLogController> logController;
    Ref<ParseDB> parseDB;
    Ref<AvatarsManager> avatarsManager;
    Ref<FriendsManager> friendsManager;
    Ref<PlayerLevelsProgressManager> playerProgressManager;
    Ref<CloudManager> cloudManager;
    Ref<AppleSignInManager> appleSignIn;
    Ref<OnlineTimeManager> onlineTimeManager;
    Ref<StatisticManager> statisticManager;
    Ref<ABTestManager> abTestManager;
    Ref<BundlesManager> bundlesManager;
    Ref<SpecialEventsManager> eventsManager;
    Ref<SpecialOffersManager> specialOffersManager;
    Ref<StarterPacksManager> starterPacksManager;
    Ref<RateUsManager> rateUsManager;
    Ref<ImageLoader> imageLoaderForFriends, imageLoaderForMe;
    Ref<GameBlocker> gameBlocker;
    Ref<FbHelper> fbHelper;  // both only once the privacy policy is accepted
    Ref<FbManager> fbManager;
    Ref<AppLooper> looper;
    Ref<AppLayers> layers;
    Ref<GamePlayConfig> gamePlayConfig;
    Ref<LevelsManager> levelsManager;
    Ref<CommonLoad> commonLoad;  // nothing once the interface has loaded
    Ref<ResourceManager> resourceManager;
    Ref<RewardedAdsManager> rewardedAdsManager;
    Ref<TimeBoostersManager> timeBoostersManager;
    Ref<LocalNotificationManager> localNotificationManager;
    Ref<Cheats> cheats;  // for developers

    // Set by whoever loads or shows them.
    Ref<Group> appRoot;
    Ref<Gate> gate;            // the curtain, while a screen changes
    Ref<AssetManager> assets;  // of the current screen
    Ref<AssetManager> commonAssets;
    Ref<Atlas> uiAtlas, ui2Atlas, commonAtlas, gateAtlas;
    Ref<LibraryFrondel> gateLib, uiLib, ui2Lib, gameLib, levelMapAnimationLib;

    std::optional<Date> buildDate;
    bool wasNeverPlayed = false;              // before this run
    bool wasLoadedToResponsiveState = false;  // the curtain has opened once
    std::optional<Date> sessionStartedTimeStamp, deactivateTimeStamp;
    std::string fbLocation;  // where the last social login was offered
    bool isIAPPromoActive = false;
    bool isIFAUpdated = false;
    double windPower = 0;  // drives the snow to the side

    EventSender<> assetsLoadedEvent{this};  // a curtain has closed, and something lies ready behind it
    EventSender<> onActivatedEvent{this}, onDeActivatedEvent{this}, onNewSessionStarted{this};
    EventSender<std::string> itemPurchasedEvent{this};  // the product
    EventSender<> onFirstPurchaseEvent{this}, firstPurchaseInStorySaleEvent{this};
    EventSender<> goldenPotPurchaseSuccessEvent{this}, diamondsInPotAddedEvent{this},
        diamondsInPotClearedEvent{this};
    EventSender<> buyLivesDialogShownEvent{this}, buyLivesDialogHiddenEvent{this};
    EventSender<> showPlusSignEvent{this}, hidePlusSignEvent{this};
    EventSender<> onFbConnected{this};

    /// Ignored while a curtain is up.
    void changeScreen(Screen* screenToChangeTo, bool withGate = true);
    /// To the map of levels, also from there.
    void goToMap(const LevelPackInitData& visit = {}, bool withGate = true);

    /// The player's first run, up to the end of the first level.
    bool isFirstLaunch() const;
    bool canLogInitialStep() const;

protected:
    void build() override;
};

}  // namespace game
