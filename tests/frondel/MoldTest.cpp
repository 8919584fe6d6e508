/*
 * Reads libraries, movies and keyframes from JSON snippets and checks what the molds accept,
 * refuse, work out and write back. libraryWith() wraps movies and texture groups into a whole
 * library, and movieShowing() and chainOfMovies() build the nested movies that the size limits are
 * tried on. The refusals come while the JSON is read, before any movie is made.
 */
#include <gmock/gmock.h>

#include "core/Error.h"
#include "tests/frondel/Library.h"

namespace {

using namespace support;
using core::join;
using testing::ElementsAre;
using testing::ThrowsMessage;

Value parsed(std::string_view json) { return core::parseJson(json).value(); }

// The arguments are pasted in as raw JSON. A frame rate can therefore be null or a quoted string,
// and an empty text gives an empty list.
LibraryMold libraryWith(std::string_view frameRate, std::string_view movies, std::string_view groups = "") {
    return LibraryMold::fromJSON(parsed(join(R"({"frameRate":)", frameRate, R"(,"md5":"","movies":[)", movies,
                                             R"(],"textureGroups":[)", groups, "]}")));
}

class MoldTest : public testing::Test {
protected:
    // The tests hold their movies by plain pointer, so the bin is emptied after each one to free
    // them.
    ~MoldTest() override { core::emptyBin(); }
};

TEST_F(MoldTest, AMovieEndsWhateverItsLibrarySaysOfTheFrameRate) {
    const std::string waiting =
        R"({"id":"m","layers":[{"name":"x","keyframes":[{"index":0,"duration":10}]}]})";
    // At 24 frames a second the ten frames last about 0.42 s, so the second played below is time
    // enough. The values that are no usable rate must also lead to an end within it, and to no
    // more than one.
    for (const char* rate : {"24", "null", "0", "-30", "\"fast\"", "1e300"}) {
        Movie* movie = make<LibraryFrondel>(libraryWith(rate, waiting), nullptr, 1)->createMovie("m");
        int ends = 0;
        movie->completeEvent.addListener(core::always([&] { ++ends; }));
        movie->playOnce();
        for (int i = 0; i < 60; ++i) movie->advanceTime(1.0 / 60);
        EXPECT_EQ(ends, 1) << rate;
    }
    EXPECT_EQ(libraryWith("24", "").frameRate, 24);
}

TEST_F(MoldTest, TheFirstMissingKeyIsToldWithTheRecordThatLacksIt) {
    // The empty texture group comes after the movies, so the keyframe is the first record to be
    // told. The message quotes that keyframe, not the movie or layer around it.
    EXPECT_THAT(
        [] { libraryWith("60", R"({"id":"m","layers":[{"name":"x","keyframes":[{"index":3}]}]})", "{}"); },
        ThrowsMessage<core::Error>(R"(Required field 'duration' not present in {"index":3})"));
}

/// A movie with a layer for each symbol.
std::string movieShowing(const std::string& id, const std::vector<std::string>& symbols) {
    std::string layers;
    for (const std::string& symbol : symbols)
        layers += join(layers.empty() ? "" : ",",
                       R"({"name":"x","keyframes":[{"index":0,"duration":1,"ref":")", symbol, R"("}]})");
    return join(R"({"id":")", id, R"(","layers":[)", layers, "]}");
}

/// The movies "m1" and up, each of which shows the one before so many times.
std::string chainOfMovies(int length, size_t times) {
    std::string movies = movieShowing("m1", {"a"});
    for (int i = 2; i <= length; ++i)
        movies += "," + movieShowing(join("m", i), std::vector(times, join("m", i - 1)));
    return movies;
}

TEST_F(MoldTest, ALibraryThatNoDeviceCouldHoldIsRefusedByName) {
    // Frames are summed over the library: 300,000 pass for "one", but "two" brings the sum to
    // 600,000. The label of "wrapped" stands on the largest 32-bit int, so a length one past it
    // must not wrap round to a small number. In the doubling chain m15 still passes with 16,384
    // pictures and m16 fails with 32,768. In the single chain 100 levels pass and the next one
    // fails.
    const std::pair<std::string, const char*> cases[] = {
        {plainMovie("long", 50'000'000), "long has too many frames"},
        {plainMovie("one", 300'000) + "," + plainMovie("two", 300'000), "two has too many frames"},
        {plainMovie("wrapped", 1, {{2147483647, "end"}}), "wrapped has too many frames"},
        {chainOfMovies(40, 2), "m16 is made of too many pieces"},
        {chainOfMovies(200, 1), "m101 is nested without end"},
        {movieShowing("ring", {"a", "ring"}), "ring is nested without end"},
    };
    for (const auto& [movies, reason] : cases)
        EXPECT_THAT([&] { libraryWith("60", movies); },
                    ThrowsMessage<core::Error>(join("The library is refused: ", reason)));
    EXPECT_TRUE(libraryOf(chainOfMovies(12, 2))->createMovie("m12"));
}

TEST_F(MoldTest, AKeyframeIsWrittenWithoutWhatIsUsual) {
    // On the left what is read, on the right what is written. Full alpha and visibility are
    // dropped, while a missing tint is written out as white. Alpha is rounded to four places,
    // 0.12346 to 0.1235. A keyframe without a ref loses its location, since it has nothing to
    // place.
    const std::pair<const char*, const char*> cases[] = {
        {R"("ref":"a","alpha":1,"visible":true)", R"("ref":"a","tintColor":"0xFFFFFF")"},
        {R"("ref":"a","loc":[10,20],"scale":[2,3],"pivot":[4,6],"alpha":0.12346,"tintColor":"#FF0000")",
         R"("ref":"a","loc":[10,20],"scale":[2,3],"pivot":[4,6],"alpha":0.1235,"tintColor":"#FF0000")"},
        {R"("label":"hit","loc":[10,20])", R"("label":"hit")"},
    };
    const auto whole = [](const char* keys) {
        return parsed(join(R"({"index":1,"duration":2,)", keys, "}"));
    };
    for (const auto& [read, written] : cases)
        EXPECT_EQ(core::toJson(KeyframeMold::fromJSON(whole(read)).toJSON()), core::toJson(whole(written)));
    const XmlElement xml = KeyframeMold::fromJSON(whole(cases[1].first)).toXML();
    EXPECT_EQ(xml.attribute("loc"), "10,20");
    // The XML form leaves out the index, which the JSON form keeps.
    EXPECT_FALSE(xml.hasAttribute("index"));
}

TEST_F(MoldTest, LabelsOfAFrameStandInTheOrderOfTheirLayers) {
    MovieMold movie = MovieMold::fromJSON(parsed(R"({"id":"m","layers":[
        {"name":"x","keyframes":[{"index":7,"duration":1,"label":"outside"},{"index":0,"duration":1,"label":"x"}]},
        {"name":"y","keyframes":[{"index":0,"duration":1,"label":"y"}]}]})"));
    movie.fillLabels();
    // The movie is one frame long, so its first and last frame are the same and both marks stand
    // on it, before the labels of the layers. The label at index 7 lies beyond that frame and is
    // left out.
    EXPECT_THAT(movie.labels, ElementsAre(ElementsAre(FIRST_FRAME, LAST_FRAME, "x", "y")));
}

TEST_F(MoldTest, TheBestTexturesAreTheLargestThatAreNotTooLarge) {
    LibraryMold library = libraryWith("60", "", R"({"scaleFactor":4,"atlases":[]},
        {"scaleFactor":1,"atlases":[]},{"scaleFactor":2,"atlases":[]})");
    // The groups are listed out of order on purpose. Asked for 3, the choice is 2, the largest
    // that is not above it; asked for 0, nothing fits and the smallest is taken.
    for (const auto& [asked, best] : {std::pair{0, 1}, {2, 2}, {3, 2}, {8, 4}})
        EXPECT_EQ(library.bestTextureGroupForScaleFactor(asked)->scaleFactor, best) << asked;
    EXPECT_EQ(libraryWith("60", "").bestTextureGroupForScaleFactor(1), nullptr);
}

TEST_F(MoldTest, AFilesNameTellsItsScaleFactorAndItsKind) {
    const struct {
        const char* name;
        int factor;
        const char* suffix;
    } cases[] = {
        {"pin.png", 1, "png"}, {"a@2x/pin@4x.atf", 4, "atf"}, {"pin@x.PNG?v=2", 1, "png"}, {"pin@2x", 2, ""}};
    for (const auto& [name, factor, suffix] : cases) {
        EXPECT_EQ(AtlasMold::extractScaleFactor(name), factor) << name;
        EXPECT_EQ(Files::getDotSuffix(name), suffix) << name;
    }
}

}  // namespace
