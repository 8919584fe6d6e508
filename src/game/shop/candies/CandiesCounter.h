#pragma once
#include <optional>

#include "game/kit/views/QuickView.h"

namespace game {

class SmartTextField;

/// How many candies the player has. Its owner puts it on a layer.
class CandiesCounter : public QuickView {
public:
    static constexpr Point CANDY_MIDDLE{40, 54};

    /// It may show another number until the next change: the one from before a candy that is still flying.
    explicit CandiesCounter(Point place, std::optional<int> viewCount = {})
        : _place(place), _viewCount(viewCount) {}

    void updateCount();

    /// From above the screen into the row of the counters.
    void slideIn();
    /// It ends out of sight.
    void slideOut();

protected:
    void build() override;

private:
    Point _place;
    std::optional<int> _viewCount;
    Ref<SmartTextField> _text;
};

}  // namespace game
