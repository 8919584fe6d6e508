#pragma once
#include "core/Record.h"
#include "platform/Reports.h"
#include "platform/Time.h"

namespace platform {

/// No service listens here: what the game sends to both is kept as records, so that one can see it.
///     {"analytics":"level_start","parameters":{"level":3}}
///     {"attribution":"pp_action","parameters":{"action":"op_terms"}}
class RecordedTelemetry : public Telemetry {
public:
    explicit RecordedTelemetry(Time* time) : _time(time) {}

    bool isThere = true;
    /// What the attribution service answers when it has started; without a type, nothing.
    std::string answerType, answerData;
    static constexpr auto fields = core::record<&RecordedTelemetry::isThere, &RecordedTelemetry::answerType,
                                                &RecordedTelemetry::answerData>();

    bool isSupported() const override { return isThere; }
    void event(std::string_view name, const Value& parameters) override;
    void setUser(std::string_view id) override;
    void setProperty(std::string_view name, std::string_view value) override;
    void startAttribution(const Keys& keys) override;
    void attribute(std::string_view name, std::string_view json) override;
    void setCustomer(std::string_view id) override;
    void openedWith(std::string_view url) override;

protected:
    virtual void keep(Value record) = 0;

    const core::Ref<Time> _time;

private:
    void toAnalytics(Value record);
    void toAttribution(Value record);

    bool _isAttributionStarted = false;
};

}  // namespace platform
