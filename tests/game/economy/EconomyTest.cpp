#include <fstream>
#include <gtest/gtest.h>
#include <iomanip>

#include "game/play/dialogs/PreDefeatConfig.h"
#include "game/shop/products/Products.h"
#include "tests/game/economy/SteadyPlayer.h"
#include "tests/support/EventTest.h"
#include "tests/support/Settings.h"

/// What the game gives to somebody who wins so many new levels a day, and whether that keeps to the aims of
/// content/live/README.md. `tools/live/economy` makes the table there of it.
namespace game {
namespace {

constexpr int DAYS = 7;

struct Source {
    std::string_view what;
    std::vector<std::string_view> inLogs, events = {};
};

const std::vector<Source>& sources() {
    static const std::vector<Source> ALL{
        {"Candies on the map", {"candy_prize"}},
        {"Wheel, a turn a day", {"fortuneWheel_prize"}},
        {"Winged chest", {"levelUp_prize"}},
        {"Season pass, free steps", {"seasonPass_prize"}, {"season pass"}},
        {"Race", {"competition_prize"}},
        {"Travel", {"travel_prize"}, {"travel"}},
        {"Expedition", {"expedition_prize"}, {"expedition"}},
        {"Fair and cards", {"decoration_prize"}, {"fair", "cards"}},
        {"Album", {"collection_set", "collection_chest", "collection_grand_reward"}, {"album"}},
        {"Free packs of the offers", {"endless_offer", "story_sale"}},
    };
    return ALL;
}

class Economy {
public:
    explicit Economy(int levelsADay) : _player(levelsADay), _levelsADay(levelsADay) {
        for (int day = 0; day < _days; ++day) _player.playDay();
        for (const Source& source : sources()) _sum.add(incomeOf(source));
        if (const char* folder = std::getenv("ECONOMY_OUT")) writeTable(folder);
    }

    /// In continues: who gets too many never buys one.
    void expectThatNothingPaysTooMuch() {
        const int most = 2 * PreDefeatConfig::of(1).price;
        for (const Source& source : sources())
            if (!source.events.empty()) EXPECT_LE(weekly(incomeOf(source).diamonds), most) << source.what;
        EXPECT_LE(weekly(_player.videos), most) << "videos";
        EXPECT_LT(_sum.diamonds + _player.videos, _player.defeats * PreDefeatConfig::of(1).price)
            << "Who watches all videos would never lose";
    }

    /// Of the runs of an event the middle one.
    SteadyPlayer::Way usualWay(std::string_view event) {
        std::vector<SteadyPlayer::Way> ways;
        for (const auto& [run, way] : _player.ways[std::string(event)]) ways.push_back(way);
        if (ways.empty()) return {};
        std::ranges::sort(ways, {}, &SteadyPlayer::Way::done);
        return ways[ways.size() / 2];
    }

private:
    SteadyPlayer::Income incomeOf(const Source& source) {
        SteadyPlayer::Income income;
        for (const std::string_view name : source.inLogs) income.add(_player.incomes[std::string(name)]);
        return income;
    }

    double weekly(double amount) const { return amount * DAYS / _days; }

    std::string told(const SteadyPlayer::Income& income) const {
        std::ostringstream text;
        text << std::fixed << std::setprecision(1) << weekly(income.diamonds) << " · "
             << weekly(income.boosters) << " · " << weekly(income.hours);
        return text.str();
    }

    /// A column, and what its rows are called.
    void writeTable(const std::string& folder) {
        std::ofstream rows(join(folder, "/rows")), column(join(folder, "/", _levelsADay));
        const auto write = [&](std::string_view row, const std::string& cell) {
            rows << row << '\n';
            column << cell << '\n';
        };
        write("A week gives: diamonds · boosters · hours of free ones",
              join(_levelsADay, " new levels a day"));
        write("---", "---");
        for (const Source& source : sources()) {
            std::string cell = told(incomeOf(source));
            for (const std::string_view event : source.events)
                cell += join("; ", usualWay(event).done, " of ", usualWay(event).all);
            write(source.what, cell);
        }
        write("**All**", join("**", told(_sum), "**"));
        write("All videos, besides", told({.diamonds = static_cast<double>(_player.videos)}));
        write("Music box: bombs that lie in the next level",
              join(std::lround(weekly(_player.incomes["streak"].boosters))));
        write("Defeats in a week", join(std::lround(weekly(_player.defeats))));
        writePrices(write);
    }

    /// And how many of each the week's diamonds are.
    void writePrices(const auto& write) const {
        const auto writePrice = [&](const std::string& what, int diamonds) {
            std::ostringstream count;
            count << std::fixed << std::setprecision(1) << weekly(_sum.diamonds) / diamonds << "; "
                  << weekly(_sum.diamonds + _player.videos) / diamonds;
            write(what, count.str());
        };
        const int again = PreDefeatConfig::of(1).price;
        writePrice(join("A week's diamonds, without and with videos, in continues for ", again, " (then ",
                        PreDefeatConfig::of(2).price, ")"),
                   again);
        const Product &pack = *Product::find("kvl_newpack1"), &deal = *Product::find("kvl_newpack3_sale");
        writePrice(join("In shop packs, ", pack.contents->diamondCount, " for ", pack.price, " $"),
                   pack.contents->diamondCount);
        const int inDeal = Product::find(Product::withoutSale(deal.id))->contents->diamondCount;
        writePrice(join("In deals, ", inDeal, " for ", deal.price, " $"), inDeal);
    }

    const int _days = setting("ECONOMY_DAYS", 4 * DAYS);  // a fair is on
    SteadyPlayer _player;
    const int _levelsADay;
    SteadyPlayer::Income _sum;
};

TEST(EconomyTest, TwoLevelsADayAreEnoughForEachEvent) {
    Economy economy(2);
    economy.expectThatNothingPaysTooMuch();
    // All things of the fair, two treasures of the expedition, two thirds of the season pass.
    for (const auto& [event, steps] : {std::pair{"fair", 12}, {"expedition", 5}, {"season pass", 20}})
        EXPECT_GE(economy.usualWay(event).done, steps) << event;
}

TEST(EconomyTest, TenLevelsADayFinishNothingInTwoDays) {
    Economy economy(10);
    economy.expectThatNothingPaysTooMuch();
    for (const char* event : {"fair", "expedition", "season pass"})
        EXPECT_GT(economy.usualWay(event).days, 2) << event;
}

/// For the table.
TEST(EconomyTest, FiveLevelsADay) { Economy(5).expectThatNothingPaysTooMuch(); }

}  // namespace
}  // namespace game
