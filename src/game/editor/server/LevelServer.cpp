/*
 * Posts a form to the level server and turns what comes back into a `LevelServerReply`. A
 * transport problem, a bad status or unreadable XML counts as no answer, so the caller can't know
 * whether the request took effect. A readable reply with status "error" is an answer, but a
 * refusal.
 */
#include "game/editor/server/LevelServer.h"

#include "game/app/Config.h"
#include "platform/Http.h"

namespace game {

namespace {

/// Without one in the settings, the stand-in's.
std::string levelServerUrl() {
    const std::string& named = Config::CONFIG().levelServerUrl;
    return named.empty() ? join("https://levels", global<platform::Http>()->standInDomain()) : named;
}

std::string textOf(const LevelServerForm& form) {
    std::string text;
    // Gives text such as levelId=7&pageNum=2. Only the values are encoded, so the names must be
    // plain words.
    for (const auto& [name, value] : form)
        text += join(text.empty() ? "" : "&", name, '=', platform::encodeForUrl(value));
    return text;
}

LevelServerReply read(const platform::Reply& reply) {
    const auto lost = [](std::string_view why) {
        return LevelServerReply{.problem = join("Editor Levels Loader Error, ", why), .hasAnswered = false};
    };
    if (!reply.problem.empty()) return lost(reply.problem);
    if (!reply.isOk()) return lost(join("status ", reply.status));
    std::string problem;
    auto element = parseXml(reply.body, &problem);
    if (!element) return lost(problem);
    LevelServerReply answer{std::move(*element)};
    if (answer.element.attribute("status") == "error") {
        const std::string& reason = answer.element.attribute("msg");
        // A refusal without a reason still needs some text, because `isGranted` takes an empty
        // problem for success.
        answer.problem = reason.empty() ? "The level server refuses" : reason;
    }
    return answer;
}

}  // namespace

platform::Job postToLevelServer(std::string_view action, std::string_view type, const LevelServerForm& form,
                                Callback<LevelServerReply> done) {
    const platform::Request request{
        .method = "POST",
        .url = join(levelServerUrl(), "/dev/index.php?action=", action, "&type=", type),
        .body = textOf(form),
        .contentType = "application/x-www-form-urlencoded"};
    return global<platform::Http>()->send(
        request, always([done](const platform::Reply& reply) { done(read(reply)); }));
}

}  // namespace game
