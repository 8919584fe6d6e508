#pragma once
#include <arpa/inet.h>
#include <functional>
#include <poll.h>
#include <string>
#include <string_view>
#include <sys/socket.h>
#include <thread>
#include <unistd.h>
#include <vector>

/// Who has come to a server, with one request.
class Visitor {
public:
    Visitor(int socket, std::stop_token end) : _socket(socket), _end(std::move(end)) { readRequest(); }
    Visitor(const Visitor&) = delete;
    Visitor& operator=(const Visitor&) = delete;
    ~Visitor() { ::close(_socket); }

    /// First line, headers and body, as they came.
    const std::string& request() const { return _request; }
    bool asksFor(std::string_view path) const {
        return _request.substr(_request.find(' ') + 1).starts_with(std::string(path) + ' ');
    }

    void answer(std::string_view status, std::string_view body, const std::string& headers = "") {
        say("HTTP/1.1 " + std::string(status) + "\r\nConnection: close\r\n" + headers +
            "Content-Length: " + std::to_string(body.size()) + "\r\n\r\n" + std::string(body));
    }

    /// False when nobody listens any more.
    bool say(std::string_view bytes) {
        while (!bytes.empty() && isReady(_socket, POLLOUT, _end)) {
            const ssize_t said = ::send(_socket, bytes.data(), bytes.size(), MSG_NOSIGNAL | MSG_DONTWAIT);
            if (said < 0) return false;
            bytes.remove_prefix(static_cast<size_t>(said));
        }
        return bytes.empty();
    }

    void waitUntilGone() {
        while (hear()) continue;
    }

    /// Waits until there is something to do; false when the server ends.
    static bool isReady(int socket, short what, const std::stop_token& end) {
        constexpr int MOMENT = 20;  // milliseconds
        pollfd place{socket, what, 0};
        while (!end.stop_requested())
            if (::poll(&place, 1, MOMENT) > 0) return true;
        return false;
    }

private:
    bool hear() {
        char bytes[4096];
        const ssize_t heard = isReady(_socket, POLLIN, _end) ? ::recv(_socket, bytes, sizeof bytes, 0) : 0;
        if (heard > 0) _request.append(bytes, static_cast<size_t>(heard));
        return heard > 0;
    }

    void readRequest() {
        size_t head = 0;
        while ((head = _request.find("\r\n\r\n")) == std::string::npos)
            if (!hear()) return;
        constexpr std::string_view LENGTH = "Content-Length: ";
        const size_t length = _request.find(LENGTH);
        const size_t body = length < head ? std::stoul(_request.substr(length + LENGTH.size())) : 0;
        while (_request.size() < head + 4 + body && hear()) continue;
    }

    int _socket;
    std::stop_token _end;
    std::string _request;
};

/// A server on this machine that says what a test wants, byte by byte, also what no server should:
///     const LoopbackServer server([](Visitor& visitor) { visitor.answer("200 OK", "hello"); });
///     http->send({.url = server.url("/greeting")}, …);
/// It serves every visitor on a thread of its own, and hangs up when the function returns.
class LoopbackServer {
public:
    explicit LoopbackServer(std::function<void(Visitor&)> host) : _host(std::move(host)) {
        sockaddr_in place{};
        place.sin_family = AF_INET;
        place.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        socklen_t size = sizeof place;
        ::bind(_socket, reinterpret_cast<sockaddr*>(&place), size);
        ::listen(_socket, SOMAXCONN);
        ::getsockname(_socket, reinterpret_cast<sockaddr*>(&place), &size);
        _port = ntohs(place.sin_port);
        _door = std::jthread([this](const std::stop_token& end) { letIn(end); });
    }
    LoopbackServer(const LoopbackServer&) = delete;
    LoopbackServer& operator=(const LoopbackServer&) = delete;
    ~LoopbackServer() {
        _door = {};
        _visits.clear();
        ::close(_socket);
    }

    std::string url(std::string_view path) const {
        return "http://127.0.0.1:" + std::to_string(_port) + std::string(path);
    }

private:
    void letIn(const std::stop_token& end) {
        while (Visitor::isReady(_socket, POLLIN, end)) {
            _visits.emplace_back([this, socket = ::accept(_socket, nullptr, nullptr)](std::stop_token over) {
                Visitor visitor(socket, std::move(over));
                _host(visitor);
            });
        }
    }

    std::function<void(Visitor&)> _host;
    int _socket = ::socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0);
    int _port = 0;
    std::vector<std::jthread> _visits;
    std::jthread _door;
};
