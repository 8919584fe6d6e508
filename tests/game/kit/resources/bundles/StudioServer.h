#pragma once
#include <atomic>
#include <map>
#include <mutex>

#include "tests/support/LoopbackServer.h"

namespace game {

/// Has the studio's files, and a line that breaks when a test wants it.
class StudioServer {
public:
    /// By their paths. They don't change while the game runs.
    std::map<std::string, std::string> files;
    /// So many answers end half-way.
    std::atomic<int> breaks = 0;

    std::string url(std::string_view path) const { return _server.url(path); }

    /// What was asked for since the last time, without what isn't there; in order of names.
    std::vector<std::string> takeRequests() {
        const std::lock_guard lock(_mutex);
        std::ranges::sort(_requests);
        return std::exchange(_requests, {});
    }

private:
    void answer(Visitor& visitor) {
        for (const auto& [path, bytes] : files)
            if (visitor.asksFor(path)) return send(visitor, path, bytes);
        visitor.answer("404 Not Found", "");
    }

    void send(Visitor& visitor, const std::string& path, const std::string& bytes) {
        {
            const std::lock_guard lock(_mutex);
            _requests.push_back(path);
        }
        if (path.ends_with(".zip") && breaks > 0) {
            --breaks;
            visitor.say("HTTP/1.1 200 OK\r\nContent-Length: " + std::to_string(bytes.size()) + "\r\n\r\n" +
                        bytes.substr(0, bytes.size() / 2));
        } else {
            visitor.answer("200 OK", bytes);
        }
    }

    std::mutex _mutex;
    std::vector<std::string> _requests;
    LoopbackServer _server{[this](Visitor& visitor) { answer(visitor); }};
};

}  // namespace game
