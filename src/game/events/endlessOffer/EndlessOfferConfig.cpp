#include "game/events/endlessOffer/EndlessOfferConfig.h"

#include "core/Time.h"
#include "game/app/AppData.h"
#include "game/app/remote/ConfigValidator.h"
#include "game/kit/texts/Language.h"
#include "game/rewards/Bonus.h"
#include "game/shop/products/Products.h"

namespace game {

namespace {

bool canBeGiven(const GiftData& gift) {
    const Bonus* bonus = Bonus::find(gift.bonusName);
    return bonus && bonus->canBeConfigured && gift.count > 0;
}

/// Numbered from 1 without gaps, and with enough that comes again.
template <typename Step>
bool isChain(const std::vector<Step>& steps, size_t least, int leastRepeated) {
    for (size_t index = 0; index < steps.size(); ++index) {
        const auto& [id, gifts] = std::tie(steps[index].id, steps[index].gifts);
        if (id != static_cast<int>(index) + 1 || gifts.empty() || !std::ranges::all_of(gifts, canBeGiven))
            return false;
    }
    return steps.size() >= least && std::ranges::count(steps, true, &Step::repeat) >= leastRepeated;
}

bool canBeTaken(const EndlessOfferItemData& step) {
    return step.extraBonus >= 0 && (step.isFree() || Product::is(step.product, Product::ENDLESS_OFFER));
}

/// The first member that makes no sense; "" when all is well. The counting of rounds needs four steps.
std::string_view faultOf(const EndlessOfferConfig& config) {
    if (config.name.empty()) return "name";
    if (config.iteration < 0) return "iteration";
    if (config.availableFromLevel < 0) return "availableFromLevel";
    if (!(config.startDate < config.endDate)) return "startDate and endDate";
    if (!isChain(config.offers, 4, 2) || !std::ranges::all_of(config.offers, canBeTaken)) return "offers";
    const auto canBeFilled = [](const EndlessOfferExtraBonusData& box) { return box.maxCapacity > 0; };
    if (!isChain(config.extraBonuses, 1, 1) || !std::ranges::all_of(config.extraBonuses, canBeFilled))
        return "extraBonuses";
    return "";
}

}  // namespace

EndlessOfferConfig EndlessOfferConfig::read(const Value& config) {
    const auto offer = fromValue<EndlessOfferConfig>(config);
    const std::string_view fault = config.find("enabled") ? faultOf(offer) : "enabled";
    if (!fault.empty()) throw Error(join("The endless offer's configuration has no usable \"", fault, "\""));
    return offer;
}

bool EndlessOfferConfig::isOpenAt(Date now) const {
    return enabled && ConfigValidator::isConfigFitsByVersion(*this) && startDate < now && now < endDate;
}

std::string EndlessOfferConfig::title() const {
    const size_t language = appData()->currLangNum();
    const bool isNamed = language < titleLocalizations.size() && !titleLocalizations[language].empty();
    return isNamed ? titleLocalizations[language] : getText("endless_offer_title");
}

}  // namespace game
