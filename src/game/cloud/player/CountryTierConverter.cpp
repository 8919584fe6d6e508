/*
 * Looks a country code up in fixed lists, in the order of the table, and gives the name of the
 * first list that has it. The names are literals, so the returned view stays valid.
 */
#include "game/cloud/player/CountryTierConverter.h"

namespace game {

namespace {

constexpr struct {
    // Codes start at every third character. A missing or doubled blank would put all later codes
    // of its list out of step.
    std::string_view name, codes;  // each with a blank after it
} TIERS[] = {
    {"usa", "US "},
    {"tier_1", "AU CA DK FR DE NL NO SE GB "},
    {"tier_2", "AT BE CY CZ SV EE FI HK HU IS IE IL IT JP KW NZ NG PL PR SG ZA ES CH AE "},
    {"tier_3",
     "AD AF AG AI AL AM AN AO AQ AR AS AW AX AZ BA BB BD BF BG BH BI BJ BM BN BO BR BS BT BV BW BY BZ CC "
     "CD CF CG CI CK CL CM CN CO CR CS CU CV CX DJ DM DO DZ EC EG EH ER ET EU FJ FK FM FO GA GD GE GF GH "
     "GI GL GM GN GP GQ GR GT GU GW GY HM HN HR HT ID IN IO IQ IR JM JO KE KG KH KI KM KN KP KR KY KZ LA "
     "LB LC LI LK LR LS LT LU LV LY MA MC MD ME MG MH MK ML MM MN MO MP MQ MR MS MT MU MV MW MX MY MZ NA "
     "NC NE NF NI NP NR NU OM PA PE PF PG PH PK PN PS PT PW PY QA RE RO RS RU RW SA SB SC SD SH SI SK SL "
     "SM SN SO SR ST SY SZ TC TD TF TG TH TJ TK TL TM TN TO TR TT TV TW TZ UA UG UY UZ VC VE VG VI VN VU "
     "WS YE YT ZM ZW "},
};

}  // namespace

// In "AU CA DK " the code "CA" is found at place 3. Case counts: "de" gives "other".
std::string_view CountryTierConverter::convertCountryCodeToTier(std::string_view code) {
    if (code.empty()) return "";
    for (const auto& [name, codes] : TIERS)
        for (size_t place = 0; place < codes.size(); place += 3)
            if (codes.substr(place, 2) == code) return name;
    return "other";
}

}  // namespace game
