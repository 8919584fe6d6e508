#pragma once
#include <gtest/gtest.h>

#include "core/Json.h"
#include "core/Text.h"
#include "platform/desktop/DesktopFiles.h"
#include "platform/desktop/DesktopHttp.h"
#include "platform/desktop/DesktopRemoteValues.h"
#include "platform/fake/FakePlatform.h"
#include "tests/backend/RealServer.h"
#include "tests/support/Places.h"

namespace platform {

using core::join;
using core::Value;

inline Value record(std::initializer_list<core::Member> members) { return Value::record(members); }

inline Value pointer(const char* className, const Value& id) {
    return record({{"__type", "Pointer"}, {"className", className}, {"objectId", id}});
}
inline Value date(const char* text) { return record({{"__type", "Date"}, {"iso", text}}); }
// The server does the adding, so simultaneous changes add up instead of overwriting each other.
inline Value increment(int amount) { return record({{"__op", "Increment"}, {"amount", amount}}); }

/// None when there is nothing.
inline Value first(const Value& list) { return list.list().empty() ? Value() : list.list().front(); }

/// "?limit=5&where=%7B…"
inline std::string query(const auto& variables) {
    // Records are written as JSON, other values as their plain text. Only values are encoded, so
    // names have to be fit for a URL as they are.
    std::string text;
    for (const auto& [name, value] : variables)
        text += join(text.empty() ? '?' : '&', name, '=',
                     encodeForUrl(value.isRecord() ? core::toJson(value) : value.text()));
    return text;
}

enum class Server { STAND_IN, REAL };

/// What the game says to its backend, and what it reads of the answers. All of it holds for the real server
/// and for the stand-in, so that the two can't drift apart.
class BothServers : public testing::TestWithParam<Server> {
protected:
    void SetUp() override {
        // The skip returns from SetUp, and the body of the test then doesn't run.
        if (GetParam() == Server::REAL && test::realServerUrl().empty())
            GTEST_SKIP() << test::whyNoRealServer();
        // Has to come before readAll, which reads through these files.
        _device.files->setInstalled(core::make<DesktopFiles>(test::contentFolder(), test::contentFolder()));
        const Value live = DesktopRemoteValues::readAll(*_device.files);
        for (const char* part : {"server", "calendar"})
            _device.remoteValues->values[part] = core::toJson(live[part]);
        // Replaces the HTTP service that the fake platform brought along; everything else about
        // the device stays fake.
        if (GetParam() == Server::REAL) _context.set<Http>(core::make<DesktopHttp>(_device.time));
    }
    ~BothServers() override {
        // The platform is let go first, so that whatever this leaves in the bin is emptied with
        // the rest before the next test.
        _device = {};
        core::emptyBin();
    }

    // The path has no slash in front, because the address ends with one.
    Request request(const char* method, const std::string& path, const std::string& body) const {
        return {.method = method,
                .url = _address + path,
                .body = body,
                .contentType = "application/json",
                .headers = {{"X-Parse-Application-Id", "winterglow"}}};
    }
    /// All at once.
    std::vector<Reply> sendAll(const std::vector<Request>& requests) {
        // Sized in advance, since each callback writes to the place of its own request. Replies
        // therefore keep the order of the requests, whichever arrives first.
        std::vector<Reply> replies(requests.size());
        for (size_t i = 0; i < requests.size(); ++i)
            _context.find<Http>()
                ->send(requests[i], core::always([&, i](const Reply& reply) { replies[i] = reply; }))
                .detach();
        // The callbacks write into a local vector, so they have to be delivered before it is
        // returned.
        _device.time->deliver();
        return replies;
    }
    std::vector<Reply> sendAll(int count, const char* method, const std::string& path,
                               const Value& body = {}) {
        return sendAll(std::vector(count, request(method, path, body.isNone() ? "" : core::toJson(body))));
    }
    Reply send(const char* method, const std::string& path, const Value& body = {}) {
        return sendAll(1, method, path, body).at(0);
    }

    // An answer that isn't JSON becomes a text that quotes it, so a failed comparison shows what
    // came.
    static Value read(const Reply& reply) {
        return core::parseJson(reply.body).value_or("no JSON: " + reply.body);
    }

    // A failure is recorded but doesn't end the test; the answer is read and returned all the
    // same.
    Value ask(const char* method, const std::string& path, const Value& body = {}) {
        const Reply reply = send(method, path, body);
        EXPECT_TRUE(reply.isOk()) << method << ' ' << path << ' ' << reply.status << reply.problem
                                  << reply.body;
        return read(reply);
    }
    Value get(const char* className, std::initializer_list<core::Member> variables) {
        return ask("GET", join("classes/", className, query(variables)))["results"];
    }
    /// The new row's id.
    std::string post(const char* className, const Value& fields) {
        return ask("POST", join("classes/", className), fields)["objectId"].text();
    }
    Value call(const char* function, const Value& parameters = {}) {
        return ask("POST", join("functions/", function), parameters)["result"];
    }

    // A refusal has to be complete: the HTTP status, the backend's own code and a message in
    // words.
    void expectRefusal(const Reply& reply, int status, int code) {
        EXPECT_EQ(reply.status, status) << reply.body;
        EXPECT_EQ(read(reply)["code"], code) << reply.body;
        EXPECT_TRUE(read(reply)["error"].isText()) << reply.body;
    }

    const std::string _address =
        GetParam() == Server::REAL ? test::realServerUrl() : "https://winterglow.stand-in.invalid/parse/";
    // Declared before _device, which is made from it and so has to be destroyed first.
    core::Context _context;
    FakePlatform _device = makeFakePlatform(_context);
};

/// For INSTANTIATE_TEST_SUITE_P.
inline const auto BOTH = testing::Values(Server::STAND_IN, Server::REAL);
// GoogleTest allows only letters, digits and underscores in these names.
inline std::string nameOf(const testing::TestParamInfo<Server>& server) {
    return server.param == Server::REAL ? "Real" : "StandIn";
}

}  // namespace platform
