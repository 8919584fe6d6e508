#pragma once
#include <chrono>
#include <curl/curl.h>
#include <memory>
#include <optional>

#include "platform/Http.h"

namespace platform {

/// Ends what libcurl gave away, by the function that is meant for it.
template <auto END>
struct EndedBy {
    void operator()(auto* thing) const { END(thing); }
};

/// HTTPS, or this machine itself in a developer's build.
bool isSafeAddress(const std::string& address);
constexpr const char* UNSAFE_ADDRESS = "Only HTTPS addresses are allowed";

/// One request on its way through libcurl, and what has come of its reply.
class Transfer {
public:
    using Number = uint64_t;

    Transfer(CURLM* line, Number number, Request request);
    Transfer(const Transfer&) = delete;
    Transfer& operator=(const Transfer&) = delete;
    ~Transfer();

    static Transfer& of(CURL* handle);

    Number number() const { return _number; }

    /// Takes what libcurl tells at its end. Nothing when it goes on, because it was sent elsewhere.
    std::optional<Reply> end(CURLcode result);

private:
    using Clock = std::chrono::steady_clock;

    void start();
    void describeHeaders();
    void describeBody();
    void addHeader(const std::string& header);
    void listen();

    bool take(std::string_view bytes);
    bool isSilent(curl_off_t moved);
    bool goElsewhere();

    CURLM* _line;
    Number _number;
    Request _request;
    Reply _reply;
    int _redirectsLeft = 5;
    curl_off_t _moved = 0;  // bytes in both directions
    Clock::time_point _lastMove;
    std::unique_ptr<curl_slist, EndedBy<curl_slist_free_all>> _headers;
    std::unique_ptr<CURL, EndedBy<curl_easy_cleanup>> _handle;
};

}  // namespace platform
