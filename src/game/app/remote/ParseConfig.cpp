#include "game/app/remote/ParseConfig.h"

#include "game/app/Config.h"
#include "game/cloud/Parse.h"

namespace game {

void ParseConfig::fetchData() {
    Parse::Call(Config::CONFIG().backendUrl + "config", "GET", {},
                on(this, [this](const Value& reply) { onReply(reply); }), on(this, [this] { onFailed(); }));
}

void ParseConfig::onReply(const Value& reply) {
    if (reply["params"].isNone()) return onFailed();
    _data = reply["params"];
    _failures = 0;
    fetchSuccessEvent.dispatch();
}

void ParseConfig::onFailed() {
    if (++_failures < RETRIES) fetchData();
    fetchErrorEvent.dispatch();
}

}  // namespace game
