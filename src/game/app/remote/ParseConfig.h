#pragma once
#include "game/app/remote/BaseConfigGetter.h"

namespace game {

/// The configuration that our server keeps.
class ParseConfig : public BaseConfigGetter {
public:
    ParseConfig() : BaseConfigGetter(ConfigType::PARSE) {}
    void fetchData() override;

private:
    static constexpr int RETRIES = 5;

    void onReply(const Value& reply);
    void onFailed();

    int _failures = 0;  // in a row, over all fetches
};

}  // namespace game
