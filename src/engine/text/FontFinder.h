#pragma once
#include <string>
#include <string_view>

namespace engine {

struct FontFile {
    std::string path;  // "" when the device has no fonts at all
    int index = 0;     // of the font in a file that holds several
};

/// Knows where the device keeps its fonts; `singleton<FontFinder>()`.
class FontFinder {
public:
    FontFinder() = default;
    FontFinder(const FontFinder&) = delete;
    FontFinder& operator=(const FontFinder&) = delete;
    ~FontFinder();

    /// The file of a font that every phone has, "Arial" or "Verdana", or of what comes nearest.
    FontFile find(std::string_view name, bool isBold) const;
};

}  // namespace engine
