#pragma once
#include "core/Record.h"
#include "game/app/Framework.h"
#include "game/shop/offers/StarterPackTrigger.h"
#include "game/shop/products/IAPData.h"

namespace game {

/// A rung of group B's ladder, which leads from dear packs to cheap ones.
struct Segment {
    int id = 0;
    int propositionsShowedLimit = 0;  // so many packs, then the next rung

    static constexpr auto fields =
        record<Named<"SegmentID", &Segment::id>, Named<"Limit", &Segment::propositionsShowedLimit>>();
};

/// The starter packs that are configured. Group A has three fixed ones, which come by the days since the
/// first launch; the 42 of group B are raised by triggers. All lists are sorted by id.
struct StarterPacksData {
    static constexpr std::string_view GROUP_A_PACKS[] = {"kvl_newstarter_1", "kvl_newstarter_2",
                                                         "kvl_newstarter_3"};
    static constexpr int LEVEL_FOR_SEGMENT_ONE = 99;  // who has come further begins higher up the ladder

    std::vector<IAPData> packs;
    std::vector<StarterPackTrigger> triggers;
    std::vector<Segment> segments;

    /// Throws at a broken pack. Other products, and broken triggers, are left out.
    static StarterPacksData fromJSON(const Value& packs, const Value& triggers, const Value& segments);

    static bool isValidStarterPackProductId(std::string_view product);
    static bool isGroupA(std::string_view product);
    /// The pack as it stands at this moment: its goods, its prices and the time that it has left.
    static IAPData completed(IAPData pack);

    const IAPData* packByProduct(std::string_view product) const;
    const Segment* segmentById(int id) const;
    /// The pack for the player's next step on the ladder, with that step noted in it. Nothing when there is
    /// no such pack, or the ladder is too short to begin.
    std::optional<IAPData> nextOnLadder(const std::optional<IAPData>& last, int propositionGroup,
                                        int levelsDone, int forcedSegment = 0) const;
};

}  // namespace game
