#pragma once
#include <string>
#include <utility>
#include <vector>

#include "core/Value.h"
#include "platform/Time.h"

namespace platform {

struct Request {
    std::string method = "GET";
    std::string url{};
    std::string body{}, contentType{};
    std::vector<std::pair<std::string, std::string>> headers{};
    int idleSeconds = 15;           // without a byte, not in all
    bool followsRedirects = false;  // the headers stay with the first server
    size_t mostBytes = 32 * 1024 * 1024;
};

struct Reply {
    int status = 0;
    mutable std::string body{};
    std::string problem{};  // "" when a reply came, whatever its status

    /// For the one who has asked: to copy what an event downloads would cost a frame.
    std::string takeBody() const { return std::move(body); }

    bool isOk() const { return problem.empty() && status >= 200 && status < 300; }
};

/// Requests, any number at once: no order, no cache, no second try, no cookies. HTTPS only, but for this
/// machine itself in a developer's build. No address with a query reaches a log.
class Http : public core::Object {
public:
    [[nodiscard]] virtual Job send(const Request& request, Callback<Reply> done) = 0;
    /// Where a stand-in plays the server, as it does for developers: how the names of its hosts end. Else "".
    virtual std::string_view standInDomain() const { return ""; }
};

/// "a b&ü" as "a%20b%26%C3%BC": for every piece of an address that comes from elsewhere.
std::string encodeForUrl(std::string_view piece);
/// "https://host/path" of an address, which is all that a log may show.
std::string withoutQuery(std::string_view url);
/// The same for every address in a text, like that of an error.
std::string withoutQueries(std::string_view text);

}  // namespace platform
