#pragma once
#include "game/kit/views/Controller.h"
#include "game/levels/files/LevelsFileLoader.h"

namespace game {

/// Keeps the saved configuration of levels up to date: first with the one that came with the game, then, once
/// the player has accepted the privacy policy, with the server's.
class ConfigGetterController : public Controller {
public:
    /// The shipped one is merged before this returns, so levels can be had while the server takes its time.
    void startGetConfigs(Callback<bool /*isUsable*/> done);

    /// The saved one. It begins anew from the shipped one when the player's state was cleared.
    LevelsConfigVO& config();
    /// The shipped one; not valid when it can't be read.
    const LevelsConfigVO& getLocalConfig() const { return _local; }
    bool isParseGot() const { return _isParseGot; }
    bool isAssetsConfigUsed();
    bool needUpdateFiles();

private:
    void fixLocalOldBadData();
    void getParseConfig();
    void onParseConfig(const LevelsFileLoader::Content& content);

    const Ref<LevelsFileLoader> _loader = make<LevelsFileLoader>();
    LevelsConfigVO _local;
    bool _isParseGot = false;
    Callback<bool> _done;
};

}  // namespace game
