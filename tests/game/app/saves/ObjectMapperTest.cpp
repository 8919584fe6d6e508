#include <gmock/gmock.h>

#include "core/Json.h"
#include "game/app/saves/ObjectMapper.h"

namespace game {
namespace {

struct Offer {
    engine::Point place{1, 2};
    core::Date end{0};
    std::vector<core::Value> extras{7};
    bool isShown = false;

    static constexpr auto fields =
        core::record<&Offer::place, &Offer::end, &Offer::extras, &Offer::isShown>();
};

std::optional<Offer> map(std::string_view json) { return ObjectMapper::map<Offer>(*core::parseJson(json)); }

TEST(ObjectMapperTest, ReadsPointsAndDates) {
    const Offer offer = *map(R"({"place": {"x": 3, "y": "4"}, "end": "2023/06/06 18:06:00 GMT +0000"})");
    EXPECT_EQ(offer.place, engine::Point(3, 4));
    EXPECT_EQ(offer.end.milliseconds, 1'686'074'760'000);
    EXPECT_EQ(ObjectMapper::map<Offer>(core::toValue(offer))->place, offer.place);
}

TEST(ObjectMapperTest, GoesOnAfterWhatItCannotRead) {
    EXPECT_FALSE(map("null"));
    EXPECT_EQ(map(R"({"place": null})")->place, engine::Point(1, 2));
    const Offer offer = *map(R"({"place": {"x": 3}, "end": "soon", "extras": {"a": 1}, "isShown": "false"})");
    EXPECT_TRUE(std::isnan(offer.place.y));
    EXPECT_TRUE(std::isnan(offer.end.milliseconds));
    EXPECT_THAT(offer.extras, testing::ElementsAre(core::Value(7)));
    EXPECT_TRUE(offer.isShown);
}

}  // namespace
}  // namespace game
