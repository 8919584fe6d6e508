#include <gmock/gmock.h>

#include "core/Error.h"
#include "platform/fake/FakePlatform.h"

namespace platform {
namespace {

using core::always;
using core::on;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::ThrowsMessage;

class Asker : public core::Object {};

class FakePromptTest : public testing::Test {
protected:
    FakePromptTest() : device(makeFakePlatform(context)), prompt(device.prompt) {}

    Job ask(const std::string& title, core::Object* asker) {
        return prompt->ask({title, "", {"Yes", "No"}}, on(asker, [this, title](const Answer& answer) {
                               answers.push_back(core::join(title, " ", answer.button));
                           }));
    }

    std::string title() {
        device.time->deliver();
        return prompt->question() ? prompt->question()->title : "";
    }

    std::vector<std::string> takeAnswers() {
        device.time->deliver();
        return std::exchange(answers, {});
    }

    std::vector<std::string> answers;
    core::Context context;
    const FakePlatform device;
    FakePrompt* prompt;
    core::Ref<Asker> asker = core::make<Asker>(), other = core::make<Asker>();
};

TEST_F(FakePromptTest, QuestionsWaitForEachOther) {
    const Job first = ask("first", asker), second = ask("second", asker);
    EXPECT_EQ(prompt->question(), nullptr) << "never inside the call";
    EXPECT_EQ(title(), "first");
    prompt->answer("No");
    EXPECT_THAT(answers, IsEmpty());
    prompt->answer("Yes");
    EXPECT_THAT(takeAnswers(), ElementsAre("first 2")) << "the first answer counts, and once";
    EXPECT_EQ(title(), "second");
    prompt->answer("Yes");
    EXPECT_THAT(takeAnswers(), ElementsAre("second 1"));
    EXPECT_EQ(title(), "");
}

TEST_F(FakePromptTest, WhoHasGoneIsNotAskedFor) {
    Job withdrawn = ask("withdrawn", asker);
    const Job dead = ask("dead", other), last = ask("last", asker);
    EXPECT_EQ(title(), "withdrawn");
    other = nullptr;
    core::emptyBin();
    prompt->answer("Yes");
    withdrawn.cancel();
    EXPECT_THAT(takeAnswers(), IsEmpty());
    EXPECT_EQ(title(), "last");
}

TEST_F(FakePromptTest, SomeQuestionsCanBeLeft) {
    const Job alert = prompt->ask({"Space is low", "", {"OK"}}, {});
    EXPECT_EQ(title(), "Space is low") << "though nobody wants to hear the answer";
    EXPECT_THROW(prompt->answer(""), core::Error);
    prompt->answer("OK");

    std::optional<Prompt::Rated> rated;
    const auto rate = [&](const char* button) {
        const Job job = prompt->askToRate({}, always([&](Prompt::Rated answer) { rated = answer; }));
        device.time->deliver();
        prompt->answer(button);
        device.time->deliver();
        return rated;
    };
    EXPECT_EQ(rate("Rate it"), Prompt::Rated::YES);
    EXPECT_EQ(rate("Later"), Prompt::Rated::LATER);
    EXPECT_EQ(rate("No, thanks"), Prompt::Rated::DECLINED);
    EXPECT_EQ(rate(""), Prompt::Rated::CANCELLED);
}

TEST_F(FakePromptTest, PlannedAnswersShowNothing) {
    prompt->answers = {{"Buy?", "Yes"}, {"Sell?", "Maybe"}};
    const Job buy = ask("Buy?", asker), sell = ask("Sell?", asker);
    EXPECT_EQ(title(), "Sell?") << "it has no such button";
    EXPECT_THAT(takeAnswers(), ElementsAre("Buy? 1"));
}

TEST_F(FakePromptTest, TellsWhatCanBeAnswered) {
    EXPECT_THAT([&] { prompt->answer("Yes"); }, ThrowsMessage<core::Error>(HasSubstr("Nobody asks")));
    const Job job = ask("Sure?", asker);
    device.time->deliver();
    EXPECT_THAT([&] { prompt->answer("Maybe"); },
                ThrowsMessage<core::Error>("No \"Maybe\": \"Sure?\" has the buttons \"Yes\" \"No\""));
}

TEST_F(FakePromptTest, WithoutTheServiceNothingShows) {
    prompt->isThere = false;
    const Job job = ask("Hello?", asker);
    EXPECT_EQ(title(), "");
}

}  // namespace
}  // namespace platform
