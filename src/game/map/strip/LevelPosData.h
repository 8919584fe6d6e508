#pragma once
#include "engine/scene/Geometry.h"
#include "game/app/Framework.h"
#include "game/app/Singleton.h"

namespace game {

/// Where the levels lie on the strip. The path winds down the screen and up again every eleven levels, so
/// every place follows from a number, and nothing is searched. Who has done n levels stands at level n + 1.
class LevelPosData : public Singleton {
public:
    static constexpr int PatternCount = 22;  // the levels of a part
    static constexpr double PART_WIDTH = 1936;

    /// All, except for a new player of the experiment, who sees only a little way ahead.
    static int levelsCount();
    static int partsCount() { return getPathIndexByLevelNum(levelsCount()) + 1; }
    static int getPathIndexByLevelNum(int level) { return (level - 1) / PatternCount; }

    /// The middle of a button in its part, counted from 0.
    static Point getButtonPoint(int indexInPart);
    static double buttonScale();

    /// On the whole strip: the button after so many levels, and the corner of the avatars that stand there.
    static Point getIconPositionByNumber(int levelsDone);
    static Point getFBIconPositionByNumber(int levelsDone);

protected:
    void build() override;

private:
    // The band of the screen that the path fills. It is measured once: a banner that goes moves no level.
    double _top = 0, _height = 0;
};

}  // namespace game
