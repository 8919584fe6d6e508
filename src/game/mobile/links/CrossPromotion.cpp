/*
 * Keeps a list of games with their pictures, picks one by chance and opens its page in the store.
 * setGames() replaces the list and starts the loading; a picture that isn't in memory comes from a
 * file less than a week old or else from the server. getPromoImage() has to come first, because it
 * sets _picked, on which the large picture and openPromoGame() depend. Downloads end later, and
 * until then the getters may return null.
 */
#include "game/mobile/links/CrossPromotion.h"

#include "game/app/Config.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/tools/RandomUtil.h"
#include "game/mobile/QZMobileUtils.h"
#include "game/mobile/links/Pages.h"
#include "game/mobile/updates/CachedFiles.h"
#include "platform/Files.h"
#include "platform/Http.h"

namespace game {

namespace {

constexpr double PICTURES_FRESH_DAYS = 7;

// The start "S", the store id "abc" and the game id "g1" give
// "S/abc?pid=af_cross_promotion&af_siteid=g1&c=g1". The store id is encoded so that a "?" or "&"
// in it can't change the parameters.
std::string attributionLink(std::string_view start, std::string_view storeId) {
    const std::string& game = Config::CONFIG().gameid;
    return join(start, "/", platform::encodeForUrl(storeId), "?pid=af_cross_promotion&af_siteid=", game,
                "&c=", game);
}

// The result tells whether the bytes were a picture. load() relies on it twice: to fall back to
// the server, and to write no file that can't be decoded.
bool keepIfPicture(std::map<std::string, Bitmap>& pictures, const std::string& name,
                   const std::optional<std::string>& bytes) {
    auto picture = bytes ? decodePicture(*bytes) : std::nullopt;
    if (picture) pictures[name] = std::move(*picture);
    return picture.has_value();
}

}  // namespace

void CrossPromotion::setGames(const std::vector<std::string>& names,
                              const std::vector<std::string>& storeIds) {
    _games.clear();
    // Lists of unequal length are cut to the shorter one: three names and two ids give two games
    // at most. The names become parts of file names, hence the check.
    for (size_t i = 0; i < std::min(names.size(), storeIds.size()); ++i)
        if (CachedFiles::isFileName(names[i]) && !storeIds[i].empty())
            _games.push_back({names[i], storeIds[i]});
    // All large pictures are requested before the small ones. Neighbours with the same name share
    // a request: A, A, B loads A once, though A keeps both places in the list.
    for (const auto loadPicture : {&CrossPromotion::loadLargePicture, &CrossPromotion::loadSmallPicture})
        for (size_t i = 0; i < _games.size(); ++i)
            if (i == 0 || _games[i].name != _games[i - 1].name) (this->*loadPicture)(_games[i].name);
}

// ---- the pictures

void CrossPromotion::loadLargePicture(const std::string& name) {
    const bool isUpright = DeviceInfo::shape().orientation == ScreenShape::PORTRAIT;
    load(_large, name, join("promo_", name, "_fs.png"),
         join(name, DeviceInfo::TABLET() ? "_tablet" : "_phone", isUpright ? "_portrait" : "_landscape",
              ".jpg"));
}

/// The game may have come with one, which serves until another is kept.
void CrossPromotion::loadSmallPicture(const std::string& name) {
    const std::string file = join("promo_", name, ".png");
    const auto shipped = platform::Path::from(join("assets/", name, ".png"));
    if (shipped && !_small.contains(name) && !CachedFiles::isThere(file))
        keepIfPicture(_small, name, global<platform::Files>()->read(platform::Root::INSTALL, *shipped));
    load(_small, name, file, name + ".png");
}

void CrossPromotion::load(Pictures& pictures, const std::string& name, const std::string& file,
                          const std::string& path) {
    if (pictures.contains(name)) return;
    if (CachedFiles::isFresh(file, PICTURES_FRESH_DAYS) &&
        keepIfPicture(pictures, name, CachedFiles::getCachedFile(file)))
        return;
    // The strings are captured by value because the reply may come after the caller's have gone.
    // The map is a member, _small or _large, and lives as long as this object.
    CachedFiles::download(join(QZMobileUtils::staticFilesBase(), "/", platform::encodeForUrl(path)),
                          on(this, [&pictures, name, file](const std::string& bytes) {
                              if (keepIfPicture(pictures, name, bytes)) CachedFiles::write(file, bytes);
                          }));
}

// ---- showing them

const Bitmap* CrossPromotion::getPromoImage() {
    if (_games.empty()) return nullptr;
    const size_t start = RandomUtil::generateRandom(0, static_cast<int>(_games.size()));
    // Goes round the list from a random start: with three games and start 2 it tries 2, 0 and 1.
    // If none has a small picture, _picked is the last one tried.
    for (size_t step = 0; step < _games.size(); ++step) {
        _picked = _games[(start + step) % _games.size()];
        if (_small.contains(_picked.name)) break;
    }
    return look(_small);
}

const Bitmap* CrossPromotion::getPromoInterstitial() {
    return _games.empty() || _picked.name.empty() ? nullptr : look(_large);
}

const Bitmap* CrossPromotion::look(const Pictures& pictures) const {
    // Requested for its effect on the service's count, so the reply is ignored.
    CachedFiles::download(attributionLink(Config::CONFIG().attributionImpressionUrl, _picked.storeId), {});
    const auto found = pictures.find(_picked.name);
    // A std::map doesn't move its entries, so the pointer outlasts the arrival of other pictures.
    return found == pictures.end() ? nullptr : &found->second;
}

void CrossPromotion::openPromoGame() const {
    if (!_picked.name.empty()) showAppInStore(_picked.storeId);
}

void CrossPromotion::showAppInStore(std::string_view storeId) {
    Pages::open(attributionLink(Config::CONFIG().attributionLinkUrl, storeId));
}

}  // namespace game
