#pragma once

namespace game {

/// Books a lost level, while its board is still there: events and logs hear of it. The loss itself was
/// counted when the level began.
class FailuresDataCalculator {
public:
    /// Once, with the stars that the level's star bar shows.
    static void calculateAndWriteData(int starsOnBar);
};

}  // namespace game
