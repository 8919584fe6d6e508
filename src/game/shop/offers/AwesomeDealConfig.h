#pragma once
#include <cmath>

#include "core/Record.h"

namespace game {

/// Which pack of diamonds is on sale, when, and for whom.
struct AwesomeDealConfig {
    std::string product;  // the pack's id with "_sale"
    core::Date start{NAN}, end{NAN};
    double discount = 0;
    bool allUsers = false;     // or only those who have never paid
    std::string text1, text2;  // keys of two lines of text

    static constexpr auto fields =
        core::record<&AwesomeDealConfig::product, &AwesomeDealConfig::start, &AwesomeDealConfig::end,
                     &AwesomeDealConfig::discount, &AwesomeDealConfig::allUsers, &AwesomeDealConfig::text1,
                     &AwesomeDealConfig::text2>();
};

}  // namespace game
