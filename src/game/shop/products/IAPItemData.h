#pragma once
#include <optional>
#include <string_view>
#include <vector>

#include "core/Record.h"
#include "game/app/saves/GiftData.h"

namespace game {

/// What is in a product.
struct IAPItemData {
    int diamondCount = 0, bomb1Count = 0, bomb2Count = 0, bomb3Count = 0, mittenCount = 0;

    /// As it is at this moment: the pot fills, and offers come and go. Nothing for what isn't on offer, and
    /// for the id of a pack on sale.
    static std::optional<IAPItemData> getItemDataByProduct(std::string_view productId);

    /// What the player has of all that.
    static IAPItemData owned();

    IAPItemData operator-(const IAPItemData& others) const {
        return {diamondCount - others.diamondCount, bomb1Count - others.bomb1Count,
                bomb2Count - others.bomb2Count, bomb3Count - others.bomb3Count,
                mittenCount - others.mittenCount};
    }

    /// Those that it has any of.
    std::vector<GiftData> boosters() const;
    /// The same, after its diamonds.
    std::vector<GiftData> gifts() const;

    static constexpr auto fields =
        core::record<&IAPItemData::diamondCount, &IAPItemData::bomb1Count, &IAPItemData::bomb2Count,
                     &IAPItemData::bomb3Count, &IAPItemData::mittenCount>();
    bool operator==(const IAPItemData&) const = default;
};

}  // namespace game
