/*
 * Makes up the racers of a group from random numbers seeded with the race, the league, the group's
 * number and the place, so nothing has to be stored. For each place `rivalsOf` draws an id, a
 * name, perhaps a medal and then the score, all from one `Chance`. The order and number of draws
 * are therefore part of the result: one draw more or less changes what this person draws
 * afterwards. The clock takes part only in the score, where it decides which sittings have already
 * ended.
 */
#include "platform/fake/backend/Rivals.h"

#include <algorithm>
#include <chrono>
#include <cmath>
#include <random>
#include <set>

#include "core/DateText.h"
#include "core/Text.h"

namespace platform {

using core::Value;

namespace {

constexpr double A_MINUTE = 60 * 1000, HOURS_OF_A_DAY = 24;

/// Made up, kind, and of letters that the game's font has.
constexpr const char* NAMES[] = {
    "Anya",         "Milo",        "Juna",        "Otis",          "Luma",
    "Nils",         "Pippa",       "Tomte",       "Zelda",         "Ruben",
    "Ida",          "Fenja",       "Lasse",       "Mika",          "Noor",
    "Elin",         "Jonte",       "Sanne",       "Bram",          "Fleur",
    "Luuk",         "Maud",        "Sven",        "Tess",          "Wout",
    "Yara",         "Snowy Fox",   "Mama Bear",   "Cocoa Cat",     "Tea & Toast",
    "Pine Cone",    "Little Owl",  "Jolly Jo",    "Sleepy Sam",    "Captain Waffle",
    "Miss Marble",  "Sunny Side",  "Night Owl",   "Cosy Corner",   "Apple Pie",
    "Grandma Rose", "Uncle Ned",   "Star Gazer",  "Warm Socks",    "Red Mitten",
    "Busy Bee",     "Button Nose", "Puddle Jump", "Honey Bun",     "Lucky Lou",
    "Dotty",        "Gingersnap",  "Maple Leaf",  "Moonbeam",      "Paper Boat",
    "Tin Drum",     "Wild Thyme",  "Kettle On",   "Two Left Feet", "Cloud Nine",
    "Berry Good",   "Tiny Dancer", "Old Oak",     "Robin R.",      "Marigold",
    "Juniper",      "Zimtstern",   "Schneehase",  "Oma Gerda",     "Lebkuchen",
    "Frau Holle",   "Waldfee",     "Kuschelbär",  "Sternchen",     "Mondschaf",
    "Kaffeetante",  "Flöckchen",   "Hüttenwirt",  "Lichterfee",    "Apfelkuchen",
    "Igel Ingo",    "Krümel",      "Butterblume", "Jürgen K.",     "Käthe",
    "Bärbel",       "Chouquette",  "Tante Lucie", "Flocon",        "Petit Renard",
    "Mireille",     "Père René",   "Noisette",    "Coquelicot",    "Chat Botté",
    "Émile",        "Zoé 33",      "Mamie Jo",    "Pain d'épices", "Étoile",
    "Léon",         "Ondine",      "Marmotte",    "Brioche",       "Amélie B.",
    "Hérisson",     "Copito",      "Abuela Paz",  "Turrón",        "Luna Lunera",
    "Tío Pepe",     "Estrellita",  "Niña Sol",    "Caracola",      "Señor Gato",
    "Begoña",       "Nube",        "Chispa",      "Don Ramón",     "Lola M.",
    "Mariposa",     "Iñaki",       "Churro",      "Violeta",       "Rocío",
    "Farolillo",    "Vovó Lu",     "Pipoca",      "Estrela",       "Tia Bia",
    "João P.",      "Brigadeiro",  "Florzinha",   "Cauã",          "Gatinha",
    "Pão de Mel",   "Zeca",        "Lua Cheia",   "Dona Flor",     "Jujuba",
    "Sereno",       "Inês",        "Cafuné",      "Passarinho",    "Beija-flor",
    "Moranga",      "Nonna Pia",   "Fiocco",      "Biscotto",      "Stellina",
    "Zio Gino",     "Lucciola",    "Panettone",   "Mirtilla",      "Gufetto",
    "Torroncino",   "Nuvola",      "Chiara F.",   "Polpetta",      "Orsetto",
    "Ginevra",      "Peppe",       "Castagna",    "Befana",        "Bruna",
    "Tazzina",      "Oma Riet",    "Stroopwafel", "Sneeuwpop",     "Pepernoot",
    "Opa Kees",     "Kruimel",     "Sterretje",   "Dropje",        "Muts & Sjaal",
    "Hagelslag",    "Wolkje",      "Bakker Jan",  "Madelief",      "IJsbeer",
    "Vuurvliegje",  "Poffertje",   "Truus",       "Lieke",         "Boterbloem",
    "Klompje",      "Сніжинка",    "Бабуся Оля",  "Зірочка",       "Котик",
    "Вареник",      "Пані Ганна",  "Мандаринка",  "Їжачок",        "Соня",
    "Тарас",        "Калинка",     "Дзвіночок",   "Лисичка",       "Марічка",
    "Сонечко",      "Пиріжок",     "Дід Панас",   "Горобчик",      "Ясна",
    "Вуйко Степан",
};

/// The same numbers give the same people, at every start.
class Chance {
public:
    // The standard fixes what the seed sequence and the engine give, so equal numbers bring equal
    // draws with any library. Its ready-made distributions are not fixed like that, which is why
    // `next` scales the 53 upper bits itself.
    Chance(std::initializer_list<int> numbers) {
        std::seed_seq seed(numbers);
        _engine.seed(seed);
    }
    /// From 0 to just below the limit.
    double next(double limit = 1) { return limit * static_cast<double>(_engine() >> 11) * 0x1p-53; }
    // As `next` stays below its limit, this gives 0 to count - 1, which fits an array of that
    // size.
    int index(size_t count) { return static_cast<int>(next(static_cast<double>(count))); }

private:
    std::mt19937_64 _engine;
};

std::string makeId(Chance& chance) {
    constexpr std::string_view SIGNS = "0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz";
    std::string id(10, ' ');
    for (char& sign : id) sign = SIGNS[chance.index(SIGNS.size())];
    return id;
}

/// One in six has never chosen a name, and has the one that the game makes of an id.
std::string makeName(Chance& chance, const std::string& id, std::set<std::string>& taken) {
    constexpr int NAMELESS = 6, LETTERS_OF_ID = 3;
    std::string name = core::join("Player", id.substr(0, LETTERS_OF_ID));
    // Draws until a name is free. A group must not need more names than the list holds, or this
    // would never end.
    if (chance.index(NAMELESS) > 0) do
            name = NAMES[chance.index(std::size(NAMES))];
        while (taken.contains(name));
    taken.insert(name);
    return name;
}

/// How many levels he wins if he is there for the whole race. The strongest wins the most.
double levelsOf(int league, double strength) {
    // Leagues outside 1 to 6 count as the nearest one. In league 3 a strength of 1 wins 38 levels,
    // and 0.5 wins 38 * 0.31, about 11.7.
    constexpr double MOST[] = {18, 26, 38, 54, 78, 115}, FEW_ARE_STRONG = 1.7;
    return MOST[std::clamp(league, 1, 6) - 1] * std::pow(strength, FEW_ARE_STRONG);
}

/// What a won level brings: pieces or coins, times a number for the first try and a smaller one later.
double pointsOfLevel(Chance& chance, bool hasCoins) {
    constexpr double PIECES = 42, COINS = 12, SPREAD = 0.64, FIRST_TRIES = 0.6, SECOND_TRIES = 0.85;
    // The three draws add up to 1.5 on average, so luck lies around 1, between exp(-0.96), about
    // 0.38, and exp(0.96), about 2.6.
    const double luck = std::exp(SPREAD * (chance.next() + chance.next() + chance.next() - 1.5)),
                 tries = chance.next();
    // With a luck of 1, pieces bring 42 * 50 = 2100 or 42 * 14 = 588, and coins bring 60, 36 or
    // 12.
    if (!hasCoins) return std::round(PIECES * luck) * (tries < FIRST_TRIES ? 50 : 14);
    return std::round(COINS * luck) * (tries < FIRST_TRIES ? 5 : tries < SECOND_TRIES ? 3 : 1);
}

/// People play in the evening, now and then by day, and hardly ever at night.
bool isPlaying(Chance& chance, double time, double hoursFromGreenwich) {
    // Time is in milliseconds. At 20 o'clock in Greenwich, for somebody 5 hours east, 20 + 5 + 24
    // = 49 leaves 1, which is night.
    const double hour = std::fmod(time / A_MINUTE / 60 + hoursFromGreenwich + HOURS_OF_A_DAY, HOURS_OF_A_DAY);
    // The chance that a drawn time is kept. The evening always passes, and the hour from 23 on
    // counts as day.
    return chance.next() < (hour >= 18 && hour < 23 ? 1 : hour >= 8 ? 0.3 : 0.02);
}

// What he has by now. `changed` is the end of the last sitting that counts, or the group's
// beginning if there is none yet.
struct Score {
    double points = 0, changed;
};

/// He plays a few levels at a sitting, and their points come when it ends.
Score scoreOf(Chance& chance, const RaceGroup& group, double strength, double now) {
    constexpr double MINUTES_OF_A_LEVEL = 4, EAST = 12, WEST = -8;
    constexpr int SHORTEST = 2, LONGEST = 6;
    const double hours = WEST + chance.next(EAST - WEST), length = group.end - group.beginning;
    // A group that began late gets its share: with half of the race left, 54 levels become 27. The
    // race must not have a length of zero, since it is the divisor.
    double levels = std::round(levelsOf(group.league, strength) * length / (group.end - group.start));
    Score score{.changed = group.beginning};
    while (levels > 0) {
        // Two to six levels, or what is left of them. `levels` is a whole number above 0 here, so
        // each round takes at least one and the loop ends.
        const int count = static_cast<int>(std::min(levels, SHORTEST + chance.next(LONGEST - SHORTEST + 1)));
        levels -= std::max(count, 1);
        double time = 0;
        // Even at night the chance is above zero, so a group that lasts only a few night hours
        // still finds a time.
        do time = group.beginning + chance.next(length);
        while (!isPlaying(chance, time, hours));
        time = std::min(time + count * MINUTES_OF_A_LEVEL * A_MINUTE, group.end);
        double points = 0;
        for (int level = 0; level < count; ++level) points += pointsOfLevel(chance, group.hasCoins);
        // Comes after the points are drawn: a sitting in the future uses up the same draws, so the
        // later ones don't depend on the clock, and a score never falls as time goes on.
        if (time > now) continue;
        score.points += points;
        score.changed = std::max(score.changed, time);
    }
    return score;
}

/// The race's own avatar, which one wins from the second league on.
void wearMedal(Chance& chance, const RaceGroup& group, Value& row) {
    constexpr int GOLD = 3, WEARERS = 4, HUSKY = 3, SNAIL = 4;
    // Nobody below league 3 wears it; from there on one in four does.
    if (group.league < GOLD || chance.index(WEARERS) > 0) return;
    const int avatar = chance.index(2) ? HUSKY : SNAIL;
    row["avatarSelected"] = avatar;
    row["avatarData"] =
        Value::record({{"avatarId", avatar}, {"league", group.league}, {"backgroundId", group.league}});
}

}  // namespace

Value::List rivalsOf(const RaceGroup& group, int places, int players, double now) {
    constexpr int ANIMAL = 2;
    Value::List rows;
    std::set<std::string> names;
    for (int i = 0; i < places; ++i) {
        Chance chance{group.race, group.league, group.number, i};
        const std::string id = makeId(chance);
        Value row = Value::record({{"playerId", id},
                                   {"playerName", makeName(chance, id, names)},
                                   {"facebookId", ""},
                                   {"eventId", group.race},
                                   {"league", group.league},
                                   {"group", group.number},
                                   {"avatarSelected", ANIMAL}});
        wearMedal(chance, group, row);
        // Strength grows with the place: of 30 people the first has 1/30 and the last has 1.
        const Score score = scoreOf(chance, group, (i + 1.0) / places, now);
        row["collected"] = score.points;
        row["updatedAt"] = core::toDateText({score.changed});
        // The weakest are left out only here, after they have taken their names; otherwise the
        // names of the others could change when a player joins. With 30 places and 4 players 26
        // rows come back, and with no fewer players than places none.
        if (i >= players) rows.push_back(row);
    }
    return rows;
}

}  // namespace platform
