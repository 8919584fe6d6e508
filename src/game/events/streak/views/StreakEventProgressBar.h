#pragma once
#include "game/kit/views/QuickView.h"

namespace game {

class StreakCheckPoint;

/// The wins in a row, from the bottom up, around 0 0. It moves on from where the player saw it last: it rises
/// and unlocks bombs, or falls, locks them, and shakes what it lies in.
class StreakEventProgressBar : public QuickView {
public:
    StreakEventProgressBar(Atlas* atlas, LibraryFrondel* library);

    /// The count has been seen now.
    void destroy() override;

private:
    void build() override;
    Node* drawAt(PictureName picture, double y, Align vertical);
    void createTrack();
    void createFill();
    void createMarks();

    bool isFalling() const { return _currentVictoriesCount < _lastSeenVictoriesCount; }
    void revealCheckPoints();
    void moveFill();
    void followFill();
    void onArrived();
    void shake(double reach);

    int _currentVictoriesCount, _lastSeenVictoriesCount;
    Ref<Node> _fill, _surface, _topCap;
    std::vector<Ref<StreakCheckPoint>> _checkPoints;
};

}  // namespace game
