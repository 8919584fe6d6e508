#include "tools/levels/maker/Pack.h"

#include <algorithm>
#include <fstream>

#include "core/Error.h"
#include "core/Json.h"

namespace levels {

std::string textOf(const std::filesystem::path& file) {
    std::ifstream stream(file);
    return {std::istreambuf_iterator(stream), {}};
}

std::vector<Pack> Pack::readAll(const std::filesystem::path& folder) {
    const std::string file = folder / "packs.json";
    std::string problem;
    const auto read = core::parseJson(textOf(file), core::JsonForm::EXACT, &problem);
    if (!read) throw core::Error(file + ": " + problem);
    const auto packs = core::fromValue<std::vector<Pack>>(*read);
    for (const Pack& pack : packs)
        if (pack.aims.empty() &&
            (pack.rhythm.empty() || pack.curve.empty() || pack.curve.back().upTo < pack.length))
            throw core::Error(file + ": rhythm and curve must cover all of " + pack.name);
    return packs;
}

Pack Pack::read(const std::filesystem::path& folder, const std::string& name) {
    const std::vector<Pack> packs = readAll(folder);
    const auto pack = std::ranges::find(packs, name, &Pack::name);
    if (pack == packs.end()) throw core::Error("There is no pack " + name);
    return *pack;
}

std::vector<int> Pack::numbers(int from, int to) const {
    std::vector<int> all;
    for (int num = from; num <= to; ++num)
        if (aims.empty() || aims[(num - 1) % episodeLength()]) all.push_back(num);
    return all;
}

Mood Pack::moodOf(int levelNum) const {
    if (!aims.empty()) return Mood::NORMAL;
    return std::ranges::count(alwaysEasy, levelNum) ? Mood::EASY
                                                    : Mood(rhythm[(levelNum - 1) % episodeLength()]);
}

int Pack::aimOf(int levelNum, Mood mood) const {
    if (!aims.empty()) return aims[(levelNum - 1) % episodeLength()];
    const Stretch& stretch = *std::ranges::lower_bound(curve, levelNum, {}, &Stretch::upTo);
    if (mood == Mood::NORMAL) return stretch.normal;
    if (mood == Mood::HARD) return stretch.hard;
    return mood == Mood::PEAK ? stretch.peak : stretch.easy;
}

}  // namespace levels
