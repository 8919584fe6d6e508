/*
 * Loads archives through the asynchronous LibraryLoader and checks the library, the signals on the
 * way and the error texts. The constructor turns each signal into a line of told, so a test can
 * compare what was loaded and in which order. load() packs the members, makes sure that nothing
 * ends inside the call and lets the fake main loop turn; libraryOf() goes further and insists on a
 * success. Most tests pass the description beside the archive and may change it, or the loader's
 * settings, before they load.
 */
#include <gmock/gmock.h>

#include "core/Error.h"
#include "engine/assets/AssetManager.h"
#include "frondel/archive/LibraryLoader.h"
#include "platform/fake/FakePlatform.h"
#include "tests/frondel/Library.h"
#include "tests/support/Archive.h"

namespace frondel::archive {
namespace {

using core::always;
using core::join;
using core::make;
using engine::Rectangle;
using testing::ElementsAre;
using testing::HasSubstr;

using Members = std::vector<std::pair<std::string, std::string>>;

constexpr const char* DESCRIPTION = R"({"frameRate":60,"md5":"","movies":[
    {"id":"flag","isStaticMovie":true,"layers":[{"name":"art","keyframes":[{"index":0,"duration":2,"ref":"a"}]}]}],
    "textureGroups":[
        {"scaleFactor":1,"atlases":[{"file":"x.png","textures":[
            {"symbol":"a","rect":[2,3,10,20],"origin":[5,5],"tint_color":0}]}]},
        {"scaleFactor":2,"atlases":[{"file":"y@2x.png","textures":[]},{"file":"x@2x.png","textures":[
            {"symbol":"a","rect":[0,0,24,32],"origin":[12,8],"tint_color":0}]}]}]})";

class LibraryLoaderTest : public testing::Test {
protected:
    LibraryLoaderTest() {
        loader->libraryMoldLoaded.addListener(always([this] { told.emplace_back("description"); }));
        loader->pngAtlasLoaded.addListener(always([this](Object*, const LibraryLoader::PngAtlas& png) {
            // Only the width is noted, which is enough to show that the picture was decoded.
            told.push_back(join(png.atlas.file, ": ", png.image->bitmap()->width));
        }));
        const auto onFile = [this](Object*, const LibraryLoader::File& file) {
            told.push_back(join(file.name, ": ", file.bytes));
        };
        loader->fileLoaded.addListener(always(onFile));
        loader->atfAtlasLoaded.addListener(always(onFile));
    }

    /// As the main loop would, which frees what nobody holds.
    void wait() {
        // A load takes several turns, one step leading to the next. The bin is emptied before
        // each, so a part of the work that nobody holds would vanish and the load would not end.
        for (int turn = 0; turn < 10; ++turn) {
            core::emptyBin();
            device.time->advance(1);
        }
    }

    Ref<Future> load(const Members& members, engine::AssetManager* assets = nullptr) {
        const Ref<Future> future = loader->loadBytes(pack(members), assets, description);
        // The future must still be open on return, or a caller would add its listeners too late.
        EXPECT_FALSE(future->isComplete());
        wait();
        return future;
    }

    Ref<LibraryFrondel> libraryOf(const Members& members, engine::AssetManager* assets = nullptr) {
        const auto future = load(members, assets);
        // Thrown rather than expected, so that a failed load ends the test with its own error text
        // before a missing result is used.
        if (!future->isSuccessful()) throw core::Error("No library: " + future->error());
        return future->result<LibraryFrondel>();
    }

    core::Context context;
    const platform::FakePlatform device = platform::makeFakePlatform(context);
    const core::Context::Entry entry{context};
    const Ref<LibraryLoader> loader = make<LibraryLoader>();
    Value description = *core::parseJson(DESCRIPTION);
    const std::string picture = engine::encodePng(engine::Bitmap{32, 32});
    // The least that makes a library at scale factor 1: a library.json, which may be empty since
    // the description comes separately, and the one atlas picture.
    const Members plain{{"library.json", ""}, {"x.png", picture}};
    std::vector<std::string> told;
};

TEST_F(LibraryLoaderTest, MakesALibraryOfAnArchive) {
    const auto library = libraryOf({{"library.json", "{}"},
                                    {"md5", "?"},
                                    {"x.png", picture},
                                    {"x@2x.png", "never decoded"},
                                    {"read.me", "hello"}});
    // The picture is told after read.me, although it comes before it in the archive. The atlas for
    // the other scale factor is not touched, or its text would fail to decode.
    EXPECT_THAT(told, ElementsAre("description", "read.me: hello", "x.png: 32"));
    EXPECT_THAT(library->movieSymbols(), ElementsAre("flag")) << "an ordinary one";
    EXPECT_EQ(library->getImageTexture("a")->region(), (Rectangle{2, 3, 10, 20}));

    // A weak reference shows who owns the page: once the library is disposed of and the bin
    // emptied, nothing else may keep it.
    const core::Weak<engine::TexturePage> page = library->getImageTexture("a")->page();
    EXPECT_FALSE(page->hasMipMaps());
    library->dispose();
    core::emptyBin();
    EXPECT_FALSE(page);
}

