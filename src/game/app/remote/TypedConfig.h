#pragma once
#include "core/EventSender.h"
#include "core/Value.h"

namespace game {

/// Where a remote configuration comes from.
enum class ConfigType { PARSE, FB_REMOTE };  // our server; the configuration service

/// For whom it is meant, as some configurations say in "payerType".
enum ConfigPayerType { PAYER_TYPE_ALL, PAYER_TYPE_NON_PAYER, PAYER_TYPE_PAYER };

/// The last configuration that came from one source.
class TypedConfig : public core::Object {
public:
    explicit TypedConfig(ConfigType type) : configType(type) {}

    const ConfigType configType;
    const core::Value& data() const { return _data; }

    /// None, which stands for a failure, and what is the same as before change nothing. What has none
    /// anywhere inside is never the same.
    void setData(const core::Value& data);

    core::EventSender<> updatedEvent{this};

private:
    core::Value _data;
};

}  // namespace game
