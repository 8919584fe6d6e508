#include "engine/text/Font.h"
#include "game/kit/resources/ResourceManager.h"
#include "game/kit/resources/SpecialResourceManager.h"
#include "game/kit/screens/GateFactory.h"
#include "game/kit/tools/MathUtils.h"
#include "platform/fake/FakePlatform.h"
#include "tests/game/kit/screens/GameWithScreens.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

constexpr const char* EMPTY_LIBRARY = R"({"frameRate": 60, "md5": "", "movies": [], "textureGroups": []})";

/// What a manager tells, in its order.
class ResourcesTest : public GameWithScreens {
protected:
    void load(std::vector<ResourceLoadLibrary> sets) {
        game.play([&] {
            manager = make<SpecialResourceManager>();
            manager->resourceLibrary = std::move(sets);
            const auto note = [this](auto& signal, const char* name) {
                signal.addListener(always([this, name] { told.emplace_back(name); }));
            };
            note(manager->completeAssetsLoadEvent, "files");
            note(manager->completeResourcesLoadEvent, "all");
            note(manager->failedEvent, "failed");
            note(manager->errorLoadingEvent, "error");
            manager->loadResources();
        });
    }
    void put(const platform::Path& path, std::string text) {
        game.device.files->put(platform::Root::INSTALL, path, std::move(text));
    }

    Ref<SpecialResourceManager> manager;
    std::vector<std::string> told;
};

TEST_F(ResourcesTest, BuildsTheLibrariesOfTheirAtlases) {
    put("assets/second.json", EMPTY_LIBRARY);
    const ResourceLoadLibrary common = ResourceMapper::createCommonLibrary();
    load({common, {}, {.frondelLibraries = {{"second", "assets/second.json", "common"}}}});
    EXPECT_THAT(told, IsEmpty());
    game.wait(0.1);
    EXPECT_THAT(told, ElementsAre("files", "all"));
    game.play([&] {
        EXPECT_TRUE(manager->assetManager()->atlas("common"));
        EXPECT_TRUE(manager->getFrondelLibraryByName("library")->containsAnimation("match_anim"));
        EXPECT_TRUE(manager->getFrondelLibraryByName("second"));
        EXPECT_FALSE(manager->getFrondelLibraryByName("third"));
    });
}

TEST_F(ResourcesTest, TellsWhatIsMissing) {
    const struct {
        std::vector<ResourceLoadLibrary> sets;
        std::vector<std::string> told;
        int errors;
    } cases[] = {
        {{}, {"error"}, 0},
        {{{.objectName = "nothing to load"}}, {"files", "all"}, 0},
        {{{.atlasPath = "assets/{0}x/nowhere"}}, {"error", "files", "all"}, 0},
        {{{.otherResources = {"assets/{0}x/bg.jpg", "assets/nowhere.json"}}}, {"error", "files", "all"}, 0},
        {{{.frondelLibraries = {{"library", "assets/game/library.json", "nowhere"}}}},
         {"files", "failed"},
         1}};
    for (const auto& [sets, expected, errors] : cases) {
        told.clear();
        load(sets);
        game.wait(0.1);
        EXPECT_EQ(told, expected);
        EXPECT_EQ(game.takeErrors().size(), errors);
    }
}

TEST_F(ResourcesTest, TellsOfALibraryWithoutAName) {
    load({{.frondelLibraries = {{"", "assets/game/library.json", "common"}}}});
    game.wait(0.1);
    EXPECT_THAT(told, ElementsAre("files", "failed"));
    EXPECT_THAT(game.takeErrors(), ElementsAre(HasSubstr("without required names: common")));
}

TEST_F(ResourcesTest, ADestroyedLoadIsSilent) {
    load({ResourceMapper::createCommonLibrary()});
    game.play([&] { manager->destroy(); });
    game.wait(0.1);
    EXPECT_THAT(told, IsEmpty());

    load({ResourceMapper::createCommonLibrary()});
    game.play([&] {
        manager->completeAssetsLoadEvent.addListener(on(manager.get(), [&] { manager->destroy(); }));
    });
    game.wait(0.1);
    EXPECT_THAT(told, ElementsAre("files"));
}

TEST_F(ResourcesTest, AScreenFindsWhatItsSetsHaveBrought) {
    const Ref<PlainScreen> level = make<PlainScreen>(),
                           same = make<PlainScreen>(std::vector<ResourceLoadLibrary>());
    const auto manager = [] { return app()->resourceManager.get(); };
    show(level, false);
    game.play([&] { EXPECT_FALSE(manager()->getFrondelLibrary("library")); });
    game.wait(0.9);
    EXPECT_FALSE(level->wasAdded) << "The tip on the curtain wants to be read";
    game.wait(0.2);
    EXPECT_TRUE(level->wasAdded);
    game.play([&] {
        EXPECT_TRUE(manager()->getFrondelLibrary("library"));
        EXPECT_TRUE(manager()->isAtlasReady("common"));
        EXPECT_FALSE(manager()->isAtlasReady("gate"));

        app()->changeScreen(same, false);
        EXPECT_EQ(shown(), same) << "Who needs nothing is there at once, and has what was there";
        EXPECT_TRUE(app()->assets->atlas("common"));
    });
}

TEST_F(ResourcesTest, AScreenWithoutSetsLoadsItsFiles) {
    const Ref<PlainScreen> screen = make<PlainScreen>(std::vector<ResourceLoadLibrary>(), "of no known name");
    game.play([&] {
        screen->loadResource("assets/game/library.json");
        screen->loadResource("assets/nowhere.json");
        screen->loadResource("");
        EXPECT_THAT(screen->uniqueResourcesPaths(),
                    ElementsAre("assets/{0}x/bg.jpg", "assets/game/library.json", "assets/nowhere.json"));
        EXPECT_THROW(screen->loadResource("assets/ui.json", app()->assets), Error);
        app()->changeScreen(screen, false);
    });
    game.wait(0.1);
    game.play([&] {
        EXPECT_EQ(shown(), screen);
        EXPECT_TRUE(app()->assets->texture("bg"));
        EXPECT_TRUE(app()->assets->object("library"));
    });
}

