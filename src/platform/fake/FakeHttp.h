#pragma once
#include <functional>
#include <map>
#include <optional>

#include "platform/Http.h"

namespace platform {

/// The network in the hands of a test. What nobody answers ends by itself, as with a server that is silent.
class FakeHttp : public Http {
public:
    explicit FakeHttp(Time* time) : _time(time) {}

    /// Knows what to say at once, or gives nothing: then the request waits for `answer`.
    std::function<std::optional<Reply>(const Request&)> server;

    /// What waits for an answer, in the order of asking.
    std::vector<Request> waiting() const;
    /// To the first one that waits and has this in its address. It arrives with the time's next delivery.
    void answer(std::string_view partOfUrl, const Reply& reply);

    Job send(const Request& request, Callback<Reply> done) override;

private:
    using Number = int;

    struct Exchange {
        Request request;
        Callback<Reply> done;
        bool isAnswered = false;
        Job patience{};  // ends with the request's own time-out
    };

    void answer(Number number, const Reply& reply);
    void deliver(Number number, const Reply& reply);

    core::Ref<Time> _time;
    Number _lastNumber = 0;
    std::map<Number, Exchange> _exchanges;
};

}  // namespace platform
