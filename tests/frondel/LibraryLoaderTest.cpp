/*
 * Packs small archives in memory, loads them and checks what comes out: a library, or the text of
 * what is wrong. load() starts the load inside the context, moves the fake clock on and hands back
 * the answer, while a success also leaves its library in the fixture. The description of movies
 * and atlases is passed beside the archive, which is why library.json may be empty here.
 */
#include <gmock/gmock.h>

#include "engine/assets/AssetManager.h"
#include "frondel/LibraryLoader.h"
#include "platform/fake/FakePlatform.h"
#include "tests/frondel/Library.h"
#include "tests/support/Archive.h"

namespace frondel {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

using Members = std::vector<std::pair<std::string, std::string>>;

constexpr const char* DESCRIPTION = R"({"frameRate":60,"md5":"","movies":[
    {"id":"flag","isStaticMovie":true,"layers":[{"name":"art","keyframes":[{"index":0,"duration":2,"ref":"a"}]}]}],
    "textureGroups":[
        {"scaleFactor":1,"atlases":[{"file":"x.png","textures":[
            {"symbol":"a","rect":[2,3,10,20],"origin":[5,5],"tint_color":0}]}]},
        {"scaleFactor":2,"atlases":[{"file":"x@2x.png","textures":[]}]}]})";

class LibraryLoaderTest : public testing::Test {
protected:
    /// What comes of an archive: "" for a library, or what is wrong.
    std::string load(const Members& members) {
        // Stays if neither callback has run, so a load that hangs is not taken for a success,
        // whose answer is the empty string.
        std::string answer = "nothing";
        context.enter([&] {
            loader->loadBytes(pack(members), nullptr, *core::parseJson(DESCRIPTION))
                .onSuccess(
                    core::always([&](const Ref<LibraryFrondel>& loaded) { library = loaded, answer = ""; }))
                .onFailure(core::always([&](const Value& problem) { answer = problem.text(); }));
        });
        device.time->advance(1);
        return answer;
    }

    core::Context context;
    const platform::FakePlatform device = platform::makeFakePlatform(context);
    const Ref<LibraryLoader> loader = core::make<LibraryLoader>();
    Ref<LibraryFrondel> library;
    // Large enough for the rect of "a", which reaches to 2 + 10 = 12 across and 3 + 20 = 23 down.
    // The 8 × 8 picture further below is too small for it.
    const std::string picture = engine::encodePng(engine::Bitmap{32, 32});
};

TEST_F(LibraryLoaderTest, MakesALibraryOfAnArchive) {
    std::vector<std::string> others;
    loader->fileLoaded.addListener(core::always([&](core::Object*, const LibraryLoader::File& file) {
        others.push_back(file.name + ": " + file.bytes);
    }));
    ASSERT_EQ(load({{"library.json", "{}"}, {"md5", "?"}, {"x.png", picture}, {"read.me", "hello"}}), "");
    // library.json, md5 and the atlas picture are used by the loader itself and are not told as
    // other files.
    EXPECT_THAT(others, ElementsAre("read.me: hello"));
    EXPECT_THAT(library->movieSymbols(), ElementsAre("flag")) << "an ordinary one";
    EXPECT_EQ(library->createImage("a")->texture()->region(), (engine::Rectangle{2, 3, 10, 20}));
}

TEST_F(LibraryLoaderTest, TellsWhatIsWrong) {
    const struct {
        Members members;
        const char* problem;
    } archives[] = {
        {{{"version", "3"}}, "Zip is version 3 but the code needs 2"},
        {{{"version", "2"}, {"x.png", picture}}, "library.json missing from zip 11"},
        {{{"library.json", ""}, {"x@2x.png", picture}},
         "Expected an atlas 'x.png', but it wasn't in the zip"},
        {{{"library.json", ""}, {"x.png", "no picture"}}, "x.png: "},
        {{{"library.json", ""}, {"x.png", engine::encodePng(engine::Bitmap{8, 8})}}, "a lies outside x.png"}};
    for (const auto& [members, problem] : archives) EXPECT_THAT(load(members), HasSubstr(problem));
    // Only a success sets the library, so this covers all the loads above.
    EXPECT_FALSE(library);
}

}  // namespace
}  // namespace frondel
