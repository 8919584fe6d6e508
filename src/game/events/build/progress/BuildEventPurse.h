#pragma once
#include <optional>

#include "game/app/Framework.h"
#include "game/events/build/content/BuildContent.h"

namespace game {

class BoostersModel;

/// What a purchase has changed. All of it is saved already, and only has to be shown.
struct BoughtUpgrade {
    const BuildEventUpgradeObjectsConfig& object;
    const BuildEventStateData& state;  // the new one
    Ref<BoostersModel> present;        // that it has reached, or nothing
    bool isLast = false;               // all is done now
};

/// The currency of the event in play, and what the player mends with it. What the last level has paid is his
/// at once, but can't be spent before he has seen it.
class BuildEventPurse : public Object {
public:
    static BuildEventPurse* getInstance() { return singleton<BuildEventPurse>(); }

    int arriving() const { return _arriving; }
    int shown() const;
    void onArrived() { _arriving = 0; }
    void earn(int amount);
    /// The record of the event is another one, or has another sum.
    void follow(bool isAnotherRecord);

    /// The thing is the next, and can be paid.
    bool canBuy(int objectId) const;
    /// So many things in a row can be paid, with so much more.
    int affordable(int more = 0) const;
    /// State, price, present and log row, in one save. Nothing when it can't be bought.
    std::optional<BoughtUpgrade> buy(int objectId);

private:
    int _arriving = 0;
};

/// The short way to it.
inline BuildEventPurse* buildPurse() { return BuildEventPurse::getInstance(); }

}  // namespace game
