#pragma once
#include <gtest/gtest.h>

#include "tests/support/TestGame.h"

namespace test {

/// Of the one server that all tests here share. "" where there can be none.
std::string realServerUrl();
std::string whyNoRealServer();

}  // namespace test

namespace game {

/// Stories that are played against the real server. Other tests have left rows there: look for your player's,
/// and give a social account an id of its own.
class RealServerTest : public testing::Test {
protected:
    void SetUp() override;

    /// Before its start.
    static void connect(TestGame& game) { game.useServer(test::realServerUrl()); }

    /// What the server holds: rows("Player", Value::record({{"objectId", id}})).
    static Value::List rows(std::string_view className, const Value& where);
};

}  // namespace game
