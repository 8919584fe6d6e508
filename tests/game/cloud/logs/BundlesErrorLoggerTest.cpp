#include <gmock/gmock.h>

#include "game/cloud/logs/BundlesErrorLogger.h"
#include "game/kit/resources/bundles/AssetBundleLocalDataManager.h"
#include "tests/support/TestGame.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using testing::StartsWith;

class BundlesErrorLoggerTest : public testing::Test {
protected:
    BundlesErrorLoggerTest() {
        game.device.files->put(platform::Root::INSTALL, "settings.json",
                               R"({"backendUrl": "https://x/parse/"})");
        game.device.http->server =
            [this](const platform::Request& request) -> std::optional<platform::Reply> {
            if (request.url.find("AssetBundlesErrors") == std::string::npos) return {};
            sent.push_back(join(request.method, ' ', request.url.substr(16), ' ', request.body));
            return platform::Reply{200, rows};
        };
        game.start();
    }

    void log(bool isFixed) {
        game.play([=] { BundlesErrorLogger::logParseBundleError(isFixed, "FileSaveError"); });
    }
    bool areErrorsKnown() {
        return game.play(
            [] { return AssetBundleLocalDataManager::getInstance()->localData().isHadSaveFileErrors; });
    }

    std::string rows = R"({"results": []})";
    std::vector<std::string> sent;
    TestGame game;
};

TEST_F(BundlesErrorLoggerTest, SendsOneRowForAPlayer) {
    log(false);
    game.wait(4);
    log(true);
    game.wait(4);
    EXPECT_THAT(sent, IsEmpty());
    game.wait(2);
    EXPECT_TRUE(areErrorsKnown());
    EXPECT_THAT(
        sent, ElementsAre(StartsWith("GET classes/AssetBundlesErrors?where=%7B%22playerId%22"),
                          R"(POST classes/AssetBundlesErrors {"playerId":{"__type":"Pointer","objectId":"",)"
                          R"("className":"Player"},"isFixed":false,"message":"FileSaveError"})"));

    sent.clear();
    rows = R"({"results": [{"objectId": "r/1"}]})";
    log(true);
    game.wait(6);
    EXPECT_FALSE(areErrorsKnown());
    EXPECT_THAT(sent,
                ElementsAre(StartsWith("GET "), R"(PUT classes/AssetBundlesErrors/r%2F1 {"isFixed":true})"));
}

}  // namespace
}  // namespace game
