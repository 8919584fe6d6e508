/*
 * Opens archives that pack() builds in memory and checks which names they give, what read()
 * returns under a limit of bytes, and which archives are refused. The bad ones are made from good
 * ones by cutting them short or by replacing sizes, names or contents with others of the same
 * length, so that nothing else in them moves.
 */
#include <gmock/gmock.h>

#include "core/Text.h"
#include "platform/Files.h"
#include "platform/Zip.h"
#include "tests/support/Archive.h"

namespace platform {
namespace {

using core::replaceAll;
using testing::ElementsAre;

/// A size as it stands in an archive.
std::string sizeText(uint32_t size) { return {reinterpret_cast<const char*>(&size), sizeof size}; }

TEST(ZipTest, GivesMembersByTheirExactNames) {
    const std::string picture(100'000, 'p');
    const auto zip = Zip::open(pack({{"a/1.png", picture}, {"ü.json", "{}"}, {"empty", ""}}));
    ASSERT_TRUE(zip);
    EXPECT_THAT(zip->names(), ElementsAre("a/1.png", "ü.json", "empty"));
    EXPECT_EQ(zip->read("a/1.png", 100'000), picture);
    EXPECT_EQ(zip->read("ü.json", 100), "{}");
    EXPECT_EQ(zip->read("empty", 0), "");
    using namespace std::string_view_literals;
    // Near misses of real names. The last one holds a null character, so a comparison that stops
    // there would take it for "empty".
    for (const auto absent : {"1.png"sv, "A/1.png"sv, "a"sv, "a/"sv, ""sv, "empty\0.exe"sv})
        EXPECT_FALSE(zip->read(absent, 100'000)) << absent;
}

TEST(ZipTest, NamesThatLeaveTheirFolderStayNames) {
    const std::string hostile[] = {"../../up", "/etc/passwd", "a\\b", "C:/x"};
    const auto zip =
        Zip::open(pack({{hostile[0], "1"}, {hostile[1], "2"}, {hostile[2], "3"}, {hostile[3], "4"}}));
    ASSERT_TRUE(zip);
    EXPECT_THAT(zip->names(), testing::ElementsAreArray(hostile));
    // Zip hands names on unchanged; it is Path::from() that turns these down, so a name has to
    // pass through it before it becomes a file.
    for (const std::string& name : zip->names()) EXPECT_FALSE(Path::from(name)) << name;
}

TEST(ZipTest, RefusesArchivesThatLie) {
    constexpr uint32_t SIZE = 5'000'001;
    const std::string bomb = pack({{"bomb", std::string(SIZE, '\0')}});
    ASSERT_LT(bomb.size(), 100'000);
    // The limit counts unpacked bytes: one less than the size refuses the member, the exact size
    // gives it.
    EXPECT_FALSE(Zip::open(bomb)->read("bomb", SIZE - 1));
    EXPECT_TRUE(Zip::open(bomb)->read("bomb", SIZE));

    // In its directory only, then in both places.
    std::string half = bomb;
    // The directory stands behind the members, so the last match is the size in there; the
    // member's own header keeps the true one.
    half.replace(half.rfind(sizeText(SIZE)), 4, sizeText(10));
    std::string problem;
    EXPECT_FALSE(Zip::open(half, &problem));
    EXPECT_THAT(problem, testing::HasSubstr("inconsistent"));
    const auto liar = Zip::open(replaceAll(bomb, sizeText(SIZE), sizeText(10)));
    // Now both places agree on 10 and only the data contradicts them. Either open() or read() may
    // notice.
    EXPECT_FALSE(liar && liar->read("bomb", SIZE));
    const auto boaster = Zip::open(replaceAll(bomb, sizeText(SIZE), sizeText(SIZE + 1)));
    EXPECT_FALSE(boaster && boaster->read("bomb", SIZE + 1));
    EXPECT_FALSE(Zip::open(replaceAll(bomb, sizeText(SIZE), sizeText(4'000'000'000)), &problem));
    EXPECT_EQ(problem, "Its members are too large");
}

TEST(ZipTest, RefusesWhatIsBrokenOrAmbiguous) {
    const std::string archive = pack({{"a", "some text"}, {"b", "more of it"}});
    // Every proper beginning of the archive has to fail, the empty one included.
    for (size_t length = 0; length < archive.size(); ++length)
        EXPECT_FALSE(Zip::open(archive.substr(0, length))) << length;
    // The length stays right but the content no longer fits its checksum. That spoils this member
    // alone, and "b" can still be read.
    const auto flipped = Zip::open(replaceAll(archive, "some text", "some tent"));
    EXPECT_FALSE(flipped && flipped->read("a", 100));
    EXPECT_EQ(flipped->read("b", 100), "more of it");
    // Renaming "two" gives two members called "one", and no name could tell which is meant.
    EXPECT_FALSE(Zip::open(replaceAll(pack({{"one", "1"}, {"two", "2"}}), "two", "one")));
}

}  // namespace
}  // namespace platform
