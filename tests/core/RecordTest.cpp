/*
 * Checks how structs become Value and JSON and come back, by way of the field lists that record
 * builds. Event puts its Base's list before its own, and that sequence is the order of the written
 * keys. The tests first make a full round trip, then read sparse or odd data to see where a
 * default survives and where a null counts as a value.
 */
#include <gmock/gmock.h>

#include "core/Json.h"
#include "core/Record.h"

namespace core {
namespace {

enum class Kind { BOMB, ROCKET };

struct Gift {
    std::string name = "none";
    int count = 3;
    static constexpr auto fields = record<&Gift::name, &Gift::count>();
};

struct Base {
    bool isOpen = false;
    double percent = 0.5;
    static constexpr auto fields = record<&Base::isOpen, &Base::percent>();
};

struct Event : Base {
    Kind kind = Kind::BOMB;
    Date end{0};
    std::vector<Gift> gifts{{"first", 1}};
    std::map<std::string, int> places;
    std::optional<Gift> extra;
    Value data;
    uint32_t _seed = 0;
    // Named gives the key where it differs from the member, so _seed is written as "season".
    static constexpr auto fields =
        Base::fields + record<&Event::kind, &Event::end, &Event::gifts, &Event::places, &Event::extra,
                              &Event::data, Named<"season", &Event::_seed>>();
};

TEST(Record, IsWrittenAndReadByItsFieldsInOrder) {
    Event event;
    event.isOpen = true;
    event.kind = Kind::ROCKET;
    event.end = Date{1000};
    event.gifts = {{"bomb", 2}, {"saw", 1}};
    event.places = {{"anna", 1}};
    event.data = Value::List{1};
    // This is above the int32_t maximum of 2147483647, so a detour through a signed integer would
    // spoil it.
    event._seed = 4'000'000'000;
    const std::string text = toJson(toValue(event), JsonForm::EXACT);
    EXPECT_EQ(text, R"({"isOpen":true,"percent":0.5,"kind":1,"end":{"$date":1000},)"
                    R"("gifts":[{"name":"bomb","count":2},{"name":"saw","count":1}],)"
                    R"("places":{"anna":1},"extra":null,"data":[1],"season":4000000000})");
    const auto back = fromValue<Event>(*parseJson(text, JsonForm::EXACT));
    EXPECT_EQ(toJson(toValue(back), JsonForm::EXACT), text);
}

TEST(Record, KeepsItsDefaultsWhereTheDataLacksThem) {
    const auto gift = [](std::string_view json) { return fromValue<Gift>(*parseJson(json)); };
    EXPECT_EQ(gift(R"({"name":"x","more":1})").count, 3);
    EXPECT_EQ(gift(R"({"count":"7"})").count, 7);
    EXPECT_EQ(gift(R"({"count":2.9})").count, 2);
    // A key that is there with null reads as 0; only a missing key leaves the default 3.
    EXPECT_EQ(gift(R"({"count":null})").count, 0);
    EXPECT_EQ(gift("[1]").name, "none");

    const auto event = fromValue<Event>(*parseJson(R"({"gifts":null,"places":[],"extra":{"count":1}})"));
    // Neither null nor a record can fill the vector, so the default single gift stays.
    EXPECT_EQ(event.gifts.size(), 1);
    EXPECT_EQ(event.extra->count, 1);
}

// What a null element becomes depends on the element type: a struct is left out, an optional stays
// as an empty place, and an int becomes 0.
TEST(Record, IsNotMadeUpForAGapInAList) {
    const Value list = *parseJson(R"([{"count":1},null,{"count":2}])");
    EXPECT_THAT(fromValue<std::vector<Gift>>(list),
                testing::ElementsAre(testing::Field(&Gift::count, 1), testing::Field(&Gift::count, 2)));
    const auto places = fromValue<std::vector<std::optional<Gift>>>(list);
    ASSERT_EQ(places.size(), 3);
    EXPECT_FALSE(places[1]);
    EXPECT_THAT(fromValue<std::vector<int>>(*parseJson("[1,null,2]")), testing::ElementsAre(1, 0, 2));
}

}  // namespace
}  // namespace core
