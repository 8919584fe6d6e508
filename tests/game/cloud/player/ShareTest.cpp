#include <deque>
#include <gtest/gtest.h>
#include <map>
#include <random>

#include "game/cloud/player/Share.h"

namespace game::cloud {
namespace {

constexpr int AT_FIRST = 30;

/// The record on the server: a count, and whose doing it is.
struct Sheet {
    int64_t count = AT_FIRST;
    std::map<int, int64_t> notes;
};

struct Phone {
    int name = 0, count = AT_FIRST;
    Share share{.others = AT_FIRST};
};

/// Two devices of a player who gains and spends on both, with a network and disks that do their worst.
class TwoPhones {
public:
    explicit TwoPhones(int seed) : _random(seed) {
        for (Phone& phone : _phones) phone.name = ++_names;
        std::ranges::copy(_phones, _disks);
        for (int i = 0; i < 80; ++i) step(upTo(2));
        while (!_late.empty()) arriveLate();
        for (int sync = 0; sync < 4; ++sync) meet(_phones[sync % 2], GOOD);
    }

    void expectNothingLostOrDoubled() const {
        const int64_t all = AT_FIRST + _gained - _spent + _forgiven - _goneWithInstalls;
        EXPECT_EQ(_sheet.count, all);
        for (const Phone& phone : _phones) EXPECT_EQ(phone.count, std::max<int64_t>(0, all));
    }

private:
    enum Line { GOOD, UNSENT, ANSWER_LOST, LATE, TWICE };
    struct Write {
        int name;
        int64_t amount;
    };

    int upTo(int bound) { return static_cast<int>(_random() % bound); }

    void step(int which) {
        Phone& phone = _phones[which];
        const int roll = upTo(100);
        if (roll < 25)
            gain(phone, 1 + upTo(20));
        else if (roll < 50)
            spend(phone, 1 + upTo(20));
        else if (roll < 70)
            meet(phone, static_cast<Line>(upTo(5)));
        else if (roll < 80)
            meet(phone, GOOD);
        else if (roll < 85)
            arriveLate();
        else if (roll < 88)
            installAnew(which);
        else if (roll < 91)
            readOlderCopy(which);
        else
            _disks[which] = phone, _sums[which] = {};
    }

    void gain(Phone& phone, int amount) {
        phone.count += amount;
        _gained += amount;
        sumOf(phone) += amount;
    }

    void spend(Phone& phone, int price) {
        if (phone.count < price) return;
        phone.count -= price;
        _spent += price;
        sumOf(phone) -= price;
    }

    void meet(Phone& phone, Line line) {
        if (phone.count > 0) _forgiven += phone.share.debt, sumOf(phone) += phone.share.debt;
        const int64_t missing = phone.share.settle(phone.count, _sheet.count, _sheet.notes[phone.name]);
        const Write write{phone.name, missing};
        if (line == LATE) _late.push_back(write);
        if (line == GOOD || line == ANSWER_LOST || line == TWICE) arrive(write);
        if (line == TWICE) arrive(write);
    }

    void arrive(const Write& write) {
        _sheet.count += write.amount;
        _sheet.notes[write.name] += write.amount;
    }

    void arriveLate() {
        if (_late.empty()) return;
        arrive(_late.front());
        _late.pop_front();
    }

    /// What never reached the server is gone, and all else comes back.
    void installAnew(int which) {
        Phone& phone = _phones[which];
        while (!_late.empty()) arriveLate();
        meet(phone, GOOD);
        const int unsent = upTo(10);
        gain(phone, unsent);
        _goneWithInstalls += unsent;
        phone = _disks[which] = {.name = ++_names};
        _sums[which] = {};
    }

    /// What happened since hasn't happened.
    void readOlderCopy(int which) {
        _phones[which] = _disks[which];
        _gained -= std::exchange(_sums[which], 0);
    }

    int64_t& sumOf(const Phone& phone) { return _sums[&phone - _phones]; }

    std::mt19937 _random;
    Sheet _sheet;
    Phone _phones[2], _disks[2];
    int64_t _sums[2] = {};  // since the copy on the disk
    std::deque<Write> _late;
    int _names = 0;
    int64_t _gained = 0, _spent = 0, _forgiven = 0, _goneWithInstalls = 0;
};

TEST(ShareTest, InTenThousandHistoriesOfTwoPhonesNothingIsLostAndNothingDoubled) {
    for (int seed = 1; seed <= 10'000 && !testing::Test::HasFailure(); ++seed) {
        SCOPED_TRACE(seed);
        TwoPhones(seed).expectNothingLostOrDoubled();
    }
}

TEST(ShareTest, WhoHasSpentTheSameTwiceBeginsAtNothingWithHisNextGain) {
    Phone one{1}, two{2};
    Sheet sheet;
    for (Phone* phone : {&one, &two}) {
        phone->count -= AT_FIRST;
        const int64_t missing = phone->share.settle(phone->count, sheet.count, 0);
        sheet.count += missing;
        sheet.notes[phone->name] += missing;
    }
    EXPECT_EQ(sheet.count, -AT_FIRST);
    EXPECT_EQ(two.count, 0);
    two.count += 5;
    const int64_t missing = two.share.settle(two.count, sheet.count, sheet.notes[2]);
    EXPECT_EQ(two.count, 5);
    EXPECT_EQ(sheet.count + missing, 5);
}

}  // namespace
}  // namespace game::cloud
