#pragma once
#include <string>

#include "core/Value.h"

namespace platform {

/// What a developer wrote by hand, remarks and all. Throws what is wrong with it.
core::Value readJsonFile(const std::string& name);

}  // namespace platform
