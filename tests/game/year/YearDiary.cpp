#include "tests/game/year/YearDiary.h"

#include <fstream>

#include "core/DateText.h"
#include "engine/Display.h"
#include "game/kit/tools/TimeUtils.h"

namespace game {

namespace {

constexpr double MINUTES_A_LEVEL = 2, MINUTES_A_DIALOG = 0.1;

std::string joined(const std::vector<std::string>& words, std::string_view between) {
    std::string text;
    for (const std::string& word : words) text += join(text.empty() ? "" : between, word);
    return text.empty() ? "nothing" : text;
}

std::string listOf(const std::map<std::string, int>& counts) {
    std::vector<std::string> words;
    for (const auto& [name, count] : counts) words.push_back(join(count, " ", name));
    return joined(words, ", ");
}

std::string rowsOf(const std::map<std::string, std::map<std::string, int>>& gifts) {
    std::string rows;
    for (const auto& [source, goods] : gifts) rows += join("  - ", source, ": ", listOf(goods), "\n");
    return rows;
}

}  // namespace

YearDiary::~YearDiary() {
    if (!isKept()) return;
    std::ofstream(_folder + "/diary.md") << summary() << _days;
    std::printf("%s\n", measure().c_str());
}

/// The next level, for which he has asked, is no news. A dialog without a name stands behind presents.
void YearDiary::noteVisit(std::vector<std::string> dialogs) {
    std::erase(dialogs, "PreLevelDialog");
    for (std::string& dialog : dialogs)
        ++_opened[dialog = dialog == "Dialog" ? "presents" : replaceAll(dialog, "Dialog", "")];
    ++_visitsBySize[dialogs.size()];
    _dialogs += static_cast<int>(dialogs.size());
    if (!dialogs.empty()) _visits.push_back(joined(dialogs, ", "));
}

void YearDiary::noteGift(const std::string& source, const std::string& item, int count) {
    _gifts[source][item] += count;
    _allGifts[source][item] += count;
}

void YearDiary::endDay(int levels, const std::map<std::string, int>& goods) {
    _levels += levels;
    const double minutes = levels * MINUTES_A_LEVEL + _dialogs * MINUTES_A_DIALOG;
    _days += join("\n## Day ", _day, ", ", toDateText(TimeUtils::now()).substr(0, 10), "\n\n- ", levels,
                  " levels, ", std::round(minutes), " minutes\n- News: ", joined(_news, ", "),
                  "\n- Opened by itself: ", joined(_visits, " | "), "\n- Given:\n", rowsOf(_gifts), "- Owns ",
                  listOf(goods), "\n", _pictures);
    _news.clear();
    _visits.clear();
    _pictures.clear();
    _gifts.clear();
    _dialogs = 0;
}

void YearDiary::takePicture(const std::string& name) {
    if (!hasPictures()) return;
    const std::string file = join(_day, "-", replaceAll(name, " ", "-"), ".png");
    std::ofstream(join(_folder, "/", file), std::ios::binary) << encodePng(global<Display>()->picture());
    _pictures += join("\n![", name, "](", file, ")\n");
}

std::string YearDiary::measure() const {
    int opened = 0, visits = 0;
    std::string bySize;
    for (const auto& [size, count] : _visitsBySize) {
        opened += size * count;
        visits += count;
        if (size > 0) bySize += join(", ", size, " on ", count);
    }
    const auto undisturbed = _visitsBySize.find(0);
    return join("By themselves open ", std::round(100.0 * opened / std::max(_levels, 1)) / 100,
                " dialogs a level; none on ", undisturbed == _visitsBySize.end() ? 0 : undisturbed->second,
                " of ", visits, " visits to the map", bySize);
}

std::string YearDiary::summary() const {
    return join("# A year\n\nVisits of the map are parted by |.\n\n- ", measure(),
                "\n- Opened by itself: ", listOf(_opened), "\n- Given:\n", rowsOf(_allGifts));
}

}  // namespace game
