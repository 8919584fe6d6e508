#include "game/shop/products/Products.h"

#include "core/Text.h"
#include "game/calendar/Events.h"

namespace game {

namespace {

using enum Product::Family;

constexpr IAPItemData NOTHING_TO_COUNT;

constexpr IAPItemData withBoosters(int diamonds, int ofEach) {
    return {diamonds, ofEach, ofEach, ofEach, ofEach};
}

std::vector<Product> namedProducts() {
    // clang-format off
    return {
        {"kvl_newpack1",                DIAMOND_PACK,     1.99, IAPItemData{20}},
        {"kvl_newpack2",                DIAMOND_PACK,     4.99, IAPItemData{55}},
        {"kvl_newpack3",                DIAMOND_PACK,     9.99, IAPItemData{115}},
        {"kvl_newpack4",                DIAMOND_PACK,    19.99, IAPItemData{240}},
        {"kvl_newpack5",                DIAMOND_PACK,    39.99, IAPItemData{500}},
        {"kvl_newpack1_sale",           PACK_ON_SALE,     1.19},
        {"kvl_newpack2_sale",           PACK_ON_SALE,     2.99},
        {"kvl_newpack3_sale",           PACK_ON_SALE,     5.99},
        {"kvl_newpack4_sale",           PACK_ON_SALE,    11.99},
        {"kvl_newpack5_sale",           PACK_ON_SALE,    23.99},
        {"kvl_common_1",                COMMON_PACK,     14.99, withBoosters(150, 1)},
        {"kvl_common_2",                COMMON_PACK,     49.99, withBoosters(450, 10)},
        {"kvl_remove_ads",              REMOVE_ADS,       3.99, NOTHING_TO_COUNT},
        {"kvl_golden_pot",              GOLDEN_POT,       9.99},
        {"kvl_golden_pot_small",        GOLDEN_POT,       5.99},
        {"kvl_newstarter_1",            STARTER_PACK,     2.99},
        {"kvl_newstarter_2",            STARTER_PACK,     4.99},
        {"kvl_newstarter_3",            STARTER_PACK,     1.99},
        {"kvl_specialoffer_7_new",      SPECIAL_OFFER},
        {"kvl_specialoffer_8_new",      SPECIAL_OFFER},
        {"kvl_pack2_birthday_not_paid", STORY_SALE,       1.99, withBoosters(30, 1)},
        {"kvl_pack3_birthday_not_paid", STORY_SALE,       3.99, withBoosters(70, 3)},
        {"kvl_pack2_birthday_paid",     STORY_SALE,      11.99, withBoosters(80, 4)},
        {"kvl_pack3_birthday_paid",     STORY_SALE,      15.99, withBoosters(130, 6)},
        {"kvl_decoroffer_extratime_v1", BUILD_EXTENSION,  1.99, NOTHING_TO_COUNT},
        {"kvl_decoroffer_extratime_v2", BUILD_EXTENSION,  1.99, NOTHING_TO_COUNT},
        {"kvl_decoroffer_extratime_v3", BUILD_EXTENSION,  2.99, NOTHING_TO_COUNT},
        {"kvl_decoroffer_extratime_v4", BUILD_EXTENSION,  2.99, NOTHING_TO_COUNT},
        {"seasonpass_goldkey",          SEASON_PASS,      7.99, NOTHING_TO_COUNT},
        {"endless_offer_1",             ENDLESS_OFFER,    0.99},
        {"endless_offer_2",             ENDLESS_OFFER,    2.99},
        {"endless_offer_3",             ENDLESS_OFFER,    3.99},
        {"endless_offer_4",             ENDLESS_OFFER,    5.99},
        {"endless_offer_5",             ENDLESS_OFFER,   11.99},
    };
    // clang-format on
}

std::vector<Product> allProducts() {
    constexpr double TIER_PRICES[] = {5.99, 4.99, 3.99, 2.99, 1.99, 0.99};
    constexpr int SPECIAL_OFFERS = 13;
    std::vector<Product> products = namedProducts();
    for (int tier = 1; const double price : TIER_PRICES) {
        for (const char* kind :
             {"boosts_rubies", "rubies", "bomb", "color", "cross", "mitten", "color_rubies"})
            products.push_back({core::join("kvl_starter_", kind, "_", tier), STARTER_PACK, price});
        ++tier;
    }
    for (int number = 1; number <= SPECIAL_OFFERS; ++number)
        products.push_back({core::join("kvl_specialoffer_", number), SPECIAL_OFFER});
    return products;
}

}  // namespace

const std::vector<Product>& Product::all() {
    static const std::vector<Product> ALL = allProducts();
    return ALL;
}

const Product* Product::find(std::string_view id) {
    const auto found = std::ranges::find(all(), id, &Product::id);
    return found == all().end() ? nullptr : &*found;
}

bool Product::is(std::string_view id, Family family) {
    const Product* product = find(id);
    return product && product->family == family;
}

const Event* Product::sellerOf(std::string_view id) {
    const auto seller =
        std::ranges::find_if(events(), [id](const Event& event) { return event.sells && event.sells(id); });
    return seller == events().end() ? nullptr : &*seller;
}

std::string Product::withoutSale(std::string_view id) {
    std::string usual(id);
    if (const size_t place = usual.find(SALE_POSTFIX); place != usual.npos)
        usual.erase(place, SALE_POSTFIX.size());
    return usual;
}

std::vector<std::string> productIds() {
    std::vector<std::string> ids;
    for (const Product& product : Product::all()) ids.push_back(product.id);
    return ids;
}

}  // namespace game
