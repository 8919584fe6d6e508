/*
 * Opens pages outside the game or in a web view, and decides when to ask for a rating. Most ways
 * lead through open(), which does nothing where the platform offers no links. showWebView() sends
 * store pages, and links that fail the platform's check, to open() instead. The counter behind the
 * rating question is saved at each try and so goes on after a restart.
 */
#include "game/mobile/links/Pages.h"

#include "game/app/Config.h"
#include "game/app/Framework.h"
#include "game/mobile/MobileData.h"
#include "game/mobile/QZMobileUtils.h"
#include "platform/Business.h"
#include "platform/WebViews.h"

namespace game {

namespace {

using Rated = platform::Prompt::Rated;

constexpr int LAST_RATING_CHANCE = 100;

struct OpenWebView {
    platform::Job job;
};

void openPolicyPage(std::string_view action, std::string_view page) {
    QZMobileUtils::registerAttributionEvent("pp_action", Value::record({{"action", action}}));
    Pages::open(page);
}

bool isStorePage(std::string_view url) {
    const auto beginsWith = [url](const std::string& start) {
        // Any text starts with an empty one, so without this check a setting left empty would turn
        // all links into store pages.
        return !start.empty() && url.starts_with(start);
    };
    return beginsWith(Config::CONFIG().storePages) || beginsWith(Config::CONFIG().otherStorePages);
}

void setRatingCounter(int count) {
    MobileData::instance().ratingCounter = count;
    MobileData::instance().save();
}

}  // namespace

void Pages::open(std::string_view url) {
    if (auto* links = global<platform::Links>()) links->open(url);
}

void Pages::openPrivacyPolicy() { openPolicyPage("op_privacy_policy", Config::CONFIG().privacyPolicyPage); }
void Pages::openTerms() { openPolicyPage("op_terms", Config::CONFIG().termsPage); }
void Pages::openStoreForUpdate() { open(join("market://details?id=", Config::CONFIG().googleid)); }

void Pages::openStoreForRating() {
    if (canAskToRate()) openStoreForUpdate();
}

void Pages::showWebView(std::string_view url, platform::Area area, Callback<> onClosed) {
    auto* views = global<platform::WebViews>();
    if (!views || isStorePage(url) || !platform::isSafeLink(url)) return open(url);
    // The job is kept in a singleton because it has to outlive this call, and the callback needs
    // it to end the view.
    singleton<OpenWebView>()->job = views->show(url, area, [onClosed](std::string_view next) {
        if (!isStorePage(next)) return platform::isSafeLink(next);
        // A store page ends the view: it opens outside, the caller hears of the closing, and the
        // view gets the same false as for a link that fails the check.
        open(next);
        onClosed();
        singleton<OpenWebView>()->job.cancel();
        return false;
    });
}

// ---- rating

bool Pages::canAskToRate() {
    const auto* prompt = global<platform::Prompt>();
    return prompt && prompt->isSupported();
}

void Pages::askToRate(const platform::Prompt::RateTexts& texts, Callback<Rated> done) {
    // Without a prompt, done isn't called, so callers can't wait for it.
    if (!canAskToRate()) return;
    const auto onAnswer = [done](Rated answer) {
        // Comes before the store opens, so that the caller's counter is saved before the player
        // leaves the game.
        done(answer);
        if (answer == Rated::YES) openStoreForRating();
    };
    global<platform::Prompt>()->askToRate(texts, always(onAnswer)).detach();
}

bool Pages::tryToShowRatingDialog() {
    // Asks at the tries 5, 10, 20 and so on up to 100. A counter of 4 becomes 5 and asks, 5
    // becomes 6 and doesn't. From 101 on it is cut to 100 and raised to 101 again, so it neither
    // grows nor asks.
    const int chance = std::min(MobileData::instance().ratingCounter, LAST_RATING_CHANCE) + 1;
    setRatingCounter(chance);
    if (chance > LAST_RATING_CHANCE || (chance != 5 && chance % 10 != 0)) return false;
    askToRate({}, always([](Rated answer) {
                  // Puts the counter past the last chance, which ends the question for good.
                  if (answer == Rated::YES) setRatingCounter(LAST_RATING_CHANCE + 1);
              }));
    return true;
}

}  // namespace game
