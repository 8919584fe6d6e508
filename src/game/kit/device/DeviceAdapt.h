#pragma once

namespace game {

/// Which files suit the screen. Every size and place in code is in design units, 1536 to the width of every
/// screen: the pixels of the files of scale factor 4. Those of factor 2, for small screens, have half the
/// pixels and know it, so nothing is ever converted.
class DeviceAdapt {
public:
    /// 2 or 4. Throws as long as nobody has set it.
    static int scaleFactor();
    static void setScaleFactor(int scaleFactor);

    /// Stretches a place that was laid out for a screen of 3:4 to one of this height.
    static double adaptY(double y, int height) { return y * height / 2048; }
};

}  // namespace game
