/*
 * Plays the part of the device around the game: its clock, its windows, its adverts, the backend,
 * and the player who leaves and returns. The commands reach the fakes through the global platform
 * services and change them directly, then in some cases let a moment pass for the game to notice.
 * Casts to the fake types are by reference, so they throw if another implementation is installed.
 */
#include <algorithm>
#include <cmath>
#include <cstdio>

#include "core/DateText.h"
#include "core/Error.h"
#include "core/Json.h"
#include "engine/ui/PromptOverlay.h"
#include "game/mobile/MobileData.h"
#include "platform/LifecycleApp.h"
#include "platform/SteppedTime.h"
#include "platform/fake/FakeAds.h"
#include "platform/fake/FakePrompt.h"
#include "platform/fake/backend/FakeBackend.h"
#include "tools/drive/Script.h"

namespace drive {

namespace {

void ask(Script& script, const Words& words) {
    const platform::Question question{.title = std::string(words.texts[0]),
                                      .buttons = {"OK", "Cancel"},
                                      .field = "",
                                      .placeholder = "Type here"};
    // The answer comes from a later command, when the question is gone, so the lambda keeps its
    // own copy of the buttons. They are counted from 1: button 1 prints "OK" and 2 "Cancel".
    const auto print = [buttons = question.buttons](const platform::Answer& answer) {
        std::printf("%s: %s\n", buttons[answer.button - 1].c_str(), answer.text.c_str());
    };
    core::global<platform::Prompt>()->ask(question, core::always(print)).detach();
    script.player.wait(0.1);
}

void answer(Script& script, std::string_view button) {
    // The window may have been asked for only just now, and needs a moment to open.
    script.player.wait(0.1);
    // A window that is drawn on the stage is answered by a real tap; otherwise the fake prompt is
    // told directly.
    if (engine::PromptOverlay::isOpen())
        script.player.tap(engine::PromptOverlay::buttonName(button));
    else
        dynamic_cast<platform::FakePrompt&>(*core::global<platform::Prompt>()).answer(button);
    script.player.wait(0.1);
}

platform::SteppedTime& deviceTime() {
    return dynamic_cast<platform::SteppedTime&>(*core::global<platform::Time>());
}

void setClock(Script&, const Words& words) {
    const core::Date date = core::parseDateText(words.texts[0]);
    // A text that can't be read gives NaN, which has to be caught here before it becomes the time
    // of all clocks.
    if (std::isnan(date.milliseconds)) throw core::Error("A date looks like 2024-03-30T18:00");
    deviceTime().setNow(date.milliseconds);
}

/// What was under way as he left comes to its end; then the device sleeps, and nobody plays silence for days.
void goAway(Script& script, const Words& words) {
    constexpr double UNTIL_ASLEEP = 60 * 1000;
    // At most a minute is played through, the rest is skipped: 2 hours are 7,200,000 ms, of which
    // 60,000 pass awake and 7,140,000 asleep. An absence of 0.01 hours, 36,000 ms, is spent awake
    // entirely.
    const double away = words.numbers[0] * 60 * 60 * 1000, awake = std::min(away, UNTIL_ASLEEP);
    auto& program = dynamic_cast<platform::LifecycleApp&>(*core::global<platform::App>());
    program.loseFocus();
    program.enterBackground();
    deviceTime().advance(awake);
    deviceTime().sleep(away - awake);
    // Returning mirrors leaving: the foreground comes before the focus, as the focus went before
    // the background.
    program.enterForeground();
    program.gainFocus();
    script.player.wait(0.1);
}

platform::FakeBackend& backend() { return *core::global<platform::FakeBackend>(); }

void setServer(Script&, const Words& words) {
    const std::string_view how = words.texts[0];
    // All flags are set anew, so one state replaces another, and "well" is simply none of them.
    backend().isUnreachable = how == "unreachable";
    backend().isSilent = how == "silent";
    backend().isForgetful = how == "forgetful";
    // A delay ends here too. "server slow" sets nothing but the delay, so to have it together with
    // another state it must come second.
    backend().delayMilliseconds = 0;
    if (how != "well" && !backend().isUnreachable && !backend().isSilent && !backend().isForgetful)
        throw core::Error("A server is well, unreachable, silent, forgetful, or slow by so many seconds");
}

void printRows(Script&, const Words& words) {
    for (const core::Value& row : backend().rows(words.texts[0])) std::puts(core::toJson(row).c_str());
}

void makeAdvertDue(Script&, const Words&) {
    dynamic_cast<platform::FakeAds&>(*core::global<platform::Ads>()).hasInterstitials = true;
    game::MobileData& data = game::MobileData::instance();
    data.fsadstrategy = *core::parseJson(R"({"gameover": {"networks": [["is"]]}})");
    // Forgets the last advert, so that no pause after it can hold the next one back.
    data.lastFullscreenAdTime.reset();
}

}  // namespace

// "server slow SECONDS" turns its seconds into milliseconds: 2.5 becomes 2500.
std::vector<Act> deviceActs() {
    return {
        {"clock DATE", "sets all clocks, in UTC: 2024-03-30T18:00. Begin with it for that day's events",
         setClock},
        {"away HOURS", "leaves the game, and comes back so much later", goAway},
        {"server slow SECONDS", "the stand-in backend answers so late",
         [](Script&, const Words& words) { backend().delayMilliseconds = 1000 * words.numbers[0]; }},
        {"server HOW", "it is well, unreachable, silent, or forgetful (work done, answer lost)", setServer},
        {"rows CLASS", "prints what it holds: Player, Victories, …", printRows},
        {"advert", "an interstitial is due at the next end of a level, from level 10 on", makeAdvertDue},
        {"answer BUTTON", "takes a button of the device's own window: an alert, a test advert",
         [](Script& script, const Words& words) { answer(script, words.texts[0]); }},
        {"answer", "leaves that window without a choice",
         [](Script& script, const Words&) { answer(script, ""); }},
        {"ask TITLE", "opens the device's window with a text to edit, and prints its answer", ask},
    };
}

}  // namespace drive
