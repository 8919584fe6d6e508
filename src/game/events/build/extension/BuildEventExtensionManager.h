#pragma once
#include "game/events/build/extension/BuildEventExtension.h"

namespace game {

/// Sells more time for the event in play, and keeps when it was offered.
class BuildEventExtensionManager : public Object {
public:
    static BuildEventExtensionManager* getInstance() { return singleton<BuildEventExtensionManager>(); }

    /// How an event stands with it, now.
    static BuildEventOffer offerFor(const BuildEventSavedData& event);
    static BuildEventExtensionLocalData& saved();

    bool isOffered() const;
    std::optional<Date> offerEnd() const;
    void onShown();
    /// In this run of the program, by itself or by a tap.
    bool wasShown() const { return _wasShown; }
    const BuildEventExtensionData& extensionData() const { return *_extensionData; }
    /// For developers, who look at all four.
    void setExtensionData(const BuildEventExtensionData& offered) { _extensionData = &offered; }

    /// Which event was offered more time, for the request to keep: the store may answer when another runs.
    static Value extendedEvent();
    /// It was paid for. The event returns, if it was over.
    void extend(const BuildEventExtensionData& bought, const Value& event);
    /// Bought days that the player hasn't seen coming. They do so on the map, one by one.
    int arrivingDays = 0;

private:
    const BuildEventExtensionData* _extensionData = &BuildEventExtensionData::usual();
    bool _wasShown = false;
};

/// The short way to it.
inline BuildEventExtensionManager* theBuildExtension() { return BuildEventExtensionManager::getInstance(); }

}  // namespace game
