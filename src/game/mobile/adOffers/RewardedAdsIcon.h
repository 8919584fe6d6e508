#pragma once
#include "game/kit/views/QuickView.h"

namespace game {

class IconColumn;
class IconRedNotificationCounter;

/// On the map: a diamond for a video, and how many are left today. It goes when there are none.
class RewardedAdsIcon : public QuickView {
public:
    /// Nothing while there is no such offer.
    static QuickView* create(IconColumn& column);

protected:
    void build() override;

private:
    void onTouched();
    void refresh();

    Ref<IconRedNotificationCounter> _badge;
};

}  // namespace game
