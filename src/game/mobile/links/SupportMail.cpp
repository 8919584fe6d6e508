/*
 * Builds a support mail and hands it to the device as an address that already holds subject and
 * body. The short way asks first: a sheet lists the problems, the button in the answer picks one,
 * and its label and description become the reason and the request. Both ways meet in
 * sendSupportEmailNew, which puts the facts about game, device and player below a dashed line, and
 * after them those the caller passes in.
 */
#include "game/mobile/links/SupportMail.h"

#include "game/app/Config.h"
#include "game/app/Framework.h"
#include "game/mobile/QZMobileUtils.h"
#include "game/mobile/links/Pages.h"
#include "platform/Business.h"

namespace game {

namespace {

struct SupportProblem {
    std::string label, description;
};

std::vector<SupportProblem> supportProblems() {
    const std::string ask = "Please describe the problem below. ";
    return {
        {"Purchases",
         join(ask, "If you haven't received purchased items, please include the Transaction ID of ",
              "your purchase. It's available on ", Config::CONFIG().paymentsPage, ".\nTransaction ID:")},
        {"Gameplay / Progress", ask + "Include the number of the level where you have the problem."},
        {"Bug / Crash", ask + "If possible, include a screenshot of the problem."},
        {"Privacy", "Enter your privacy questions here:"},
    };
}

/// "de" of "de-AT"
std::string deviceLanguageCode() {
    const auto& languages = global<platform::Device>()->facts().languages;
    // For a plain "de" find gives npos, and substr then takes the whole string. Without a language
    // the fact stays empty.
    return languages.empty() ? "" : languages[0].substr(0, languages[0].find('-'));
}

std::string factLines(const Value& data) {
    std::string lines;
    const auto add = [&](std::string_view name, const Value& fact) {
        // The line break comes first, so that each fact begins a row of its own whatever stands
        // before it.
        lines += join("\n", name, ": ", fact.text());
    };
    add("Game", Config::CONFIG().gameid);
    add("Game version", Config::CONFIG().version);
    add("Device", QZMobileUtils::getDeviceModel());
    add("OS", QZMobileUtils::getDeviceOS());
    add("Language", deviceLanguageCode());
    add("IAP", QZMobileUtils::isPayingUser() ? "true" : "false");
    for (const auto& [name, fact] : data.members())
        if (name != "Errors") add(name, fact);
    return lines;
}

}  // namespace

void SupportMail::sendSupportEmailNew(const Value& data, const Texts& texts) {
    const std::string subject = join(texts.title, " ", Config::CONFIG().gameid, " - ", texts.reason);
    const std::string body =
        join(texts.description.empty() ? "Please describe your issue" : texts.description, "\n\n\n\n\n\n",
             std::string(34, '-'), "\n", texts.doNotDelete, "\n", factLines(data));
    Pages::open(platform::mailUrl(Config::CONFIG().supportAddress, subject, body));
}

void SupportMail::sendSupportEmail(const Value& data) {
    auto* prompt = global<platform::Prompt>();
    if (!prompt) return;
    const auto problems = supportProblems();
    platform::Question question{.title = "Select your problem", .isSheet = true};
    for (const SupportProblem& problem : problems) question.buttons.push_back(problem.label);
    question.buttons.emplace_back("Cancel");

    // The handler holds its own copies of both, since it may run after this function has returned.
    const auto onAnswer = [data, problems](const platform::Answer& answer) {
        // Buttons count from 1, in the order they were added: 1 is "Purchases" and takes
        // problems[0]. With four problems Cancel is 5 and ends here, as does 0 or less.
        if (answer.button < 1 || answer.button > std::ssize(problems)) return;
        const auto& [label, description] = problems[answer.button - 1];
        sendSupportEmailNew(
            data, {"Support request", label, description,
                   "The information below will help us review your issue. Please do not delete it."});
    };
    prompt->ask(question, always(onAnswer)).detach();
}

}  // namespace game
