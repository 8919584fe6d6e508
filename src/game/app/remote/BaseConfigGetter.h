#pragma once
#include "game/app/Framework.h"
#include "game/app/remote/TypedConfig.h"

namespace game {

/// A source of remote configuration.
class BaseConfigGetter : public Object {
public:
    explicit BaseConfigGetter(ConfigType type) : configType(type) {}

    const ConfigType configType;
    /// What came last; none before.
    const Value& getData() const { return _data; }
    /// Ends with one of the two events, or with both when only some of it could be read; never inside this
    /// call.
    virtual void fetchData() = 0;

    EventSender<> fetchSuccessEvent{this}, fetchErrorEvent{this};

protected:
    Value _data;
};

}  // namespace game
