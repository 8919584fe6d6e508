#include "tests/game/evening/Diary.h"

#include <fstream>

#include "engine/Display.h"
#include "game/app/Framework.h"

namespace game {

namespace {

std::string padded(int number, size_t digits) {
    const std::string text = join(number);
    return std::string(digits - std::min(digits, text.size()), '0') + text;
}

std::string inSeconds(double seconds) { return join(std::round(10 * seconds) / 10, " s"); }

}  // namespace

Diary::~Diary() {
    if (!hasPictures()) return;
    std::ofstream file(_folder + "/diary.txt");
    for (const std::string& line : _lines) file << line;
    file << "\n" << summary();
}

void Diary::note(std::string_view what) {
    const int tenths = static_cast<int>(10 * _now);
    _lines.push_back(
        join(padded(tenths / 600, 2), ":", padded(tenths / 10 % 60, 2), ".", tenths % 10, "  ", what, "\n"));
}

void Diary::takePicture(std::string_view name) {
    if (!hasPictures()) return;
    const std::string file = join(padded(++_pictures, 3), "-", replaceAll(name, " ", "-"), ".png");
    std::ofstream(join(_folder, "/", file), std::ios::binary) << encodePng(global<Display>()->picture());
    note("    " + file);
}

void Diary::noteInterruption(const std::string& dialog) {
    ++_interruptions[dialog];
    note("by itself: " + dialog);
}

int Diary::interruptionsBy(const std::string& dialog) const {
    return _interruptions.contains(dialog) ? _interruptions.at(dialog) : 0;
}

void Diary::notePause(double seconds) {
    _pauses.insert(seconds);
    note(inSeconds(seconds) + " since the last move");
}

std::string Diary::ending() const {
    constexpr size_t LINES = 12;
    std::string text;
    for (size_t i = _lines.size() - std::min(LINES, _lines.size()); i < _lines.size(); ++i) text += _lines[i];
    return text;
}

std::string Diary::summary() const {
    std::string text = "Opened by themselves:\n";
    for (const auto& [dialog, count] : _interruptions) text += join("  ", count, " ", dialog, "\n");
    if (_pauses.empty()) return text;
    return join(text, "From a level's last move to the next one's first: ", inSeconds(*_pauses.begin()),
                " at least, ", inSeconds(*std::next(_pauses.begin(), _pauses.size() / 2)), " as a rule, ",
                inSeconds(*_pauses.rbegin()), " at most\n");
}

}  // namespace game
