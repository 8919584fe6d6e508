#pragma once
#include "core/Value.h"

namespace game {

/// A saved date that stands for "never".
inline constexpr core::Date LONG_PAST{2010};

}  // namespace game
