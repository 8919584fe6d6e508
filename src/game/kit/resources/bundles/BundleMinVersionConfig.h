#pragma once
#include <string_view>

namespace game {

/// The oldest files of each bundle that this game still understands.
class BundleMinVersionConfig {
public:
    /// 0 when any will do.
    static int getMinVersionForBundle(std::string_view name);
};

}  // namespace game
