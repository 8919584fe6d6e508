/*
 * Sets up a stage on a fake platform with a small font, atlas and movie library, so that tests of
 * views know the size of whatever they draw. The constructor puts all this into the shared
 * application object, where the code under test looks for it. Exceptions that the context reports
 * are gathered while a test runs, and the destructor fails the test if there were some.
 */
#pragma once
#include <gmock/gmock.h>

#include "engine/text/Font.h"
#include "game/app/AppLayers.h"
#include "game/app/Application.h"
#include "game/kit/device/DeviceAdapt.h"
#include "game/kit/texts/Style.h"
#include "platform/fake/FakePlatform.h"
#include "tests/frondel/Library.h"
#include "tests/support/BareBoard.h"
#include "tests/support/DisplayTest.h"

namespace game {

namespace sample {

inline constexpr PictureName a{"a"}, b{"b"};
// The name "both" stands in the atlas as well as in the library, so a test can see which of the
// two a lookup prefers.
inline constexpr MovieName glow{"glow"}, both{"both"};
inline constexpr StaticMovieName still{"still"};
inline constexpr SampleMovieName hop{"hop"};

}  // namespace sample

/// A stage with an interface for views to draw from: the atlas has "a" (10 × 10) and "b" (20 × 20), the
/// library the movies "glow" and "both" of ten frames, the baked "still" and the borrowed motion "hop". The
/// main font has letters of 8 × 12, one every 10, in size 20.
class ViewsTest : public DisplayTest {
protected:
    ViewsTest() : device(platform::makeFakePlatform(context)) {
        // A reported exception doesn't stop the test; its text is kept until the destructor looks.
        context.report = [this](const std::exception& error) { errors.emplace_back(error.what()); };
        DeviceAdapt::setScaleFactor(4);
        singleton<FontRegistry>()->add("du_dud_main", mainFont());
        app()->layers = make<AppLayers>(root);
        // Regions must stay inside the page of 64 × 64; "both" shares its pixels with "b".
        app()->uiAtlas = app()->gateAtlas = make<Atlas>(make<TexturePage>(64, 64), R"(<TextureAtlas>
            <SubTexture name="a" x="0" y="0" width="10" height="10"/>
            <SubTexture name="b" x="20" y="0" width="20" height="20"/>
            <SubTexture name="both" x="20" y="0" width="20" height="20"/>
            <SubTexture name="snowflake" x="0" y="32" width="32" height="32"/>
            <SubTexture name="blackBack" x="40" y="0" width="16" height="16"/></TextureAtlas>)");
        app()->uiLib =
            support::libraryOf(support::plainMovie("glow", 10) + "," + support::plainMovie("both", 10) + R"(,
            {"id":"still","isStaticMovie":true,"layers":[{"name":"art","keyframes":[
                {"index":0,"duration":1,"ref":"a"}]}]},
            {"id":"hop","isSampleMovie":true,"layers":[{"name":"animObj","keyframes":[
                {"index":0,"duration":4,"ref":"a"},{"index":4,"duration":1,"ref":"a","loc":[0,-50]}]}]})");
    }
    ~ViewsTest() override { EXPECT_THAT(errors, testing::IsEmpty()); }

    static Font* mainFont() {
        std::string letters;
        // int{letter} makes join write the code, 32 for a space, and not the character. A space
        // has no width but still advances by 10.
        for (char letter = ' '; letter <= '~'; ++letter)
            letters += join("<char id='", int{letter}, "' x='0' y='0' width='", letter == ' ' ? 0 : 8,
                            "' height='12' xoffset='1' yoffset='4' xadvance='10'/>");
        return make<BitmapFont>(make<Texture>(make<TexturePage>(16, 16)),
                                join("<font><info size='20'/><common lineHeight='24' base='18'/><chars>",
                                     letters, "</chars></font>"));
    }

    platform::FakePlatform device;
    std::vector<std::string> errors;
};

}  // namespace game
