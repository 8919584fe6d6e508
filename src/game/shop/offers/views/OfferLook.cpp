/*
 * Turns an offer's packType into the frames, goods, badge place and mascot of its windows.
 * OfferLook::of picks a table by whether the pack is from group B, colorIn finds the row, and a
 * special offer outside that group then gets a dialog frame of its own. The tables are constant
 * and the look is copied out, so changing the frame leaves them as they are.
 */
#include "game/shop/offers/views/OfferLook.h"

#include "game/shop/names/ui.h"
#include "game/shop/offers/StarterPacksManager.h"

namespace game {

namespace {

// GEMS rests on the defaults of ShownGoods: diamonds and no boosters.
constexpr ShownGoods GEMS{}, GEMS_AND_AREA{true, ShownGoods::AREA_BOMB},
    GEMS_AND_COLOR{true, ShownGoods::COLOR_BOMB}, GEMS_AND_LARGEST{true, ShownGoods::LARGEST},
    GEMS_AND_BOMBS{true, ShownGoods::THREE_BOMBS}, GEMS_AND_FOUR{true, ShownGoods::ALL_FOUR},
    ONLY_LARGEST{false, ShownGoods::LARGEST}, ONLY_FOUR{false, ShownGoods::ALL_FOUR};

constexpr OfferMascot SHOWING{ui::new_dear_predefeat2, ui::new_dear_predefeat2_idle};
constexpr OfferMascot CHEERING{ui::new_dear_starterPack_animation1, ui::new_dear_starterPack_animation_idle};

struct OfferColor {
    std::string_view packType;  // the last row of a table takes all other colours
    OfferLook look;
    // Not filled in GROUP_B_COLORS, since OfferLook::of returns for that group before it reads
    // this field.
    StaticMovieName specialFrame = {};  // the dialog of a payer has no sash about adverts
};

// clang-format off
/// Of the starter packs of group A, and of the special offers.
constexpr OfferColor COLORS[] = {
    {"green offer",    {{ui::ui_StarterPackOffer_bgMc, GEMS_AND_BOMBS}, {ui::sp_Of_el_frame1, GEMS_AND_BOMBS}, {ui::ui_starterPack_bgMc, GEMS_AND_BOMBS},
                        {1100, 170}, SHOWING}, ui::ui_SpecialPackOffer_bgMc},
    {"purple offer",   {{ui::ui_StarterPackOffer_bg3Mc, GEMS}, {ui::sp_Of_el_frame3, GEMS}, {ui::ui_starterPack_bg2Mc, GEMS},
                        {1100, 170}, SHOWING}, ui::ui_SpecialPackOffer_bg3Mc},
    {"orange offer",   {{ui::ui_StarterPackOffer_bg2Mc, GEMS_AND_LARGEST}, {ui::sp_Of_el_frame2, GEMS_AND_AREA}, {ui::ui_starterPack_bg1Mc, GEMS_AND_AREA},
                        {1100, 230}, SHOWING}, ui::ui_SpecialPackOffer_bg2Mc},
    {"",               {{ui::ui_StarterPackOffer_bg3Mc, GEMS}, {ui::no_style_starter_pack, GEMS}, {ui::ui_starterPack_bg2Mc, GEMS},
                        {1100, 170}, SHOWING}, ui::ui_SpecialPackOffer_bgMc},
};

// Purple stands last and so also serves group B packs of an unknown colour. A new colour has to go
// above it, or it would become the fallback itself.
constexpr OfferColor GROUP_B_COLORS[] = {
    {"green offer",    {{ui::ui_StarterPackOffer_bgMc, GEMS_AND_FOUR}, {ui::sp_Of_el_frame1, GEMS_AND_FOUR}, {ui::new_shop_starterPack_bg3, GEMS_AND_FOUR},
                        {1100, 170}, SHOWING}},
    {"orange offer",   {{ui::ui_StarterPackOffer_bg2Mc, GEMS_AND_LARGEST}, {ui::sp_Of_el_frame2, GEMS_AND_COLOR}, {ui::new_shop_starterPack_bg1, GEMS_AND_COLOR},
                        {1100, 230}, SHOWING}},
    {"blue offer",     {{ui::ui_StarterPackOffer_bgMc5, ONLY_LARGEST}, {ui::sp_Of_el_frame5, ONLY_LARGEST}, {ui::new_shop_starterPack_bg2, ONLY_LARGEST},
                        {1100, 170}, CHEERING}},
    {"colorful offer", {{ui::ui_StarterPackOffer_bgMc4, ONLY_FOUR}, {ui::sp_Of_el_frame4, ONLY_FOUR}, {ui::new_shop_starterPack_bg4, ONLY_FOUR},
                        {1100, 140}, CHEERING}},
    {"purple offer",   {{ui::ui_StarterPackOffer_bg3Mc, GEMS}, {ui::sp_Of_el_frame3, GEMS}, {ui::ui_starterPack_bg2Mc, GEMS},
                        {1100, 170}, SHOWING}},
};
// clang-format on

const OfferColor& colorIn(std::span<const OfferColor> table, std::string_view packType) {
    // The search ends before the last row, and find returns that end when nothing matches, which
    // is the last row itself. So the result can be dereferenced for any packType, as long as the
    // table has a row. An unknown "red offer" passes three rows of COLORS and gets the fourth,
    // whose own packType is never compared.
    return *std::ranges::find(table.begin(), table.end() - 1, packType, &OfferColor::packType);
}

}  // namespace

OfferLook OfferLook::of(const IAPData& offer) {
    // Group B is asked first, so its packs keep their table's frame whatever their saleType is.
    if (StarterPacksManager::isFromGroupB(offer)) return colorIn(GROUP_B_COLORS, offer.packType).look;
    const OfferColor& color = colorIn(COLORS, offer.packType);
    OfferLook look = color.look;
    if (offer.saleType == IAPData::SALE_SPECIAL_OFFER) look.dialog.frame = color.specialFrame;
    return look;
}

}  // namespace game
