#pragma once
#include "core/Value.h"

namespace platform {

class FakeBackend;

/// What server/cloud.js does on the real server. None when the function has no result.
core::Value runCloudFunction(FakeBackend& backend, std::string_view name, const core::Value& params);

}  // namespace platform
