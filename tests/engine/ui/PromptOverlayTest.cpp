/*
 * Asks questions through a queued prompt that shows them in an overlay on the stage, and answers
 * them with keys and taps on a fake platform. The fixture writes each answer down as the number of
 * the button and the text, so "2 150" is the second button with 150 in the field. Buttons count
 * from 1, and 0 stands for a sheet that was left without one. Questions wait for each other, and
 * the next one is opened by a delivery of the fake time.
 */
#include <gmock/gmock.h>

#include "engine/text/TextField.h"
#include "engine/ui/PromptOverlay.h"
#include "engine/ui/TextInput.h"
#include "platform/QueuedPrompt.h"
#include "platform/fake/FakePlatform.h"
#include "tests/support/DisplayTest.h"

namespace engine {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

constexpr int BACKSPACE = 8, ENTER = 13, ESCAPE = 27;

/// The first object, however deep, for which it holds.
Node* findIn(Node* node, const std::function<bool(Node*)>& isWanted) {
    // The node itself comes before its children, and each child is searched to its depth before
    // the next one. Null means that nothing fitted.
    if (isWanted(node)) return node;
    if (const auto* group = dynamic_cast<Group*>(node))
        for (int i = 0; i < group->childCount(); ++i)
            if (Node* found = findIn(group->childAt(i), isWanted)) return found;
    return nullptr;
}

class PromptOverlayTest : public DisplayTest {
protected:
    PromptOverlayTest() { prompt->overlay = PromptOverlay::show; }

    // The callback runs later, when the question is answered. Keep the returned job to be able to
    // cancel the question.
    platform::Job ask(const std::string& text, bool isSheet = false) {
        platform::Job job = prompt->ask({"Level", "Which one?", {"OK", "Cancel"}, isSheet, text},
                                        always([this](const platform::Answer& answer) {
                                            answers.push_back(join(answer.button, " ", answer.text));
                                        }));
        device.time->deliver();
        return job;
    }

    void type(const std::string& letters) { device.app->typed.dispatch(letters); }
    void hit(int key) { device.app->keyDown.dispatch(platform::KeyPress{key}); }
    // This hides the tap of the base class, which therefore has to be called by its full name.
    void tap(Point place) { DisplayTest::tap(place.x, place.y); }
    Rectangle button(const char* text) const {
        const auto isIt = [&](Node* node) { return node->name() == PromptOverlay::buttonName(text); };
        // The search has to succeed, so ask for a button only while a question that has it is
        // open.
        return findIn(display->stage(), isIt)->bounds(nullptr);
    }
    Point middleOf(const char* text) const {
        const Rectangle box = button(text);
        return {box.x + box.width / 2, box.y + box.height / 2};
    }

    const platform::FakePlatform device = platform::makeFakePlatform(context);
    // Built from the time of the device, so it must stay declared after it.
    const Ref<platform::QueuedPrompt> prompt = make<platform::QueuedPrompt>(device.time);
    std::vector<std::string> answers;
};

TEST_F(PromptOverlayTest, AsksWithoutAFieldAndPutsManyButtonsBelowEachOther) {
    const platform::Job job = prompt->ask(
        {"Test store", "20 diamonds", {"Buy", "Cancel", "Fail"}},
        always([this](const platform::Answer& answer) { answers.push_back(join(answer.button)); }));
    device.time->deliver();
    // A question without a text to edit needs no field and so no keyboard.
    EXPECT_FALSE(device.device->isKeyboardOpen);
    EXPECT_GT(button("Cancel").y, button("Buy").bottom());
    tap(middleOf("Fail"));
    EXPECT_THAT(answers, ElementsAre("3"));
    EXPECT_FALSE(PromptOverlay::isOpen());
}

TEST_F(PromptOverlayTest, AnswersWithWhatWasTypedOneQuestionAfterTheOther) {
    const platform::Job first = ask("12"), second = ask("");
    EXPECT_TRUE(device.device->isKeyboardOpen);
    // Typing goes on at the end of the given text: "12" becomes "1" and then "150".
    hit(BACKSPACE);
    type("50");
    press(middleOf("OK").x, middleOf("OK").y);
    lift(5, 5);
    EXPECT_THAT(answers, IsEmpty()) << "the finger has left the button";
    tap(middleOf("Cancel"));
    // Cancel hands over the typed text as well, and the asker has to look at the button.
    EXPECT_THAT(answers, ElementsAre("2 150"));

    device.time->deliver();
    type("Сніг");
    hit(ENTER);
    // The first ENTER has already answered the last question, so this one finds nothing to answer.
    hit(ENTER);
    EXPECT_THAT(answers, ElementsAre("2 150", "1 Сніг"));
    EXPECT_FALSE(PromptOverlay::isOpen());
    EXPECT_FALSE(device.device->isKeyboardOpen);
}

TEST_F(PromptOverlayTest, NothingReachesTheGameAndOnlyASheetCanBeLeft) {
    int touches = 0;
    root->addChild(picture(1536, 2048))->touched().addListener(always([&] { ++touches; }));
    const auto name = make<TextInput>(10);
    // An input of the game holds the focus when the question comes, yet the 7 must end up in the
    // field of the overlay.
    name->setFocus();

    // All three are asked at once, but only the alert is open. It ignores ESCAPE and a tap beside
    // it, while the first sheet is left by the key and the second by the tap.
    const platform::Job alert = ask(""), sheet = ask("a", true), other = ask("b", true);
    type("7");
    hit(ESCAPE);
    tap({5, 5});
    EXPECT_THAT(answers, IsEmpty());
    hit(ENTER);
    device.time->deliver();
    hit(ESCAPE);
    device.time->deliver();
    tap({5, 5});
    EXPECT_THAT(answers, ElementsAre("1 7", "0 a", "0 b"));
    EXPECT_EQ(touches, 0);
    EXPECT_EQ(name->text(), "");
}

TEST_F(PromptOverlayTest, GoesWithItsAsker) {
    platform::Job job = ask("");
    EXPECT_TRUE(PromptOverlay::isOpen());
    job.cancel();
    // A cancelled question must not call back, not even for a key that comes right after.
    hit(ENTER);
    wait(1);
    EXPECT_FALSE(PromptOverlay::isOpen());
    EXPECT_FALSE(device.device->isKeyboardOpen);
    EXPECT_THAT(answers, IsEmpty());
    // Detached and not cancelled, so the question is still open when the fixture is taken down.
    ask("the program may end while it is open").detach();
}

TEST_F(PromptOverlayTest, OfALongTextTheEndIsSeen) {
    const platform::Job job = ask(std::string(150, 'w'));
    type("end");
    const Node* typed = findIn(display->stage(), [](Node* node) {
        const auto* field = dynamic_cast<TextField*>(node);
        // Looks at the end of the text alone, so it holds whether the field is given the whole
        // text or just its tail. The answer below must have all of it.
        return field && field->text().ends_with("wend");
    });
    ASSERT_TRUE(typed);
    EXPECT_LT(typed->bounds(nullptr).right(), button("OK").right());
    hit(ENTER);
    EXPECT_THAT(answers, ElementsAre(join("1 ", std::string(150, 'w'), "end")));
}

}  // namespace
}  // namespace engine
