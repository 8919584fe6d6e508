#pragma once
#include "game/app/remote/BaseConfigGetter.h"
#include "platform/Job.h"

namespace game {

/// The configuration that our server keeps. A build without a server finds it among the values of the
/// configuration service, under "server".
class ParseConfig : public BaseConfigGetter {
public:
    ParseConfig() : BaseConfigGetter(ConfigType::PARSE) {}
    void fetchData() override;

private:
    static constexpr int RETRIES = 5;

    void fetchWithoutServer();
    void onReply(const Value& reply);
    void onFailed();

    platform::Job _fetch;
    int _failures = 0;  // in a row, over all fetches
};

}  // namespace game
