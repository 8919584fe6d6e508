/*
 * Asks the backend for "config" or, in a build without a server, reads JSON text from the remote
 * values and wraps it under "params", so that both ways end in onReply().
 */
#include "game/cloud/server/ParseConfig.h"

#include "core/Json.h"
#include "game/app/Config.h"
#include "game/cloud/server/Parse.h"
#include "platform/Reports.h"

namespace game {

void ParseConfig::fetchData() {
    if (!Parse::hasServer()) return fetchWithoutServer();
    Parse::Call(Config::CONFIG().backendUrl + "config", "GET", {},
                on(this, [this](const Value& reply) { onReply(reply); }), on(this, [this] { onFailed(); }));
}

void ParseConfig::fetchWithoutServer() {
    auto* service = global<platform::RemoteValues>();
    if (!service || !service->isSupported()) return;
    _fetch = service->fetch(on(this, [this, service] {
        const auto params = parseJson(service->text("server").value_or(""));
        params ? onReply(Value::record({{"params", *params}})) : fetchErrorEvent.dispatch();
    }));
}

void ParseConfig::onReply(const Value& reply) {
    if (reply["params"].isNone()) return onFailed();
    _data = reply["params"];
    _failures = 0;
    fetchSuccessEvent.dispatch();
}

void ParseConfig::onFailed() {
    // Failures one to four in a row ask again; from the fifth on none does, until a good reply
    // sets the count back to 0.
    if (++_failures < RETRIES) fetchData();
    fetchErrorEvent.dispatch();
}

}  // namespace game
