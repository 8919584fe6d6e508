#pragma once
#include <string>

namespace test {

/// Where a file of this checkout lies: inSources("content/settings.example.json").
std::string inSources(const std::string& path);
/// All that one sees, hears and reads, as this build has made it.
std::string contentFolder();

}  // namespace test
