#pragma once
#include <array>
#include <optional>
#include <vector>

#include "game/calendar/IEventsManager.h"
#include "game/levels/booking/GamePlayProgress.h"

namespace game {

/// For those who tune the levels: while the server asks for it, each level of the map that ends is reported,
/// with how far its goals had come at three of its moves. Once it is on, it stays on for this run.
class AdaptiveSystemComplexManager : public Object, public IEventsManager {
public:
    static constexpr size_t POINTS = 3;  // further checkpoints are ignored

    static AdaptiveSystemComplexManager* getInstance() { return singleton<AdaptiveSystemComplexManager>(); }

    /// A board was built.
    void initLevelCheckPoints();
    /// A turn has ended.
    void tryToLogProgress(int moveNum);
    void logProgress(bool isVictory) const;

    /// The move, below the last, that is nearest to so many percent of a level's moves; the earlier of two.
    static int moveAtPercent(int percent, int moves);
    const std::vector<int>& moveCheckPoints() const { return _moveCheckPoints; }
    /// In percent; 0 where the level never came.
    const std::array<int, POINTS>& totalProgress() const { return _totalProgress; }

private:
    bool isReady() const override { return _isOn; }
    void refreshEventData() override;

    bool _isOn = false;
    std::vector<int> _checkPoints;  // percents of a level's moves

    std::optional<GamePlayProgress> _playerProgress;
    std::vector<int> _moveCheckPoints;
    std::array<int, POINTS> _totalProgress{};
};

}  // namespace game
