/*
 * Turns records into JSON requests and each reply into one call of either `success` or `error`.
 * Post only forms the address of a class and goes on to Call, which builds the request, sends it
 * and lets answer() choose the callback.
 */
#include "game/cloud/Parse.h"

#include "core/Context.h"
#include "core/Json.h"
#include "core/Text.h"
#include "game/app/Config.h"
#include "platform/Http.h"
#include "platform/Time.h"

namespace game {

using namespace core;

namespace {

constexpr int IDLE_SECONDS = 15;

platform::Request requestFor(const std::string& url, std::string_view method, const Value& params) {
    platform::Request request;
    request.method = method;
    request.url = url;
    request.contentType = "application/json";
    request.idleSeconds = IDLE_SECONDS;
    request.headers.emplace_back("X-Parse-Application-Id", Config::CONFIG().backendApplicationId);
    if (!params.isNone()) request.body = toJson(params);
    return request;
}

void answer(const platform::Reply& reply, const Parse::Success& success, const Parse::Failure& error) {
    std::string problem = reply.problem;
    // An OK reply with an empty body still ends in `error`, with whatever text reply.problem
    // holds. When the body doesn't parse, the parser can put its own reason into `problem`.
    if (reply.isOk() && !reply.body.empty())
        if (const auto data = parseJson(reply.body, JsonForm::PLAIN, &problem)) return success(*data);
    error(problem);
}

}  // namespace

void Parse::Post(std::string_view className, const Value& record, Success success, Failure error) {
    Call(join(Config::CONFIG().backendUrl, "classes/", className), "POST", record, std::move(success),
         std::move(error));
}

void Parse::Call(const std::string& url, std::string_view method, const Value& params, Success success,
                 Failure error) {
    auto* http = global<platform::Http>();
    if (!http || Config::CONFIG().backendUrl.empty()) {
        // Posted instead of called, so that a caller hears of the failure after Call has returned,
        // just as with a real reply.
        global<platform::Time>()->post([error = std::move(error)] { error("There is no server"); });
        return;
    }
    const auto replied = [success = std::move(success), error = std::move(error)](
                             const platform::Reply& reply) { answer(reply, success, error); };
    http->send(requestFor(url, method, params), always(replied)).detach();
}

}  // namespace game
