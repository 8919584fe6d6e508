#include "tests/engine/text/TextTest.h"

namespace engine {

namespace {

using FontTest = TextTest;

TEST_F(FontTest, ASheetOfHalfThePixelsGivesTheSameMeasures) {
    play([] {
        const Ref<Font> whole = plainFont(1), half = plainFont(0.5);
        const Glyph *large = whole->glyph('A'), *small = half->glyph('A');
        EXPECT_EQ(small->kerning('V'), -4);
        EXPECT_EQ(small->kerning('B'), 0);
        const auto measures = [](const Font& font, const Glyph& glyph) {
            const Texture& picture = *glyph.texture;
            return std::vector{font.size(),   font.lineHeight(), glyph.x,          glyph.y,
                               glyph.advance, picture.width(),   picture.height(), glyph.kerning('V')};
        };
        EXPECT_EQ(measures(*half, *small), measures(*whole, *large));
        EXPECT_EQ(small->texture->region().x * 2, large->texture->region().x);
    });
}

TEST_F(FontTest, ASheetMayBeARegionOfAnAtlas) {
    play([] {
        const auto page = make<TexturePage>(2048, 64);
        const auto sheet = make<Texture>(page, Rectangle{100, 20, 1000, 32});
        const auto font = make<BitmapFont>(sheet, description());
        EXPECT_EQ(font->glyph('!')->texture->region(), (Rectangle{110, 22, 8, 12}));
    });
}

TEST_F(FontTest, BrokenLettersAreReportedAndTheOthersWork) {
    play([this] {
        const auto font = plainFont(1, R"(<char id="1078" x="1020" y="0" width="8" height="8"/>
                                          <char id="1079" x="-5" y="0" width="8" height="8"/>
                                          <char id="1080" x="0" y="0" width="8" height="1e99"/>
                                          <char id="1081" x="0" y="0" width="8" height="8" xadvance="ten"/>)");
        EXPECT_THAT(reported, testing::ElementsAre(testing::HasSubstr("1078 of the font \"Plain\""),
                                                   testing::HasSubstr("1079"), testing::HasSubstr("1080")));
        EXPECT_FALSE(font->hasGlyphs("ж"));
        EXPECT_TRUE(font->hasGlyphs("йA"));
    });
}

TEST_F(FontTest, ADescriptionThatIsNoneGivesAFontWithoutLetters) {
    play([this] {
        fonts()->add("broken", make<BitmapFont>(make<Texture>(make<TexturePage>(8, 8)), "<font><chars"));
        EXPECT_EQ(reported.size(), 1);
        make<BitmapFont>(make<Texture>(make<TexturePage>(8, 8)), "<page><chars/></page>");
        EXPECT_EQ(reported.size(), 2);
        EXPECT_EQ(text("abc", {.font = "broken", .size = 20})->width(), 0);
    });
}

TEST_F(FontTest, GlyphsAreAskedForWithoutLineBreaks) {
    play([] {
        const Ref<Font> font = plainFont(1);
        EXPECT_TRUE(font->hasGlyphs(""));
        EXPECT_TRUE(font->hasGlyphs("two\r\nlines"));
        EXPECT_TRUE(font->hasGlyphs("no\u00A0break"));
        EXPECT_FALSE(font->hasGlyphs("Дім"));
    });
}

TEST_F(FontTest, SystemFontsKnowTheLettersOfAllLanguages) {
    play([this] {
        for (const char* name : {"Arial", "Verdana"}) {
            Font* font = fonts()->findFor(name, 40, false);
            EXPECT_TRUE(font->hasGlyphs("AVÄÖÜß àçéîõ ¡¿ñ Ґанок їжак"));
            EXPECT_LT(font->glyph('A')->kerning('V'), -1);
            EXPECT_GT(fonts()->findFor(name, 40, true)->glyph('m')->advance, font->glyph('m')->advance);
            EXPECT_EQ(font->glyph('\t'), nullptr);
        }
        EXPECT_TRUE(reported.empty());
        EXPECT_TRUE(fonts()->findFor("Nowhere", 40, false)->hasGlyphs("abc"));
        EXPECT_THAT(reported, testing::ElementsAre(testing::HasSubstr("Nowhere")));
    });
}

TEST_F(FontTest, DrawnLettersFillPageAfterPageWithoutTouching) {
    play([] {
        Font* font = fonts()->findFor("Arial", 200, true);
        std::map<TexturePage*, std::vector<Rectangle>> pages;
        for (char32_t letter = '!'; letter <= '~'; ++letter) {
            const Texture& texture = *font->glyph(letter)->texture;
            for (const Rectangle& other : pages[texture.page()]) {
                const Rectangle common = texture.region().clippedTo(other);
                EXPECT_EQ(common.width * common.height, 0);
            }
            pages[texture.page()].push_back(texture.region());
        }
        EXPECT_GT(pages.size(), 1);
    });
}

}  // namespace

}  // namespace engine
