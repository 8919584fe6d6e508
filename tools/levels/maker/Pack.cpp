#include "tools/levels/maker/Pack.h"

#include <fstream>

#include "core/Error.h"
#include "core/Json.h"

namespace levels {

std::string textOf(const std::filesystem::path& file) {
    std::ifstream stream(file);
    return {std::istreambuf_iterator(stream), {}};
}

Pack Pack::read(const std::filesystem::path& folder, const std::string& name) {
    const std::string file = folder / "packs.json";
    std::string problem;
    const auto packs = core::parseJson(textOf(file), core::JsonForm::EXACT, &problem);
    if (!packs) throw core::Error(file + ": " + problem);
    for (const Pack& pack : core::fromValue<std::vector<Pack>>(*packs)) {
        if (pack.name != name) continue;
        if (pack.rhythm.empty() || pack.curve.empty() || pack.curve.back().upTo < pack.length)
            throw core::Error(file + ": rhythm and curve must cover all of " + name);
        return pack;
    }
    throw core::Error(file + " has no pack " + name);
}

Mood Pack::moodOf(int levelNum) const {
    return std::ranges::count(alwaysEasy, levelNum) ? Mood::EASY
                                                    : Mood(rhythm[(levelNum - 1) % episodeLength()]);
}

int Pack::aimOf(int levelNum, Mood mood) const {
    const Stretch& stretch = *std::ranges::lower_bound(curve, levelNum, {}, &Stretch::upTo);
    if (mood == Mood::NORMAL) return stretch.normal;
    if (mood == Mood::HARD) return stretch.hard;
    return mood == Mood::PEAK ? stretch.peak : stretch.easy;
}

}  // namespace levels
