#pragma once
#include <optional>
#include <string>
#include <string_view>

#include "core/Value.h"

namespace core {

enum class JsonForm {
    PLAIN,  // as others read it: dates as texts, what is no number as null
    /// For our own files, where all must come back: {"$date":…}, {"$number":"NaN"}. People may write remarks
    /// into them, which begin with "//".
    EXACT,
};

/// Without blanks; members in their order.
std::string toJson(const Value& value, JsonForm form = JsonForm::PLAIN);

/// Nothing when the text isn't JSON or nests deeper than 64 lists and records; `problem` then says what and
/// where.
std::optional<Value> parseJson(std::string_view text, JsonForm form = JsonForm::PLAIN,
                               std::string* problem = nullptr);

/// A member that must be there, none included. Throws what is missing, and in what.
const Value& require(const Value& record, std::string_view field);

}  // namespace core
