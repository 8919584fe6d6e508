#pragma once
#include "game/app/remote/BaseConfigSubscriber.h"

namespace game {

/// Gives each feature its part of the server's configuration.
class ParseAllConfigSubscriber : public BaseConfigSubscriber {
public:
    ParseAllConfigSubscriber() : BaseConfigSubscriber(ConfigType::PARSE) {}
    void update(const Value& data) override;
};

}  // namespace game
