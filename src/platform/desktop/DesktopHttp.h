#pragma once
#include "platform/Http.h"

namespace platform {

/// Requests through libcurl. One of the time's workers looks after all that are under way, until none is
/// left.
class DesktopHttp : public Http {
public:
    explicit DesktopHttp(Time* time);

    Job send(const Request& request, Callback<Reply> done) override;

protected:
    ~DesktopHttp() override;

private:
    class Exchange;

    core::Ref<Time> _time;
    std::shared_ptr<Exchange> _exchange;
};

}  // namespace platform
