#pragma once

namespace game {

/// Not built yet: adverts that fill the screen.
class AdUtils {
public:
    enum When { ALWAYS, FROM_LEVEL_10 };
    /// At the end of a level.
    static void showFullscreenAd(When) {}
};

}  // namespace game
