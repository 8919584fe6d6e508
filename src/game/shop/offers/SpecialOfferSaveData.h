#pragma once
#include "core/Record.h"

namespace game {

/// The settings of the special offers, and what was bought.
struct SpecialOfferSaveData {
    core::Value config, IAPStory;

    static constexpr auto fields =
        core::record<&SpecialOfferSaveData::config, &SpecialOfferSaveData::IAPStory>();
};

}  // namespace game
