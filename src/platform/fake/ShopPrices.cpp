#include <algorithm>

#include "platform/fake/FakeShop.h"

namespace platform {

namespace {

struct PricedProduct {
    std::string_view name;
    double price;
};

constexpr PricedProduct PRODUCTS[] = {
    {"kvl_newpack1", 1.99},
    {"kvl_newpack2", 4.99},
    {"kvl_newpack3", 9.99},
    {"kvl_newpack4", 19.99},
    {"kvl_newpack5", 39.99},
    {"kvl_newpack1_sale", 1.19},
    {"kvl_newpack2_sale", 2.99},
    {"kvl_newpack3_sale", 5.99},
    {"kvl_newpack4_sale", 11.99},
    {"kvl_newpack5_sale", 23.99},
    {"kvl_remove_ads", 3.99},
    {"kvl_golden_pot", 9.99},
    {"kvl_golden_pot_small", 5.99},
    {"kvl_common_1", 14.99},
    {"kvl_common_2", 49.99},
    {"kvl_pack2_birthday_not_paid", 1.99},
    {"kvl_pack3_birthday_not_paid", 3.99},
    {"kvl_pack2_birthday_paid", 11.99},
    {"kvl_pack3_birthday_paid", 15.99},
    {"kvl_newstarter_1", 2.99},
    {"kvl_newstarter_2", 4.99},
    {"kvl_newstarter_3", 1.99},
    {"kvl_specialoffer_4", 9.99},
    {"kvl_specialoffer_5", 9.99},
    {"kvl_specialoffer_6", 9.99},
    {"kvl_specialoffer_7", 19.99},
    {"kvl_specialoffer_8", 19.99},
    {"kvl_specialoffer_9", 19.99},
    {"kvl_decoroffer_extratime_v1", 1.99},
    {"kvl_decoroffer_extratime_v2", 1.99},
    {"kvl_decoroffer_extratime_v3", 2.99},
    {"kvl_decoroffer_extratime_v4", 2.99},
    {"seasonpass_goldkey", 7.99},
    {"endless_offer_1", 0.99},
    {"endless_offer_2", 2.99},
    {"endless_offer_3", 3.99},
    {"endless_offer_4", 5.99},
    {"endless_offer_5", 11.99},
};

/// By the number at the end, from 1, whatever is in them.
constexpr double STARTER_PACKS[] = {5.99, 4.99, 3.99, 2.99, 1.99, 0.99};
/// The other special offers, whose prices the studio changes all the time.
constexpr double OTHERS = 4.99;

}  // namespace

double priceOf(std::string_view product) {
    const auto found = std::ranges::find(PRODUCTS, product, &PricedProduct::name);
    if (found != std::end(PRODUCTS)) return found->price;
    const size_t tier = product.empty() ? 0 : static_cast<size_t>(product.back() - '1');
    if (product.starts_with("kvl_starter_") && tier < std::size(STARTER_PACKS)) return STARTER_PACKS[tier];
    return OTHERS;
}

}  // namespace platform
