#pragma once
#include "game/events/collection/rewards/CollectionRewardStep.h"

namespace game {

class CrownsPanel;
class RewardItem;

/// Up to six items that a reward has brought. New ones fly to the album, doubles become crowns.
class DroppedItemsStep : public CollectionRewardStep {
public:
    /// Crowns that the steps behind it will show aren't counted yet.
    DroppedItemsStep(std::vector<SetItem> items, int laterCrowns)
        : _items(std::move(items)), _laterCrowns(laterCrowns) {}

    /// What their doubles have earned.
    static int crownsOf(const std::vector<SetItem>& items);

    void startHideAnimation() override;

private:
    /// What each has brought, as it was at that moment.
    static bool isDouble(const SetItem& item) { return item.amount > 1; }

    void begin() override;
    std::vector<Point> places() const;
    void flyToAlbum(RewardItem* view, size_t index, double delay);
    void turnToCrowns(RewardItem* view, const SetItem& item, double delay);
    void flyToPanel(Node* crown);
    void onGone();
    void showPanel();

    std::vector<SetItem> _items;
    int _laterCrowns;
    std::vector<Ref<RewardItem>> _views;
    Ref<CrownsPanel> _panel;
    size_t _openedCount = 0, _goneCount = 0;
};

}  // namespace game