/// The interface is loaded once, whoever asks for it and when.
TEST_F(ResourcesTest, TheInterfaceComesWhenSomebodyNeedsIt) {
    std::vector<std::string> calls;
    game.play([&] {
        EXPECT_FALSE(app()->uiAtlas);
        for (const char* name : {"a", "b"})
            app()->commonLoad->loadUI(always([&, name] { calls.emplace_back(name); }));
        EXPECT_THAT(calls, IsEmpty());
    });
    game.wait(0.1);
    EXPECT_THAT(calls, ElementsAre("a", "b"));
    game.play([&] {
        app()->commonLoad->loadUI(always([&] { calls.emplace_back("c"); }));
        EXPECT_THAT(calls, ElementsAre("a", "b", "c"));
        EXPECT_TRUE(app()->uiLib && app()->ui2Lib && app()->ui2Atlas);
        EXPECT_TRUE(singleton<FontRegistry>()->find("big_digits"));
        EXPECT_FALSE(singleton<FontRegistry>()->find("score"));
    });
    show(make<PlainScreen>(), false);
    game.wait(2);
    game.play([&] {
        EXPECT_FALSE(app()->commonLoad) << "It has done its work";
        CommonLoad::whenUIIsLoaded(always([&] { calls.emplace_back("d"); }));
        EXPECT_EQ(calls.back(), "d");
        for (int level = 0; level < 10; ++level) CommonLoad::assignCommonAtlas();
        EXPECT_TRUE(app()->gameLib);
        EXPECT_EQ(singleton<FontRegistry>()->find("score")->size(), 92);
    });
}

TEST(FirstLoadTest, FontsFromTheSmallPicturesHaveTheirFullSize) {
    TestGame game;
    game.device.device->change().screen = {720, 1280};
    game.start();
    game.play([] { app()->commonLoad->loadUI(); });
    game.wait(0.1);
    game.play([] {
        Font* font = singleton<FontRegistry>()->find("du_dud_main");
        EXPECT_EQ(font->size(), 92);
        EXPECT_EQ(font->glyph('!')->texture->width(), 24);
        EXPECT_EQ(font->glyph('!')->texture->region().width, 12);
        EXPECT_EQ(font->glyph('$')->y, -2);
    });
}

TEST(FirstLoadTest, TriesAgainAndThenGivesUp) {
    const platform::Path atlas = "assets/4x/gate.xml";
    for (const double secondsUntilItIsThere : {0.5, 5.0}) {
        TestGame game;
        const std::string text = game.device.files->read(platform::Root::INSTALL, atlas).value();
        game.device.files->put(platform::Root::INSTALL, atlas, "<nothing/>");
        game.launch();
        game.wait(secondsUntilItIsThere);
        game.device.files->put(platform::Root::INSTALL, atlas, text);
        game.wait(5);
        game.play([&] { EXPECT_EQ(!app()->screenManager->currentScreen, secondsUntilItIsThere > 1); });
    }
}

TEST(FirstLoadTest, StartsWithoutTexts) {
    TestGame game;
    game.device.files->put(platform::Root::INSTALL, "assets/localization.xml", "<broken");
    game.start();
}

TEST(FirstLoadTest, GoesOnWithAnIncompleteInterface) {
    TestGame game;
    game.device.files->put(platform::Root::INSTALL, "assets/ui_2.json", "{");
    game.start();
    bool isLoaded = false;
    game.play([&] { app()->commonLoad->loadUI(always([&] { isLoaded = true; })); });
    game.wait(1);
    EXPECT_TRUE(isLoaded);
}

/// How many of a hundred tips are this one, for a player of this level.
int share(int level, std::string_view tip) {
    constexpr int DRAWS = 60;
    int count = 0;
    for (int i = 0; i < DRAWS * DRAWS; ++i) {
        std::vector<double> chances{(i % DRAWS + 0.5) / DRAWS, (i / DRAWS + 0.5) / DRAWS};
        singleton<RandomSource>()->next = [&] {
            std::ranges::rotate(chances, chances.begin() + 1);
            return chances.back();
        };
        count += GateFactory::getMovieStrByMaxDoneLevel(level) == tip;
    }
    return std::lround(100.0 * count / (DRAWS * DRAWS));
}

TEST(GateFactoryTest, TeachesWhatThePlayerHasMet) {
    Context context;
    const Context::Entry entry{context};
    constexpr const char *BOMB = "gateTips1Mc", *OFTEN = "gateTips7Mc", *CROSS = "gateTips2Mc",
                         *COLOR = "gateTips5Mc", *PAIR = "gateTips14Mc", *MITTEN = "gateTips16Mc";
    const struct {
        int level;
        const char* tip;
        int share;
    } cases[] = {{0, "", 100},  {2, "", 100},    {3, BOMB, 25}, {3, OFTEN, 50},   {3, CROSS, 0},
                 {5, BOMB, 13}, {5, CROSS, 8},   {5, COLOR, 0}, {6, COLOR, 11},   {11, PAIR, 0},
                 {12, PAIR, 8}, {12, MITTEN, 0}, {13, PAIR, 7}, {13, MITTEN, 17}, {12300, MITTEN, 17}};
    for (const auto& [level, tip, expected] : cases) EXPECT_EQ(share(level, tip), expected) << level << tip;
}

}  // namespace
}  // namespace game
