/*
 * Takes the real server's address from the environment and reads rows from that server for the
 * tests. The query uses its own context, clock and HTTP service, so it works whatever state the
 * game under test is in.
 */
#include "tests/backend/RealServer.h"

#include "core/Json.h"
#include "platform/desktop/DesktopHttp.h"

std::string test::realServerUrl() { return std::getenv("WINTERGLOW_BACKEND"); }

std::string test::whyNoRealServer() { return std::getenv("WINTERGLOW_NO_BACKEND"); }

namespace game {

void RealServerTest::SetUp() {
    if (test::realServerUrl().empty()) GTEST_SKIP() << test::whyNoRealServer();
}

Value::List RealServerTest::rows(std::string_view className, const Value& where) {
    Context context;
    const auto time = make<platform::FakeTime>(context);
    const auto http = make<platform::DesktopHttp>(time);
    // The limit is far above the 100 rows that a query returns without one.
    const platform::Request request{.url = join(test::realServerUrl(), "classes/", className,
                                                "?limit=5000&where=", platform::encodeForUrl(toJson(where))),
                                    .headers = {{"X-Parse-Application-Id", "winterglow"}}};
    platform::Reply reply;
    const platform::Job asking =
        http->send(request, always([&](const platform::Reply& one) { reply = one; }));
    // The reply is filled in during this call and is empty before it.
    time->deliver();
    EXPECT_TRUE(reply.isOk()) << reply.problem << reply.body;
    return parseJson(reply.body).value_or(Value())["results"].list();
}

}  // namespace game
