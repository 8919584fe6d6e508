#pragma once
#include "game/events/common/PrizeBar.h"

namespace game {

class ProgressHeroAnimations;

/// A lamp for each thing that can be bought, with the presents on the way and the last one at its end.
class BuildEventProgressBar : public QuickView {
public:
    /// The lamps of what was bought since then light up.
    void update(Callback<> done);

private:
    void build() override;
    Group* createLamps();
    std::vector<Prize> createPrizes();
    void light(double value);
    void shine();

    std::vector<Ref<Movie>> _lamps;
    Ref<Group> _shines;
    Ref<PrizeBar> _bar;
    Ref<ProgressHeroAnimations> _hero;
};

}  // namespace game
