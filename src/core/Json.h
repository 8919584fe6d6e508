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

/// How deep lists and records may be nested: far beyond our data; what is deeper wants to exhaust the stack.
/// Our own files have room to hold, inside records of their own, whatever others may send.
constexpr int deepestJson(JsonForm form) { return form == JsonForm::EXACT ? 128 : 64; }

/// Nothing when the text isn't JSON or is nested too deep; `problem` then says what and where.
std::optional<Value> parseJson(std::string_view text, JsonForm form = JsonForm::PLAIN,
                               std::string* problem = nullptr);

/// For a large file of which little is needed, like one level of a thousand: all is checked, but only the
/// outer `levels` of lists and records are made. Those inside them are texts, for `parseJson` when their turn
/// comes.
std::optional<Value> outlineJson(std::string_view text, int levels, std::string* problem = nullptr);

/// A member that must be there, none included. Throws what is missing, and in what.
const Value& require(const Value& record, std::string_view field);

}  // namespace core
