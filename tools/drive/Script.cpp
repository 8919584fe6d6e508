/*
 * Plays a script against the tables of acts: run() goes through the lines, act() looks for the
 * first form that match() accepts, and the function of that act gets the script and the words
 * found. Through the script an act reaches the player and save(), which writes pictures into the
 * output folder. That folder has to exist beforehand, and the text has to outlive the run, since
 * the words are views into it.
 */
#include "tools/drive/Script.h"

#include <cstdio>
#include <fstream>
#include <sstream>

#include "core/Error.h"
#include "core/Text.h"

namespace drive {

namespace {

using core::Error;
using core::join;

std::vector<Act> allActs() {
    std::vector<Act> all;
    // The order counts: where forms of two themes fit the same line, the earlier theme wins.
    for (const auto& theme : {handActs(), eyeActs(), deviceActs(), boardActs()})
        all.insert(all.end(), theme.begin(), theme.end());
    return all;
}

/// The first word, which the text loses.
std::string_view takeWord(std::string_view& text) {
    const std::string_view word = text.substr(0, text.find(' '));
    text = core::trim(text.substr(word.size()));
    return word;
}

std::string_view withoutQuotes(std::string_view text) {
    if (text.size() >= 2 && text.front() == '"' && text.back() == '"') return text.substr(1, text.size() - 2);
    return text;
}

bool standsForNumber(std::string_view capitals) {
    constexpr std::string_view NUMBERS[] = {"X",     "Y",    "N",       "ROW",     "COLUMN",
                                            "COUNT", "SEED", "SECONDS", "MINUTES", "HOURS"};
    return std::ranges::find(NUMBERS, capitals) != std::end(NUMBERS);
}

/// Nothing when the line has another form.
std::optional<Words> match(std::string_view form, std::string_view line) {
    Words words;
    while (!form.empty()) {
        if (line.empty()) return {};
        const std::string_view wanted = takeWord(form);
        if (!std::isupper(wanted.front())) {
            if (takeWord(line) != wanted) return {};
        } else if (standsForNumber(wanted)) {
            if (std::isnan(words.numbers.emplace_back(core::toNumber(takeWord(line))))) return {};
        } else {
            // Only a capital at the very end takes the rest, spaces included: the form `say NAME
            // TEXT` finds a and b c in the line `say a "b c"`.
            words.texts.push_back(form.empty() ? withoutQuotes(std::exchange(line, "")) : takeWord(line));
        }
    }
    return line.empty() ? std::optional(words) : std::nullopt;
}

}  // namespace

std::string textOf(const std::string& file) {
    std::ifstream stream(file);
    if (!stream) throw Error("Can't read " + file);
    return (std::stringstream() << stream.rdbuf()).str();
}

std::vector<double> numbersIn(std::string_view words) {
    std::vector<double> numbers;
    for (const std::string_view word : core::split(words, " ")) {
        if (word.empty()) continue;
        numbers.push_back(core::toNumber(word));
        if (std::isnan(numbers.back())) return {};
    }
    return numbers;
}

std::string Script::help() {
    constexpr size_t COLUMN = 28;
    std::string lines;
    // A form of 10 characters gets 18 spaces behind it; one of 27 or more still gets one.
    for (const Act& act : allActs())
        lines += join("  ", act.form, std::string(COLUMN - std::min(COLUMN - 1, act.form.size()), ' '),
                      act.meaning, "\n");
    return lines;
}

void Script::run(const std::string& text) {
    int number = 0;
    for (const std::string_view line : core::split(text, "\n")) {
        // Blank lines and remarks count too, so that the number matches the one in an editor.
        ++number;
        const std::string_view act = core::trim(line);
        if (act.empty() || act.front() == '#') continue;
        try {
            this->act(act);
        } catch (const Error& error) {
            // The picture is taken before the error goes on, while the screen still shows where
            // the act failed.
            shoot("failed");
            throw Error(
                join("line ", number, ": ", act, "\n", error.what(), "\nfailed.png shows the screen."));
        }
    }
}

void Script::act(std::string_view line) {
    for (const Act& act : allActs())
        if (const auto words = match(act.form, line)) return act.run(*this, *words);
    throw Error(join("That is none of:\n", help()));
}

void Script::shoot(std::string_view name) const { save(name, core::global<engine::Display>()->picture()); }

void Script::save(std::string_view name, const engine::Bitmap& picture) const {
    const std::string png = engine::encodePng(picture);
    const std::filesystem::path file = outputs / join(name, ".png");
    // The stream is a temporary, so the file is closed before its path is printed.
    std::ofstream(file, std::ios::binary) << png;
    std::printf("%s\n", file.c_str());
}

}  // namespace drive
