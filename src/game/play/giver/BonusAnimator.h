#pragma once
#include "game/app/saves/GiftData.h"
#include "game/kit/views/QuickView.h"
#include "game/play/giver/ParticleCountStrategy.h"

namespace game {

class LandingPanel;
class OpeningBonus;

/// The giver: bonuses open on the screen, and fly to their counters bit by bit. Each particle is credited as
/// it lands, and none after the giver's end: what must not be lost is granted by a `BoostersModel` instead.
/// Its owner puts it at the stage's 0 0.
class BonusAnimator : public QuickView {
public:
    struct Item {
        GiftData gift;
        Point startPos = {};  // from the middle of the screen, and its particles from their spawn point
    };

    ParticleCountStrategy particleCountStrategy = generalParticleCount;

    /// Darkens the screen, and takes all touches and the back key until the next run has ended.
    void onSelectedPanel();
    /// A run that is asked for while particles fly joins theirs. Without a location nothing is logged.
    void startBoostersAnimation(const std::vector<Item>& items, Point particleSpawn,
                                std::string_view logLocation = {});
    /// All has landed and is saved; at once if there is nothing to give.
    EventSender<> EventBonusesEndFly{this};
    /// The boosters stay after a run, for the next one.
    void hideBoosters();

protected:
    // For the skins of events.

    /// Around 0 0; nothing for what has no picture.
    virtual Node* createIcon(std::string_view bonusName);
    virtual OpeningBonus* createOpeningBonus(const GiftData& gift);
    virtual Group* particleParent() { return content(); }
    /// Of a run's particles, from the moment when its bonuses have opened.
    virtual double getDelay(int index) const { return 0.2 + 0.15 * index; }
    virtual Point getEndPoint(std::string_view bonusName) const;
    virtual Path getPath(std::string_view /*bonusName*/, Point /*start*/, Point end) const {
        return Path({end});
    }
    virtual void addBonus(const GiftData& share);

private:
    void showBoosters(const std::vector<GiftData>& gifts);
    void open(const Item& item);
    void launch(const GiftData& share, Point start);
    void onLanded(const GiftData& share);
    void endRun();
    void lighten();

    int _particlesToLand = 0;
    std::vector<std::pair<std::string, std::vector<GiftData>>> _giftsToLog;  // with their locations
    std::vector<Ref<OpeningBonus>> _openingBonuses;
    Ref<LandingPanel> _panel;
    Ref<Node> _blackBack, _shadow;
    Ref<OwnedHold> _oldDiamondCount, _backKey;
};

}  // namespace game
