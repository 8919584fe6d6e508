/*
 * Keeps downloaded files in the device's storage under plain names, and the levels in memory as
 * parsed XML too. Reading, writing and dating a file all go through cachePath, which gives no path
 * for a name that isn't plain. A higher levelsVersion makes checkLevelsFile ask cacheURL for the
 * file, and onLevelsArrived then parses it, replaces the levels in memory, writes the file and
 * saves the version, in that order.
 */
#include "game/mobile/updates/CachedFiles.h"

#include "game/app/Config.h"
#include "game/kit/tools/TimeUtils.h"
#include "game/mobile/MobileData.h"
#include "game/mobile/QZMobileUtils.h"
#include "platform/Files.h"
#include "platform/Http.h"

namespace game {

namespace {

using platform::Root;

constexpr const char* LEVELS_FILE = "levels.xml";

std::optional<platform::Path> cachePath(std::string_view fileName) {
    return CachedFiles::isFileName(fileName) ? platform::Path::from(fileName) : std::nullopt;
}

std::optional<platform::Files::Stat> cacheStat(std::string_view fileName) {
    const auto path = cachePath(fileName);
    return path ? global<platform::Files>()->stat(Root::STORAGE, *path) : std::nullopt;
}

}  // namespace

bool CachedFiles::isFileName(std::string_view name) {
    // "levels.xml" passes, while "a/b.xml", "c:x" and "a..b" don't. The sign is unsigned because
    // bytes above 0x7F, as in UTF-8 letters, could otherwise be negative and count as control
    // signs.
    const auto isForbidden = [](unsigned char sign) {
        return sign < ' ' || sign == 0x7F || sign == '/' || sign == '\\' || sign == ':';
    };
    return !name.empty() && name.find("..") == name.npos && std::ranges::none_of(name, isForbidden);
}

bool CachedFiles::isThere(std::string_view fileName) { return cacheStat(fileName).has_value(); }

bool CachedFiles::isFresh(std::string_view fileName, double days) {
    const auto file = cacheStat(fileName);
    // With 1 day, a file written 23 hours ago is fresh, and one written 24 hours ago no longer is.
    return file && TimeUtils::now().milliseconds - file->modified < TimeUtils::daystoMs(days);
}

std::optional<std::string> CachedFiles::getCachedFile(std::string_view fileName) {
    const auto path = cachePath(fileName);
    return path ? global<platform::Files>()->read(Root::STORAGE, *path) : std::nullopt;
}

bool CachedFiles::write(std::string_view fileName, std::string_view bytes) {
    const auto path = cachePath(fileName);
    return path && global<platform::Files>()->write(*path, bytes);
}

void CachedFiles::download(const std::string& url, Callback<std::string> done) {
    const auto onReply = [done](const platform::Reply& reply) {
        // A failed reply ends here without a word to the caller, and the copy on the disk stays as
        // it was.
        if (reply.isOk()) done(reply.body);
    };
    if (auto* http = global<platform::Http>())
        http->send({.url = url, .followsRedirects = true}, always(onReply)).detach();
}

void CachedFiles::cacheURL(const std::string& url, const std::string& fileName, double refreshDays) {
    if (isFresh(fileName, refreshDays)) return;
    if (fileName == LEVELS_FILE)
        download(url, on<&CachedFiles::onLevelsArrived>(this));
    else
        download(url, on(this, [fileName](const std::string& text) { write(fileName, text); }));
}

// ---- the levels

void CachedFiles::checkLevelsFile(const Value& remote) {
    const int version = remote["levelsVersion"].integer();
    // Until a version has been saved, ten times the build's own stands in: for build 120, levels
    // 1200 are not asked for, but 1201 are.
    const int known = MobileData::instance().levelsversion.value_or(Config::CONFIG().version * 10);
    if (!Config::CONFIG().cachelevelsxml || version <= known) return;
    _comingLevelsVersion = version;
    cacheURL(join(QZMobileUtils::staticFilesBase(), "/", LEVELS_FILE), LEVELS_FILE);
}

/// The version counts only once its file is on the disk: otherwise that would never be fetched again.
void CachedFiles::onLevelsArrived(const std::string& text) {
    auto levels = parseXml(text);
    // A text that can't be parsed changes nothing, neither in memory nor on the disk.
    if (!levels) return;
    _levels = std::move(levels);
    _areLevelsNew = true;
    if (!write(LEVELS_FILE, text)) return;
    MobileData::instance().levelsversion = _comingLevelsVersion;
    MobileData::instance().save();
}

const XmlElement* CachedFiles::getLevelsXML() {
    // Asking for the levels marks them as seen, until the next ones arrive.
    _areLevelsNew = false;
    if (!_levels) _levels = parseXml(getCachedFile(LEVELS_FILE).value_or(""));
    // The pointer leads into _levels, whose content is replaced when new levels arrive, so callers
    // shouldn't keep it.
    return _levels ? &*_levels : nullptr;
}

}  // namespace game
