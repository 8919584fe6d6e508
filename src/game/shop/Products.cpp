/*
 * Builds the list of store ids, most of them from a name, a running number and sometimes an
 * ending. The groups are appended to one vector in the order of the calls.
 */
#include "game/shop/Products.h"

#include "core/Text.h"

namespace game {

namespace {

using core::join;

void addNumbered(std::vector<std::string>& ids, std::string_view name, int first, int last,
                 std::string_view ending = "") {
    // Both ends belong to the range: 1 to 5 with "_sale" gives kvl_newpack1_sale to
    // kvl_newpack5_sale. If last is below first, nothing is added.
    for (int number = first; number <= last; ++number) ids.push_back(join(name, number, ending));
}

}  // namespace

std::vector<std::string> productIds() {
    std::vector<std::string> ids;
    const auto add = [&](std::initializer_list<const char*> more) {
        ids.insert(ids.end(), more.begin(), more.end());
    };
    addNumbered(ids, "kvl_newpack", 1, 5);
    add({"kvl_remove_ads", "kvl_golden_pot", "kvl_golden_pot_small", "kvl_common_1", "kvl_common_2"});
    addNumbered(ids, "kvl_decoroffer_extratime_v", 1, 4);
    addNumbered(ids, "kvl_newpack", 1, 5, "_sale");
    addNumbered(ids, "kvl_newstarter_", 1, 3);
    // Six tiers of seven packs make 42 ids, tier by tier, from kvl_starter_boosts_rubies_1 to
    // kvl_starter_color_rubies_6.
    for (int tier = 1; tier <= 6; ++tier)
        for (const char* pack :
             {"boosts_rubies", "rubies", "bomb", "color", "cross", "mitten", "color_rubies"})
            ids.push_back(join("kvl_starter_", pack, "_", tier));
    addNumbered(ids, "kvl_specialoffer_", 1, 8);
    // These two stand beside the plain 7 and 8 and don't replace them.
    add({"kvl_specialoffer_7_new", "kvl_specialoffer_8_new"});
    addNumbered(ids, "kvl_specialoffer_", 9, 13);
    add({"kvl_pack2_birthday_not_paid", "kvl_pack3_birthday_not_paid", "kvl_pack2_birthday_paid",
         "kvl_pack3_birthday_paid", "seasonpass_goldkey"});
    addNumbered(ids, "endless_offer_", 1, 5);
    return ids;
}

}  // namespace game