TEST_F(LibraryLoaderTest, TakesTheAtlasesOfItsScaleFactorInTheirOrder) {
    // There is no group for 3, so the one for 2 is used, the largest that is not above it.
    loader->setScaleFactor(3)->setGenerateMipMaps(true);
    const auto library =
        libraryOf({{"version", "2"}, {"x@2x.png", picture}, {"y@2x.png", picture}, {"library.json", ""}});
    // The archive holds the pictures the other way round and library.json last; the order told is
    // that of the description.
    EXPECT_THAT(told, ElementsAre("description", "y@2x.png: 32", "x@2x.png: 32"));
    const engine::Image* image = library->createImage("a");
    // The rect of 24 × 32 pixels is divided by the scale factor 2, which gives 12 × 16, and the
    // origin 12, 8 becomes 6, 4, so the image begins at -6, -4.
    EXPECT_EQ(image->bounds(nullptr), (Rectangle{-6, -4, 12, 16}));
    EXPECT_TRUE(image->texture()->page()->hasMipMaps());
}

TEST_F(LibraryLoaderTest, TakesTheCallersPicturesFirstAndOnlyThoseForCompressedAtlases) {
    device.http->server = [&](const platform::Request&) { return platform::Reply{200, picture}; };
    const auto assets = make<engine::AssetManager>();
    assets->enqueue("https://example.com/a.png");
    assets->load({});
    wait();
    // The texture takes its name from the file, which makes it "a", the same as the symbol in the
    // atlas.
    ASSERT_TRUE(assets->texture("a"));
    // Both the atlas and the caller have an "a", and the caller's wins.
    EXPECT_EQ(libraryOf(plain, assets)->getImageTexture("a"), assets->texture("a"));

    told.clear();
    // Changes the atlas names as well as the format, since the loader looks for the files by the
    // names in the description.
    const auto compressed = core::replaceAll(DESCRIPTION, ".png", ".atf");
    description =
        *core::parseJson(core::replaceAll(compressed, R"("md5")", R"("textureFormat":"atf","md5")"));
    EXPECT_EQ(libraryOf({{"library.json", ""}, {"x.atf", "packed"}}, assets)->getImageTexture("a"),
              assets->texture("a"));
    // The bytes of a compressed atlas are handed to the listeners as they are, undecoded, and its
    // symbols can come only from the caller's pictures.
    EXPECT_THAT(told, ElementsAre("description", "x.atf: packed"));
}

TEST_F(LibraryLoaderTest, LetsAnotherFactoryMakeTheCreators) {
    class Slow : public CreatorFactory {
        MovieCreator* createMovieCreator(const Mold& mold, double) override {
            // Leaves out the library's frame rate and uses one frame a second. At 60 a second,
            // 0.99 s would pass 59 frames and leave this movie of two on frame 1 instead of 0.
            return CreatorFactory::createMovieCreator(mold, 1);
        }
    };
    loader->setCreatorFactory(make<Slow>());
    Movie* movie = libraryOf(plain)->createMovie("flag");
    movie->advanceTime(0.99);
    EXPECT_EQ(movie->frame(), 0);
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
        {{{"library.json", ""}, {"x.png", engine::encodePng(engine::Bitmap{8, 8})}}, "a lies outside x.png"}};
    // The errors are compared whole, so nothing may be put before or after them.
    for (const auto& [members, problem] : archives) EXPECT_EQ(load(members)->error(), problem);

    // Begun here but not waited for; the turns inside the next load() bring it to its end as well.
    const Ref<Future> noArchive = LibraryLoader::loadBytes("no archive", nullptr, -1, nullptr, description);
    // A list instead of a record has no keys at all, so the first required one is missing.
    description = Value::List{};
    EXPECT_THAT(load(plain)->error(), HasSubstr("Required field"));
    EXPECT_TRUE(noArchive->isFailure());
}

TEST_F(LibraryLoaderTest, APictureThatIsBrokenEndsTheLoadAndTheNextOneBegins) {
    loader->setScaleFactor(2)->setExecutor(make<Executor>(1));
    const Ref<Future> broken =
        loader->loadBytes(pack({{"library.json", ""}, {"y@2x.png", "no picture"}, {"x@2x.png", picture}}),
                          nullptr, description);
    broken->failed.addListener(always([&] { told.emplace_back("failed"); }));
    loader->setScaleFactor(1);
    EXPECT_TRUE(load(plain)->isSuccessful());
    EXPECT_THAT(broken->error(), HasSubstr("y@2x.png: "));
    EXPECT_THAT(told, ElementsAre("description", "failed", "description", "x.png: 32"));
}

TEST_F(LibraryLoaderTest, ReadsFromAddresses) {
    const std::string archive = pack({{"read.me", "hello"}, {"library.json", ""}});
    loader->urlLoadProgressed.addListener(
        always([&](Object*, size_t bytes) { told.push_back(join(bytes)); }));
    const Ref<Future> found = loader->loadURL("https://example.com/found"),
                      lost = LibraryLoader::loadURL("https://example.com/lost?key=secret", nullptr, -1),
                      image = ImageLoader::loadFromUrl("https://example.com/image");
    // Lets the requests go out first, so that there is something to answer.
    wait();
    device.http->answer("found", {200, archive});
    device.http->answer("lost", {404});
    device.http->answer("image", {200, picture});
    wait();
    // The progress is told once, with the full size. The static load has no part in this loader's
    // signals.
    EXPECT_THAT(told, ElementsAre(join(archive.size()), "read.me: hello"));
    // Here no description is passed, so the empty library.json is looked into and found to hold
    // none.
    EXPECT_EQ(found->error(), "library.json no have library");
    // The query is cut from the address, so that a key in it does not end up in an error text.
    EXPECT_EQ(lost->error(), "https://example.com/lost: status 404");
    ASSERT_TRUE(image->isSuccessful());
    EXPECT_EQ(image->result<LoadedImage>()->bitmap()->width, 32);
}

}  // namespace
}  // namespace frondel::archive
