#pragma once
#include <string>
#include <string_view>

#include "core/Value.h"

namespace core {

/// Reads "2023-06-06T18:06:00.000Z" with all that may be left out of it (then it means UTC), and the form of
/// the remote configurations, "2023/06/06 18:06:00 GMT +0000". Anything else gives an invalid date.
Date parseDateText(std::string_view text);

/// "2023-06-06T18:06:00.000Z"; "" for an invalid date.
std::string toDateText(Date date);

}  // namespace core
