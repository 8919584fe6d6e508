/*
 * Fetches a file's bytes from the installation, the cache or the server and parses them in the
 * background. load() picks the place, and parse() takes the bytes from each of them; a failure on
 * the way ends as a null answer. _job holds the step under way, first the reading and then the
 * parsing, so replacing it ends either.
 */
#include "game/levels/files/LevelsFileLoader.h"

#include "core/Json.h"
#include "core/Log.h"
#include "game/app/Application.h"
#include "game/app/IPrivacyManager.h"
#include "platform/Http.h"

namespace game {

std::optional<platform::Path> LevelsFileLoader::checked(std::string_view path) {
    return path.starts_with("levels/") ? platform::Path::from(path) : std::nullopt;
}

void LevelsFileLoader::load(LevelsSource source, std::string_view path, Depth depth, Callback<Content> done) {
    using platform::Root;
    // The old job goes first, so that it can't answer the new callback with the old file.
    _job = {};
    _path = prefixString(source).append(path);
    _depth = depth;
    _done = std::move(done);
    const auto file = checked(path);
    auto* files = global<platform::Files>();
    if (!file)
        _done(nullptr);
    else if (source == PARSE_CONFIG_ID)
        download(*file);
    else if (source == CACHE_CONFIG_ID)
        _job = files->readLater(Root::STORAGE, *file, on<&LevelsFileLoader::parse>(this));
    else
        _job = files->readLater(Root::INSTALL, platform::Path("assets") / *file,
                                on<&LevelsFileLoader::parse>(this));
}

void LevelsFileLoader::download(const platform::Path& path) {
    const std::string server = prefixString(PARSE_CONFIG_ID);
    if (server.empty() || !app()->privacyManager->isPolicyAccepted()) return _done(nullptr);
    _job = global<platform::Http>()->send({.url = server + path.text()},
                                          on(this, [this](const platform::Reply& reply) {
                                              parse(reply.isOk() ? std::optional(reply.body) : std::nullopt);
                                          }));
}

void LevelsFileLoader::parse(const std::optional<platform::Bytes>& bytes) {
    if (!bytes) return _done(nullptr);
    constexpr int PACKS_AND_THEIR_LISTS = 2;
    const auto content = std::make_shared<Value>();
    // Stands for text that parses but isn't a record, say a list; the parser can put its own words
    // here when it fails.
    const auto problem = std::make_shared<std::string>("It is no record");
    // Runs beside the game, so it gets copies of the text and the depth and touches no member; the
    // result passes through the shared content.
    const auto read = [content, problem, text = *bytes, depth = _depth] {
        auto value = depth == WHOLE ? parseJson(text, JsonForm::PLAIN, problem.get())
                                    : outlineJson(text, PACKS_AND_THEIR_LISTS, problem.get());
        if (value) *content = std::move(*value);
    };
    const auto answer = [this, content, problem] {
        if (!content->isRecord()) log(Level::WARNING, _path, " can't be read. ", *problem);
        _done(content->isRecord() ? content : nullptr);
    };
    _job = global<platform::Time>()->inBackground(read, on(this, answer));
}

}  // namespace game
