#pragma once
#include <string>

#include "core/Value.h"

namespace platform {

/// Which rows of a class are wanted. It knows what the game asks: equal values, "$in", "$ne" and "$or".
struct Query {
    core::Value where{};
    std::string order{};    // a column; from the largest down with "-" before it
    std::string include{};  // a column of pointers, whose rows come in their place
    size_t limit = SIZE_MAX;

    bool matches(const core::Value& row) const;
    void sort(core::Value::List& rows) const;
};

}  // namespace platform
