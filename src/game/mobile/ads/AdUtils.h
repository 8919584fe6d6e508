#pragma once
#include "core/Callback.h"

namespace game {

/// The advert at the end of a level.
class AdUtils {
public:
    enum When { ALWAYS, FROM_LEVEL_10 };
    /// `done` is called when the game goes on: at once where no advert is due.
    static void showFullscreenAd(When when, core::Callback<> done = {});

private:
    static void adsWasShown();
};

}  // namespace game
