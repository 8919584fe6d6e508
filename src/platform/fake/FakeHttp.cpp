/*
 * Holds each request in `_exchanges` until an answer, its time-out or its cancelled job takes it
 * out. Answers come from `server` at once or from the test later, and both go through
 * `_time->post` to `deliver`.
 */
#include "platform/fake/FakeHttp.h"

#include "core/Error.h"
#include "core/Text.h"

namespace platform {

std::vector<Request> FakeHttp::waiting() const {
    std::vector<Request> requests;
    for (const auto& [number, exchange] : _exchanges)
        if (!exchange.isAnswered) requests.push_back(exchange.request);
    return requests;
}

void FakeHttp::answer(std::string_view partOfUrl, const Reply& reply) {
    // Numbers rise with each request, so the first match is the oldest.
    for (const auto& [number, exchange] : _exchanges)
        if (!exchange.isAnswered && exchange.request.url.find(partOfUrl) != std::string::npos)
            return answer(number, reply);
    throw core::Error(core::join("No request waits that has \"", partOfUrl, "\" in its address"));
}

void FakeHttp::answer(Number number, const Reply& reply) {
    // The entry stays until delivery, but no longer counts as waiting, so a second answer goes to
    // another request.
    _exchanges.at(number).isAnswered = true;
    _time->post([http = core::Weak<FakeHttp>(this), number, reply] {
        if (http) http->deliver(number, reply);
    });
}

void FakeHttp::deliver(Number number, const Reply& reply) {
    // Taken out before `done` runs, so whichever of answer and time-out comes second finds nothing
    // and `done` is called once.
    const auto exchange = _exchanges.extract(number);
    if (!exchange.empty()) exchange.mapped().done(reply);
}

Job FakeHttp::send(const Request& request, Callback<Reply> done) {
    const Number number = ++_lastNumber;
    Exchange& exchange = _exchanges[number] = {request, std::move(done)};
    exchange.patience =
        _time->after(1000.0 * request.idleSeconds,
                     core::on(this, [this, number] { deliver(number, {.problem = "Timeout was reached"}); }));
    // Asked only now, because `answer` needs the entry in the table.
    if (const auto reply = server ? server(request) : std::nullopt) answer(number, *reply);
    return Job([http = core::Weak<FakeHttp>(this), number] {
        if (http) http->_exchanges.extract(number);  // not erased: what it holds may end other jobs
    });
}

}  // namespace platform
