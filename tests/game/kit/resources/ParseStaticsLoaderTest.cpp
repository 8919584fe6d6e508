#include <gmock/gmock.h>

#include "engine/gfx/Bitmap.h"
#include "engine/gfx/Texture.h"
#include "game/kit/resources/ParseStaticsLoader.h"
#include "platform/fake/FakePlatform.h"

namespace game {
namespace {

using testing::ElementsAre;

TEST(ParseStaticsLoaderTest, AnswersEachRequestOnce) {
    Context context;
    const auto device = platform::makeFakePlatform(context);
    device.http->server = [](const platform::Request& request) {
        const bool isThere = request.url == "https://first/travel/4x/paris.png";
        return isThere ? platform::Reply{200, encodePng(Bitmap{8, 4})} : platform::Reply{404};
    };
    std::vector<std::string> answers;
    const auto load = [&](const std::string& name) {
        ParseStaticsLoader::loadImage("travel/4x/", name, ".png", always([&, name](Texture* texture) {
                                          answers.push_back(join(name, ' ', texture->width()));
                                      }),
                                      always([&, name] { answers.push_back("no " + name); }));
    };
    context.enter([&] {
        EXPECT_THROW(load("paris"), Error);
        ParseStaticsLoader::init("https://first/");
        ParseStaticsLoader::init("https://second/");
        load("paris");
        load("atlantis");
    });
    for (int i = 0; i < 5; ++i) device.time->advance(1);
    EXPECT_THAT(answers, testing::UnorderedElementsAre("paris 8", "no atlantis"));
}

}  // namespace
}  // namespace game
