#include "tests/game/events/travel/TravelPlayer.h"
#include "tests/support/Gallery.h"

namespace game {
namespace {

/// Each place asleep, with two levels done, and awake.
using Visit = std::tuple<std::string_view /*place*/, int /*levels done*/>;
class PlacesGallery : public testing::TestWithParam<Visit> {};

std::vector<std::string_view> allCodes() {
    std::vector<std::string_view> codes;
    for (const Place& place : Place::all()) codes.push_back(place.code);
    return codes;
}

TEST_P(PlacesGallery, OfAll) {
    const auto [code, levels] = GetParam();
    visitGallery("PlacesGallery", join(code, "-", levels), [&](TestGame& game) {
        const TravelStay stay = openPlace(game, code);
        winLevels(stay, levels);
        if (levels == OneLocationSavableData::MAX_LEVELS_COUNT) journey()->takeGift(stay);
        game.show<TravelEventScreen>(stay);
        game.wait(4);
    });
}

INSTANTIATE_TEST_SUITE_P(Places, PlacesGallery,
                         testing::Combine(testing::ValuesIn(allCodes()), testing::Values(0, 2, 5)));

}  // namespace
}  // namespace game
