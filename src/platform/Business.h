#pragma once
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "core/EventSender.h"
#include "core/Value.h"
#include "platform/Job.h"

/// Where money and friends come from: adverts, the store, the social network. Each can be missing.
namespace platform {

using core::Callback;
using core::EventSender;
using core::Value;

enum class AdKind { INTERSTITIAL, REWARDED, BANNER };
enum class AdMoment { LOADED, LOAD_FAILED, SHOWN, OPENED, REWARDED, CLOSED, SHOW_FAILED };

struct AdEvent {
    AdKind kind = AdKind::INTERSTITIAL;
    AdMoment moment = AdMoment::LOADED;

    bool operator==(const AdEvent&) const = default;
};

/// Adverts. No event is repeated; "rewarded" counts before "closed", and some networks send it too late.
/// While an advert covers the game, the game may be told that it is in the background.
class Ads : public core::Object {
public:
    virtual bool isSupported() const = 0;
    virtual void start(std::string_view key) = 0;
    /// Watches for adverts that misbehave. Before `start`, so that it sees the first one.
    virtual void startQualityMonitor(std::string_view key) = 0;
    /// Lets the networks learn which of their adverts has brought this player.
    virtual void registerForAttribution() = 0;
    /// For a developer: the service tells in its own log what is missing of it.
    virtual void checkIntegration() = 0;
    virtual void setConsent(bool isGiven) = 0;
    /// Tells the service that the game goes on, or rests.
    virtual void resumed() = 0;
    virtual void paused() = 0;

    virtual void loadInterstitial() = 0;
    virtual bool isInterstitialLoaded() const = 0;
    virtual void showInterstitial(std::string_view placement) = 0;
    virtual bool isRewardedAvailable() const = 0;
    virtual void showRewarded() = 0;

    virtual void loadBanner(bool isAtTop) = 0;
    virtual void showBanner() = 0;
    virtual void hideBanner() = 0;
    virtual void destroyBanner() = 0;

    EventSender<AdEvent> happened{this};
};

struct Price {
    std::string text;
    double amount = 0;
};

struct Purchase {
    std::string product, transaction;

    bool operator==(const Purchase&) const = default;
};

/// The device's store. The player's money is gone when a purchase is reported, and what was bought must reach
/// the player exactly once, whenever the game is ended:
///     1. grant it and note its transaction in the same saved state
///     2. `finish` it when that state is on the disk
/// What isn't finished is reported again at the next start. If its transaction is noted already, only the
/// second step was missing.
class Shop : public core::Object {
public:
    virtual bool canPay() const = 0;
    virtual bool isBusy() const = 0;  // with a purchase
    /// Whether the player has ever paid. It is kept, until a new player begins on this device.
    virtual bool isPayer() const = 0;
    virtual void setPayer(bool isPayer = true) = 0;

    /// Asks for the prices of all that the game sells. Nothing else can be bought.
    virtual void load(const std::vector<std::string>& products) = 0;
    /// By product; nothing until they have loaded.
    virtual const std::map<std::string, Price>* prices() const = 0;
    /// As the store writes prices here.
    virtual std::string format(double amount) const = 0;

    /// One answer follows: purchased, failed or cancelled. The store hands the event's JSON to the
    /// attribution service when the player has paid.
    virtual void buy(std::string_view product, std::string_view event) = 0;
    virtual void finish(const Purchase& purchase) = 0;

    /// Also without a request. Purchases that came before anybody listened wait.
    virtual void listenToPurchases(Callback<Purchase> listener) = 0;
    EventSender<std::string> failed{this}, cancelled{this};  // the product
};

struct Login {
    enum class Result { SUCCESS, CANCELLED, FAILED } result = Result::FAILED;
    std::string user{}, token{};  // the token is a secret: it reaches no log and no plain store
    double expires = 0;
    std::vector<std::string> permissions{}, declined{};
};

struct GraphReply {
    Value data{};
    int errorCode = 0;
    std::string error{};

    bool isOk() const { return error.empty(); }
};

/// What is shared: a link, or a picture (PNG) with a hashtag.
struct Share {
    std::string link{}, picture{}, hashtag{};
};

class Social : public core::Object {
public:
    virtual bool isSupported() const = 0;
    virtual void start() = 0;  // throws where the service is broken
    virtual bool isLoggedIn() const = 0;
    virtual void logIn(const std::vector<std::string>& permissions, Callback<Login> done) = 0;
    virtual void logOut() = 0;
    /// Who is logged in, also since an earlier start.
    virtual std::optional<Login> session() const = 0;
    /// Of that player; nothing when the network doesn't tell.
    virtual std::optional<std::string> firstName() const = 0;

    /// The network's data: ask("/me/friends", "first_name", …)
    [[nodiscard]] virtual Job ask(std::string_view path, std::string_view fields,
                                  Callback<GraphReply> done) = 0;

    enum class Shared { YES, CANCELLED, FAILED };
    virtual bool canSharePicture() const = 0;
    virtual void share(const Share& share, Callback<Shared> done) = 0;
};

/// Pages outside the game: "https:", "mailto:" and "market:" addresses; anything else is refused.
class Links : public core::Object {
public:
    virtual bool open(std::string_view url) = 0;
};

/// Whether an address is one of these, and holds nothing that doesn't belong into an address.
bool isSafeLink(std::string_view url);

/// "mailto:…", in which no text can add a receiver.
std::string mailUrl(std::string_view to, std::string_view subject, std::string_view body);

}  // namespace platform
