#include <gmock/gmock.h>

#include "platform/fake/FakePlatform.h"

namespace platform {
namespace {

using core::always;

class FakeSocialTest : public testing::Test {
protected:
    FakeSocialTest() : device(makeFakePlatform(context)), social(device.social) {}

    Login logIn(const char* button) {
        Login result;
        social->logIn({"public_profile"}, always([&](const Login& login) { result = login; }));
        device.time->deliver();
        device.prompt->answer(button);
        device.time->deliver();
        return result;
    }

    GraphReply ask(const char* path, const char* fields) {
        GraphReply result;
        const Job job = social->ask(path, fields, always([&](const GraphReply& reply) { result = reply; }));
        device.time->advance(1000);
        return result;
    }

    core::Context context;
    const FakePlatform device;
    FakeSocial* social;
};

TEST_F(FakeSocialTest, PlayersLogInAsWhomTheyChoose) {
    EXPECT_EQ(logIn("Cancel").result, Login::Result::CANCELLED);
    EXPECT_EQ(logIn("Fail").result, Login::Result::FAILED);
    EXPECT_FALSE(social->isLoggedIn());
    const Login login = logIn("Ben");
    EXPECT_EQ(login.result, Login::Result::SUCCESS);
    EXPECT_EQ(login.permissions.size(), 1);
    EXPECT_EQ(social->session()->user, login.user);
    EXPECT_EQ(social->firstName(), "Ben");
    EXPECT_EQ(device.files->read(Root::STORAGE, "stores/social.json")->find(login.token), std::string::npos)
        << "a token lies in no plain store";
    social->logOut();
    EXPECT_FALSE(social->session());
}

TEST_F(FakeSocialTest, TheNetworkKnowsThePlayerAndTheFriends) {
    EXPECT_FALSE(ask("/me", "first_name").isOk());
    logIn("Ben");
    EXPECT_EQ(ask("/me", "first_name,installed").data.text(),
              R"({"id":"1002","first_name":"Ben","installed":true})");
    EXPECT_EQ(ask("/me/friends", "first_name").data["data"].list().size(), 2);
    social->errorCode = 8;
    social->error = "An active access token must be used to query information about the current user";
    EXPECT_EQ(ask("/me", "first_name").errorCode, 8);
}

TEST_F(FakeSocialTest, ASharedPictureCanBeLookedAt) {
    const auto share = [this](const char* button) {
        std::optional<Social::Shared> result;
        social->share({.picture = "PNG", .hashtag = "#Winter"},
                      always([&](Social::Shared how) { result = how; }));
        device.time->deliver();
        device.prompt->answer(button);
        device.time->deliver();
        return result;
    };
    EXPECT_EQ(share("Cancel"), Social::Shared::CANCELLED);
    EXPECT_EQ(share("Fail"), Social::Shared::FAILED);
    EXPECT_FALSE(device.files->read(Root::STORAGE, "shared.png"));
    EXPECT_EQ(share("Share"), Social::Shared::YES);
    EXPECT_EQ(device.files->read(Root::STORAGE, "shared.png"), "PNG");
}

TEST_F(FakeSocialTest, EveryRequestIsAnsweredThoughAnotherOneFollows) {
    int answers = 0;
    social->logIn({}, always([&] { ++answers; }));
    social->share({.link = "https://example.org"}, always([&] { ++answers; }));
    device.prompt->answers = {{"Test network", "Cancel"}};
    for (int turn = 0; turn < 2; ++turn) device.time->deliver();
    EXPECT_EQ(answers, 2);
}

}  // namespace
}  // namespace platform
