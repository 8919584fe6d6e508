#include "tests/game/year/YearDiary.h"

#include <fstream>

#include "core/DateText.h"
#include "engine/Display.h"
#include "game/kit/tools/TimeUtils.h"

namespace game {

namespace {

constexpr double MINUTES_A_LEVEL = 2, MINUTES_A_DIALOG = 0.1;

std::string listOf(const std::map<std::string, int>& counts) {
    std::string list;
    for (const auto& [name, count] : counts) list += join(list.empty() ? "" : ", ", count, " ", name);
    return list;
}

std::string rowsOf(const std::map<std::string, std::map<std::string, int>>& gifts) {
    std::string rows;
    for (const auto& [source, goods] : gifts) rows += join("  - ", source, ": ", listOf(goods), "\n");
    return rows;
}

}  // namespace

YearDiary::~YearDiary() {
    if (isKept()) std::ofstream(_folder + "/diary.md") << summary() << _days;
}

void YearDiary::beginDay(int day) { _day = day; }

void YearDiary::noteVisit(const std::vector<std::string>& dialogs) {
    std::string names;
    for (const std::string& dialog : dialogs) {
        ++_opened[dialog];
        names += join(names.empty() ? "" : ", ", dialog);
    }
    _dialogs += static_cast<int>(dialogs.size());
    _visits += join(_visits.empty() ? "" : " | ", names.empty() ? "nothing" : names);
}

void YearDiary::noteGift(const std::string& source, const std::string& item, int count) {
    _gifts[source][item] += count;
    _allGifts[source][item] += count;
}

void YearDiary::endDay(int levels, const std::map<std::string, int>& goods) {
    const double minutes = levels * MINUTES_A_LEVEL + _dialogs * MINUTES_A_DIALOG;
    _days += join("\n## Day ", _day + 1, ", ", toDateText(TimeUtils::now()).substr(0, 10), "\n\n- ", levels,
                  " levels, ", std::round(minutes), " minutes\n- opened: ", _visits, "\n- given:\n",
                  rowsOf(_gifts), "- owns: ", listOf(goods), "\n", _pictures);
    _visits.clear();
    _pictures.clear();
    _gifts.clear();
    _dialogs = 0;
}

void YearDiary::takePicture(const std::string& name) {
    if (!isKept()) return;
    const std::string file = join(_day + 1, "-", replaceAll(name, " ", "-"), ".png");
    std::ofstream(join(_folder, "/", file), std::ios::binary) << encodePng(global<Display>()->picture());
    _pictures += join("\n![", name, "](", file, ")\n");
}

std::string YearDiary::summary() const {
    return join("# A year\n\nEach day's visits of the map are parted by |.\n\n- Opened by themselves: ",
                listOf(_opened), "\n- Given:\n", rowsOf(_allGifts));
}

}  // namespace game
