#pragma once
#include "game/app/Framework.h"
#include "game/levels/PreLevelData.h"

namespace game {

class Screen;
struct LevelAnswer;

/// The one way to begin a level, of the campaign or of an event, for the first time or again: it is loaded,
/// and then whoever has it starts it. If it can't be loaded, the player is told and the screen stays.
///     make<PreLevelPlayResolver>()->resolveAction({.levelNum = 3});
class PreLevelPlayResolver : public Object {
public:
    /// `onNotStarted` is called when the player stays: without the level, or without a life.
    explicit PreLevelPlayResolver(Callback<> onNotStarted = {}) : _onNotStarted(std::move(onNotStarted)) {}

    void resolveAction(const PreLevelData& data);

private:
    void start(const PreLevelData& data) const;

    Callback<> _onNotStarted;
};

/// The campaign's side of it, which the play room supplies. See `OwnLevels::start`.
Ref<Screen> startCampaignLevel(const PreLevelData& data);

/// The player gets a notice, on the screen that is coming if one is, and the developers an error.
void tellThatLevelIsNotLoaded(int levelNum, const LevelAnswer& answer);

/// The player has closed the dialog before a level. After a win that leads to the map; elsewhere nowhere.
class PreLevelCancelPlayResolver : public Object {
public:
    void resolveAction(const PreLevelData& data);
};

}  // namespace game
