#pragma once

namespace game {

/// Every size and position in code is in design units: pixels of the factor-4 assets, 1536 to the width of
/// the screen. Small screens run at scale factor 2, with half as many stage units. `adaptSize` leads from
/// design to stage units.
class DeviceAdapt {
public:
    /// 2 or 4. Throws as long as nobody has set it.
    static int scaleFactor();
    static void setScaleFactor(int scaleFactor);

    /// Stage units in a design unit; libraries take it for their coordinates.
    static double multiply();
    static double adaptSize(double size) { return size * multiply(); }
    static double deAdaptsize(double size) { return size / multiply(); }

    /// Stretches a place that was laid out for a screen of 3:4 to one of this height in stage units. Design
    /// units stay design units.
    static double adaptY(double y, int height);
};

}  // namespace game
