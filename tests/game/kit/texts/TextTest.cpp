/*
 * Checks the layout of text fields: widths, pivots, shadows, boxes, fonts and numbers that count
 * up. Most expected values follow from the test font, whose letters are 10 wide at size 20. Limits
 * and alignments are properties that a field keeps, so many tests set them first, change the text,
 * box or number afterwards and measure again.
 */
#include "game/kit/texts/TextFieldWithShadow.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/views/Transform.h"
#include "tests/support/TestGame.h"
#include "tests/support/ViewsTest.h"

namespace game {
namespace {

using TextUtilTest = ViewsTest;

TEST_F(TextUtilTest, CutsTheFractionsOfPlaces) {
    // Sixteen letters are 160 wide.
    const std::string text(16, 'x');
    const SmartTextField* field = makeText(text, 20, {.x = 37.9, .y = 11, .maxWidth = 100});
    EXPECT_EQ(field->position(), (Point{37, 11}));
    // 100 / 160 is 0.625. Without a limit the scale stays 1.
    EXPECT_DOUBLE_EQ(field->scaleX(), 0.625);
    EXPECT_DOUBLE_EQ(makeText(text, 20)->scaleX(), 1);

    TextFieldWithShadow* shadowed =
        make<TextFieldWithShadow>(TextFieldWithShadowFormat{text, 20, {}, {.x = 5, .y = 10}});
    EXPECT_EQ(shadowed->backTextField->position(), (Point{5, 10}));
    // Child 0 is drawn first, which puts the shadow's field behind the other.
    EXPECT_EQ(shadowed->childAt(0), shadowed->backTextField);
    shadowed->setPosition(100, 41)->setRotation(90);
    EXPECT_EQ(shadowed->position(), (Point{100, 41}));
    // Rotation is set in degrees and read in radians.
    EXPECT_DOUBLE_EQ(shadowed->rotation(), std::numbers::pi / 2);
}

TEST_F(TextUtilTest, SqueezesNoMoreWhenAskedTwice) {
    SmartTextField* field = makeText(std::string(20, 'x'), 20);
    field->setScale(0.8);
    // The field is 200 wide, or 160 at scale 0.8. Each limit is measured against those 160 and not
    // against the last result, so 100 can be followed by 120.
    for (const int width : {100, 100, 120}) {
        TextUtil::applyMaxWidth(field, width);
        EXPECT_DOUBLE_EQ(field->width(), width);
        TextUtil::scaleXByMaxWidthSprite(field, width);
        EXPECT_DOUBLE_EQ(field->width(), width);
        EXPECT_DOUBLE_EQ(field->scaleY(), 0.8);
    }
    TextUtil::applyMaxWidth(field, 500);
    // With room to spare the field returns to its own scale of 0.8, not to 1.
    EXPECT_DOUBLE_EQ(field->scaleX(), 0.8);
}

TEST_F(TextUtilTest, TakesAnotherFontForMissingLettersIfAskedTo) {
    const auto fontOf = [](std::string_view text, bool checks) {
        return makeText(text, 20, {.checkGlyphs = checks})->font();
    };
    EXPECT_EQ(fontOf("Сніг", true), "Arial");
    EXPECT_EQ(fontOf("Сніг", false), "du_dud_main");
    // Line breaks have no glyph but must not count as missing letters.
    EXPECT_EQ(fontOf("a\r\nb", true), "du_dud_main");
}

TEST_F(TextUtilTest, CutsTextsWithoutBreakingLetters) {
    EXPECT_EQ(TextUtil::getCutText("abcdefghijk"), "abcdefghi..");
    EXPECT_EQ(TextUtil::getCutText("abc"), "abc");
    // A cut at nine would fall inside the tree, so the tree is left out whole and eight letters
    // remain.
    EXPECT_EQ(TextUtil::getCutText("abcdefgh🎄ij"), "abcdefgh..");
}

TEST_F(TextUtilTest, PutsLinesAroundTheMiddle) {
    const Group* sprite = TextUtil::getTextSprite("ab\nabcd", 48, 5);
    ASSERT_EQ(sprite->childCount(), 2);
    // Two lines of 48 and a gap of 5 make 101, so the first begins at -50.5 and the second 53
    // further down.
    EXPECT_DOUBLE_EQ(sprite->childAt(0)->y(), -50.5);
    EXPECT_DOUBLE_EQ(sprite->childAt(1)->y(), 2.5);
    EXPECT_NEAR(sprite->childAt(1)->x(), -38 * 2.4 / 2, 1e-3);
}

TEST_F(TextUtilTest, KeepsToAWidthAndToItsProportions) {
    // Forty letters are 400 wide, so a limit of 300 gives a scaleX of 0.75. With minProportions
    // 0.8 the height has to follow: 0.75 / 0.8 is 0.9375. At 0.3 the proportion is already met and
    // the height stays.
    const struct {
        double minProportions, scaleX, scaleY;
    } cases[] = {{0, 0.75, 1}, {0.8, 0.75, 0.9375}, {0.3, 0.75, 1}};
    for (const auto& [minProportions, scaleX, scaleY] : cases) {
        SmartTextField* text = makeText("", 20, {.align = Align::CENTER})->applyMaxWidth(300, minProportions);
        // The limit was set on an empty text and has to take hold when the text comes.
        text->setText(std::string(40, 'x'));
        EXPECT_DOUBLE_EQ(text->scaleX(), scaleX) << minProportions;
        EXPECT_DOUBLE_EQ(text->scaleY(), scaleY) << minProportions;
    }
}

TEST_F(TextUtilTest, CountsInPlace) {
    const Ref<SmartTextField> text = makeText("0", 20)->applyShadow();
    text->tweenNumberSuffix = "!";
    text->alignPivot(Align::CENTER, Align::START);
    text->setPosition(100, 50);
    const Point middle = Transform::getTechnicalCenter(text);

    // Counting from a number to itself does nothing, so not even the suffix appears.
    text->tweenNumber(1000, 1000);
    EXPECT_EQ(text->text(), "0");
    text->tweenNumber(1000, 0, 1);
    EXPECT_EQ(text->text(), "0!");
    // A second count is refused while one is running.
    EXPECT_THROW(text->tweenNumber(5), Error);
    wait(0.5);
    EXPECT_EQ(text->text(), "500!");
    // The text grows from one digit to several, yet its middle and its top stay where the pivot
    // put them.
    EXPECT_DOUBLE_EQ(Transform::getTechnicalCenter(text).x, middle.x);
    EXPECT_DOUBLE_EQ(text->bounds(nullptr).y, 50);
    wait(0.5);
    EXPECT_EQ(text->text(), "1000!");

    text->tweenNumber(7, 0);
    // Disposing in mid-count jumps to the final number. The Ref keeps the field readable
    // afterwards.
    text->dispose();
    EXPECT_EQ(text->text(), "7!");
}

TEST_F(TextUtilTest, CanCountAgainAfterItsTweensWereTaken) {
    const Ref<SmartTextField> text = makeText("", 20, {.align = Align::CENTER});
    text->tweenNumber(10);
    // This takes the tween away before its end. The field must notice that, or the next count
    // would be refused as a second one.
    globalClock()->removeTweens(text);
    text->tweenNumber(3, 0, 0.1);
    wait(0.2);
    EXPECT_EQ(text->text(), "3");
}

TEST(CountingTextTest, EndsWithTheProgram) {
    {
        // The game has to end within this block, because the loop below looks for fields that
        // outlived it. The unfinished count must not keep its field alive.
        TestGame game;
        game.start();
        game.play([] { makeText("", 20)->tweenNumber(1000); });
    }
    for (const auto& [name, count] : livingObjects()) EXPECT_NE(name, "SmartTextField") << count;
}

TEST_F(TextUtilTest, StandsOnItsLettersWhateverRoomTheFontLeaves) {
    SmartTextField* text = makeText("abc abc", 20, {.box = {50, 100}});
    text->applyShadow({.x = 5, .y = 5});
    const auto lettersOf = [&] {
        const Rectangle letters = text->front()->glyphBounds();
        return Rectangle{letters.x + text->front()->x(), letters.y + text->front()->y(), letters.width,
                         letters.height};
    };
    text->alignPivot(Align::CENTER, Align::START);
    // Vertically the letters themselves are aligned, not the box around them. Horizontally the box
    // counts: half of 50 gives -25, and the end gives -50.
    EXPECT_DOUBLE_EQ(lettersOf().y, 0);
    EXPECT_DOUBLE_EQ(text->front()->x(), -25);
    text->alignPrecisely(Align::END, Align::END);
    EXPECT_DOUBLE_EQ(lettersOf().bottom(), 0);
    EXPECT_DOUBLE_EQ(text->front()->x(), -50);
    // The shadow keeps its distance of 5, 5 however the pivot moves.
    EXPECT_EQ(text->childAt(0)->position(), text->front()->position() + (Point{5, 5}));
}

TEST_F(TextUtilTest, StaysCentredWithAShadowAndInAnotherBox) {
    SmartTextField* text = makeText("abc", 20, {.box = {200, 0}});
    EXPECT_DOUBLE_EQ(text->front()->boxHeight(), 100) << "0 leaves the first box's";
    const auto middleOf = [&](int child) {
        const auto* field = static_cast<TextField*>(text->childAt(child));
        const Rectangle letters = field->glyphBounds();
        return field->position() + Point{letters.x + letters.width / 2, letters.y + letters.height / 2};
    };
    text->alignPivot();
    text->applyShadow();
    // Child 1 is the text and child 0 its shadow, 6 below. Both keep their middles when the shadow
    // is added later and when the box changes.
    EXPECT_EQ(middleOf(1), (Point{0, 0}));
    EXPECT_EQ(middleOf(0), (Point{0, 6}));
    text->size(300, 240);
    EXPECT_EQ(middleOf(1), (Point{0, 0}));
    EXPECT_EQ(middleOf(0), (Point{0, 6}));
}

TEST_F(TextUtilTest, ItsLettersShrinkOrItsBoxGrows) {
    SmartTextField* text = makeText("abc abc abc abc abc", 20, {.box = {60, 30}});
    EXPECT_LT(text->front()->shownSize(), 20);
    // Without scaling the letters return to size 20 and the box grows taller than its 30 to hold
    // the lines. More leading makes it grow again.
    text->setAutoScale(false);
    EXPECT_DOUBLE_EQ(text->front()->shownSize(), 20);
    const double height = text->front()->boxHeight();
    EXPECT_GT(height, 30);
    text->setLeading(5);
    EXPECT_GT(text->front()->boxHeight(), height);
    // A text without a box has nothing to scale to.
    EXPECT_THROW(makeText("abc", 20)->setAutoScale(true), Error);
}

TEST_F(TextUtilTest, APivotThatIsMovedOnOneAxisStaysAlignedOnTheOther) {
    SmartTextField* text = makeText("0", 20);
    text->alignPivot();
    // Setting one axis by hand ends the alignment on that axis only. The longer number must still
    // be centred on x.
    text->setPivotY(3);
    text->setNumber(1000);
    EXPECT_DOUBLE_EQ(Transform::getTechnicalCenter(text).x, 0);
    EXPECT_DOUBLE_EQ(text->pivotY(), 3);
}

TEST_F(TextUtilTest, KeepsToItsLookWhenItChanges) {
    SmartTextField* text = makeText(
        "ab", 20, {.x = 300, .y = 40, .align = Align::CENTER, .maxWidth = 100, .vertical = Align::CENTER});
    text->setText(std::string(30, 'x'));
    EXPECT_DOUBLE_EQ(text->width(), 100);
    // The middle stays at 300, 40 though the text went from 2 letters to 30 and was squeezed from
    // 300 to 100.
    EXPECT_NEAR((Transform::getTechnicalCenter(text) - Point{300, 40}).length(), 0, 1e-6);

    text->alignPrecisely(Align::CENTER, Align::CENTER);
    text->setText("14");
    EXPECT_NEAR(Transform::getTechnicalCenter(text).x, 300, 1e-6);

    const Node* boxed = makeText("ab ab", 20, {.x = 300, .align = Align::CENTER, .box = {200, 80}});
    // For a boxed text the box is centred, not the letters: 300 - 200 / 2 is 200.
    EXPECT_DOUBLE_EQ(boxed->bounds(nullptr).x, 200);
}

}  // namespace
}  // namespace game
