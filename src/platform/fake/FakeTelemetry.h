#pragma once
#include "platform/RecordedTelemetry.h"

namespace platform {

/// Analytics and attribution whose mail a test reads.
class FakeTelemetry : public RecordedTelemetry {
public:
    using RecordedTelemetry::RecordedTelemetry;

    std::vector<Value> sent;

    /// The events that went to "analytics" or to "attribution".
    std::vector<std::string> events(std::string_view client) const {
        std::vector<std::string> names;
        for (const Value& record : sent)
            if (const Value* name = record.find(client)) names.push_back(name->text());
        return names;
    }

protected:
    void keep(Value record) override { sent.push_back(std::move(record)); }
};

}  // namespace platform
