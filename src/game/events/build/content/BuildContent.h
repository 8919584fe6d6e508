#pragma once
#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "game/app/Framework.h"
#include "game/app/saves/GiftData.h"
#include "game/app/saves/ObjectMapper.h"

/// What a build event is made of: the four files of its bundle, merged and checked, as one value.
namespace game {

/// A movie of the location's library, and others that come with it.
struct UpgradeResourceData {
    std::string resource;
    int layerIndex = 0;
    /// Of a transition: without a list those that stand there stay, with an empty one they go.
    std::optional<std::vector<UpgradeResourceData>> subResources;
    bool removeSubResourceBefore = false;

    static constexpr auto fields =
        core::record<&UpgradeResourceData::resource, &UpgradeResourceData::layerIndex,
                     &UpgradeResourceData::subResources, &UpgradeResourceData::removeSubResourceBefore>();
};

/// How a thing looks in one of its states, and how it gets there.
struct BuildEventStateResourceData : UpgradeResourceData {
    int id = -1;
    std::vector<UpgradeResourceData> openStates;
    std::optional<UpgradeResourceData> transitionIn, transitionOut, onStateAnimation;
    Point startEffectPosition;  // from the thing's place

    static constexpr auto fields =
        UpgradeResourceData::fields +
        core::record<&BuildEventStateResourceData::id, &BuildEventStateResourceData::openStates,
                     &BuildEventStateResourceData::transitionIn, &BuildEventStateResourceData::transitionOut,
                     &BuildEventStateResourceData::onStateAnimation,
                     &BuildEventStateResourceData::startEffectPosition>();
};

/// Another thing must have come so far first.
struct UpgradeObjectDependency {
    int parentId = 1, id = 1;

    static constexpr auto fields =
        core::record<&UpgradeObjectDependency::parentId, &UpgradeObjectDependency::id>();
};

/// What a state costs.
struct BuildEventStateData {
    int id = 0, parentId = 0;  // within its thing, from 1; and that thing
    int cost = 0;
    bool open = false;  // from the start
    std::string logName;
    bool showShare = false;  // then a photo is offered
    std::optional<UpgradeObjectDependency> buyButtonDependency = UpgradeObjectDependency();
    std::optional<UpgradeObjectDependency> appearanceDependency = UpgradeObjectDependency();

    static constexpr auto fields =
        core::record<&BuildEventStateData::id, &BuildEventStateData::parentId, &BuildEventStateData::cost,
                     &BuildEventStateData::open, &BuildEventStateData::logName,
                     &BuildEventStateData::showShare, &BuildEventStateData::buyButtonDependency,
                     &BuildEventStateData::appearanceDependency>();
};

/// A thing of the location, which light returns to step by step.
struct BuildEventUpgradeObjectsConfig {
    int id = -1;
    std::string name;
    Point position, buyButtonPosition;  // the second from the first
    Point tutorialHighlightPosition;
    double tutorialHighlightScale = 1;
    Point screenshotOffset;
    std::vector<BuildEventStateResourceData> statesResources;  // state 1 stands first
    std::vector<BuildEventStateData> statesData;

    static constexpr auto fields =
        core::record<&BuildEventUpgradeObjectsConfig::id, &BuildEventUpgradeObjectsConfig::name,
                     &BuildEventUpgradeObjectsConfig::position,
                     &BuildEventUpgradeObjectsConfig::buyButtonPosition,
                     &BuildEventUpgradeObjectsConfig::tutorialHighlightPosition,
                     &BuildEventUpgradeObjectsConfig::tutorialHighlightScale,
                     &BuildEventUpgradeObjectsConfig::screenshotOffset,
                     &BuildEventUpgradeObjectsConfig::statesResources>();

    int lastState() const { return static_cast<int>(statesResources.size()); }
    const BuildEventStateResourceData& look(int state) const { return statesResources.at(state - 1); }
    const BuildEventStateData& rules(int state) const { return statesData.at(state - 1); }
};

/// What the lessons at the location point at.
struct BuildEventTutorialConfig {
    int tutorialMainParentId = 0, tutorialThreeParentId = 0, tutorialThreeMinLevel = 0;

    static constexpr auto fields = core::record<&BuildEventTutorialConfig::tutorialMainParentId,
                                                &BuildEventTutorialConfig::tutorialThreeParentId,
                                                &BuildEventTutorialConfig::tutorialThreeMinLevel>();
};

/// A present on the way, after so many purchases.
struct BuildEventGiftData {
    int progress = 0;
    std::vector<GiftData> giftsData;

    static constexpr auto fields =
        core::record<&BuildEventGiftData::progress, &BuildEventGiftData::giftsData>();
    /// What can be given now.
    std::vector<GiftData> safeGiftsData() const;
};

/// The presents, and who stands behind them.
struct BuildEventGiftsData {
    std::vector<BuildEventGiftData> gifts;
    Point characterOffset;
    double characterScale = 1;

    static constexpr auto fields =
        core::record<&BuildEventGiftsData::gifts, &BuildEventGiftsData::characterOffset,
                     &BuildEventGiftsData::characterScale>();
};

/// What differs in the look from event to event.
struct BuildEventUISettingsData {
    std::string locationBackground, levelBackground;  // "{0}" stands for the event's name
    std::string gameplayElementName, gameplayTopBack, gameplayBottomBack;
    uint32_t gateTextColor = 0, welcomeDialogTitleColor = 0, welcomeTimerColor = 0;
    uint32_t completeDialogTitleColor = 0, completeDialogTitleShadowColor = 0, completeDialogCounterColor = 0;
    uint32_t generalDialogTitleColor = 0, generalTextColor = 0, livesDialogDescriptionColor = 0;
    uint32_t upgradePriceTextColor = 0x9E590C, gameplayTextColor = 0x23378F;
    std::optional<Point> priceLabelPosition;

    static constexpr auto fields = core::record<
        &BuildEventUISettingsData::locationBackground, &BuildEventUISettingsData::levelBackground,
        &BuildEventUISettingsData::gameplayElementName, &BuildEventUISettingsData::gameplayTopBack,
        &BuildEventUISettingsData::gameplayBottomBack, &BuildEventUISettingsData::gateTextColor,
        &BuildEventUISettingsData::welcomeDialogTitleColor, &BuildEventUISettingsData::welcomeTimerColor,
        &BuildEventUISettingsData::completeDialogTitleColor,
        &BuildEventUISettingsData::completeDialogTitleShadowColor,
        &BuildEventUISettingsData::completeDialogCounterColor,
        &BuildEventUISettingsData::generalDialogTitleColor, &BuildEventUISettingsData::generalTextColor,
        &BuildEventUISettingsData::livesDialogDescriptionColor,
        &BuildEventUISettingsData::upgradePriceTextColor, &BuildEventUISettingsData::gameplayTextColor,
        &BuildEventUISettingsData::priceLabelPosition>();
};

struct BuildContent {
    std::string event;
    std::vector<BuildEventUpgradeObjectsConfig> objects;  // number 1 stands first
    BuildEventTutorialConfig tutorial;
    BuildEventGiftsData presents;
    BuildEventUISettingsData settings;

    /// Of the files that `json` reads by their names. Throws when something is missing or doesn't fit.
    static BuildContent read(const std::string& event, const std::function<Value(const std::string&)>& json);

    const BuildEventUpgradeObjectsConfig* find(int objectId) const;
    int totalUpgrades() const;
};

}  // namespace game
