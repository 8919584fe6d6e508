#pragma once
#include <optional>
#include <span>

#include "game/app/saves/GiftData.h"
#include "game/kit/views/QuickView.h"

namespace game {

class BonusIcon;
class TimeBoosterElement;

/// The player's boosters, which slide up from the foot of the screen so that particles have somewhere to
/// land. They can't be touched.
class LandingPanel : public QuickView {
public:
    struct Row;
    /// The pre-level boosters if one is among the gifts, or else those of the board, or nothing.
    static const Row* rowFor(const std::vector<GiftData>& gifts);

    explicit LandingPanel(const Row& row) : row(row) {}
    const Row& row;

    /// Where the booster comes to rest, if it is here.
    std::optional<Point> placeOf(std::string_view bonusName) const;
    void updateView();
    /// It ends when it is below the screen.
    void hide();

protected:
    void build() override;

private:
    double restingY() const;
    View* createBooster(std::string_view name);

    std::vector<Ref<View>> _boosters;
    std::vector<Ref<BonusIcon>> _buttons;
    std::vector<Ref<TimeBoosterElement>> _tiles;
};

}  // namespace game
