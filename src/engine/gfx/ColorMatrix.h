#pragma once
#include <array>
#include <cstdint>

namespace engine {

/// Changes colours and leaves alpha alone: every channel becomes a sum of all three and a constant, on a
/// scale from 0 to 1. Steps follow one another: ColorMatrix().adjustBrightness(.3).tint(0xC8CCCC).
class ColorMatrix {
public:
    ColorMatrix& adjustBrightness(double by);  // adds
    ColorMatrix& adjustContrast(double by);    // spreads the colours from the middle; -1 leaves grey
    ColorMatrix& adjustSaturation(double by);  // -1 leaves only lightness
    ColorMatrix& adjustHue(double by);         // 1 is half a turn
    ColorMatrix& tint(uint32_t color, double amount = 1);

    /// A row for each channel: its shares of red, green and blue, and the constant.
    using Rows = std::array<std::array<float, 4>, 3>;
    ColorMatrix() = default;
    explicit ColorMatrix(const Rows& rows) : _rows(rows) {}
    const Rows& rows() const { return _rows; }

    /// First this, then the next one.
    ColorMatrix then(const ColorMatrix& next) const;

    bool operator==(const ColorMatrix&) const = default;

private:
    Rows _rows{{{1, 0, 0, 0}, {0, 1, 0, 0}, {0, 0, 1, 0}}};
};

}  // namespace engine
