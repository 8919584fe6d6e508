#include "platform/desktop/DesktopHttp.h"

#include <map>
#include <mutex>

#include "platform/desktop/Transfer.h"

namespace platform {

/// What is under way. Its callbacks stay on the main thread, the transfers belong to the worker, and what
/// stands below the lock goes from one to the other.
class DesktopHttp::Exchange : public std::enable_shared_from_this<Exchange> {
public:
    using Number = Transfer::Number;

    explicit Exchange(Time* time) : _time(time) {}

    Number add(const Request& request, Callback<Reply> done);
    void cancel(Number number);
    /// Nothing is answered any more, and the worker leaves.
    void close();

private:
    void begin(Number number, const Request& request);
    void finish(Number number, Reply reply);
    void answerNext();

    void work();
    bool takeChanges();
    void takeEnds();

    Time* _time;  // waits for its workers before it goes
    Number _lastNumber = 0;
    std::map<Number, Callback<Reply>> _waiting;

    std::unique_ptr<CURLM, EndedBy<curl_multi_cleanup>> _line{curl_multi_init()};
    std::map<Number, Transfer> _transfers;

    std::mutex _mutex;
    bool _isClosed = false, _isWorking = false;
    std::vector<std::pair<Number, Request>> _added;
    std::vector<Number> _cancelled;
    std::map<Number, Reply> _replies;
};

DesktopHttp::Exchange::Number DesktopHttp::Exchange::add(const Request& request, Callback<Reply> done) {
    const Number number = ++_lastNumber;
    _waiting.emplace(number, std::move(done));
    if (isSafeAddress(request.url))
        begin(number, request);
    else
        finish(number, {.problem = UNSAFE_ADDRESS});
    return number;
}

void DesktopHttp::Exchange::begin(Number number, const Request& request) {
    const std::lock_guard lock(_mutex);
    _added.emplace_back(number, request);
    curl_multi_wakeup(_line.get());
    if (!std::exchange(_isWorking, true))
        _time->inBackground([self = shared_from_this()] { self->work(); }, nullptr).detach();
}

void DesktopHttp::Exchange::cancel(Number number) {
    const auto waiting = _waiting.extract(number);  // what it holds may end other jobs
    if (waiting.empty()) return;
    const std::lock_guard lock(_mutex);
    _cancelled.push_back(number);
    curl_multi_wakeup(_line.get());
}

void DesktopHttp::Exchange::close() {
    const auto waiting = std::exchange(_waiting, {});
    const std::lock_guard lock(_mutex);
    _isClosed = true;
    curl_multi_wakeup(_line.get());
}

void DesktopHttp::Exchange::work() {
    constexpr int LONGEST_SLEEP = 200;  // milliseconds, until silent servers are looked at again
    while (takeChanges()) {
        int underWay = 0;
        curl_multi_poll(_line.get(), nullptr, 0, LONGEST_SLEEP, nullptr);
        curl_multi_perform(_line.get(), &underWay);
        takeEnds();
    }
}

/// False when there is nothing left to do: the next request starts the work anew.
bool DesktopHttp::Exchange::takeChanges() {
    const std::lock_guard lock(_mutex);
    for (auto& [number, request] : _added)
        _transfers.try_emplace(number, _line.get(), number, std::move(request));
    for (const Number number : _cancelled) _transfers.erase(number);
    _added.clear();
    _cancelled.clear();
    _isWorking = !_isClosed && !_transfers.empty();
    return _isWorking;
}

void DesktopHttp::Exchange::takeEnds() {
    int left = 0;
    while (const CURLMsg* message = curl_multi_info_read(_line.get(), &left)) {
        Transfer& transfer = Transfer::of(message->easy_handle);
        auto reply = transfer.end(message->data.result);
        if (!reply) continue;
        const Number number = transfer.number();
        _transfers.erase(number);
        finish(number, std::move(*reply));
    }
}

void DesktopHttp::Exchange::finish(Number number, Reply reply) {
    {
        const std::lock_guard lock(_mutex);
        _replies.emplace(number, std::move(reply));
    }
    _time->post([self = shared_from_this()] { self->answerNext(); });
}

/// Of the replies that are there, the one that was asked for first comes first.
void DesktopHttp::Exchange::answerNext() {
    std::unique_lock lock(_mutex);
    const auto next = _replies.extract(_replies.begin());
    lock.unlock();
    const auto waiting = _waiting.extract(next.key());
    if (!waiting.empty()) waiting.mapped()(next.mapped());
}

DesktopHttp::DesktopHttp(Time* time) : _time(time) {
    static const CURLcode isReady = curl_global_init(CURL_GLOBAL_DEFAULT);
    static_cast<void>(isReady);
    _exchange = std::make_shared<Exchange>(time);
}

DesktopHttp::~DesktopHttp() { _exchange->close(); }

Job DesktopHttp::send(const Request& request, Callback<Reply> done) {
    const auto number = _exchange->add(request, std::move(done));
    return Job([exchange = std::weak_ptr(_exchange), number] {
        if (const auto open = exchange.lock()) open->cancel(number);
    });
}

}  // namespace platform
