#pragma once
// Not all of it is called yet: the rest waits for a phone, which has mail, pages and ratings.
#include "platform/Device.h"
#include "platform/Prompt.h"

namespace game {

/// What lies outside the game: its page in the store, our own pages, and others. The device opens them, and
/// the game goes on behind.
class Pages {
public:
    /// Only a page, a store or a mail: any other address is refused.
    static void open(std::string_view url);
    static void openPrivacyPolicy();
    static void openTerms();
    static void openStoreForUpdate();
    static void openStoreForRating();

    /// Inside the game, where the device can do that. A store's page always leads out: `onClosed` tells.
    static void showWebView(std::string_view url, platform::Area area = {-1, -1, 1, 1},
                            core::Callback<> onClosed = {});

    static bool canAskToRate();
    /// In the device's own window. A yes opens the store.
    static void askToRate(const platform::Prompt::RateTexts& texts,
                          core::Callback<platform::Prompt::Rated> done);
    /// Counts a chance to ask. It is taken the 5th time, and every 10th up to 100, until the player has
    /// rated.
    static bool tryToShowRatingDialog();
};

}  // namespace game
