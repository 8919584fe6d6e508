#pragma once
#include <string_view>

namespace game {

/// Sorts countries into the tiers by which offers are priced and figures compared.
class CountryTierConverter {
public:
    /// "DE" gives "tier_1", a code that isn't known "other", and no code "".
    static std::string_view convertCountryCodeToTier(std::string_view code);
};

}  // namespace game
