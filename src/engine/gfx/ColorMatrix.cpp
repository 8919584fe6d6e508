/*
 * Works out the matrix of each colour step and folds it into the object. The adjusting methods
 * build the matrix of their own step and pass it to then(), so a chain of steps ends as a single
 * matrix. The order counts: a step works on the outcome of those before it.
 */
#include "engine/gfx/ColorMatrix.h"

#include <cmath>
#include <numbers>

namespace engine {

namespace {

// How bright the eye finds each channel.
constexpr float RED = 0.299f, GREEN = 0.587f, BLUE = 0.114f;

}  // namespace

ColorMatrix ColorMatrix::then(const ColorMatrix& next) const {
    ColorMatrix both;
    for (int row = 0; row < 3; ++row)
        for (int column = 0; column < 4; ++column) {
            // The next step's own constant is added once; the loop below sends this matrix's
            // constants through the next one's shares.
            float sum = column == 3 ? next._rows[row][3] : 0;
            for (int i = 0; i < 3; ++i) sum += next._rows[row][i] * _rows[i][column];
            both._rows[row][column] = sum;
        }
    return both;
}

ColorMatrix& ColorMatrix::adjustBrightness(double by) {
    const float b = static_cast<float>(by);
    return *this = then(ColorMatrix({{{1, 0, 0, b}, {0, 1, 0, b}, {0, 0, 1, b}}}));
}

ColorMatrix& ColorMatrix::adjustContrast(double by) {
    // The constant holds 0.5 in place: with by = 1, 0.5 becomes 2 * 0.5 - 0.5 = 0.5, while 0.75
    // becomes 1.
    const float share = static_cast<float>(1 + by), constant = static_cast<float>(-by / 2);
    return *this = then(
               ColorMatrix({{{share, 0, 0, constant}, {0, share, 0, constant}, {0, 0, share, constant}}}));
}

ColorMatrix& ColorMatrix::adjustSaturation(double by) {
    const float own = static_cast<float>(1 + by), grey = 1 - own;
    // Each row still adds up to 1, so greys stay as they are.
    const float r = grey * RED, g = grey * GREEN, b = grey * BLUE;
    return *this = then(ColorMatrix({{{r + own, g, b, 0}, {r, g + own, b, 0}, {r, g, b + own, 0}}}));
}

ColorMatrix& ColorMatrix::adjustHue(double by) {
    // A turn about the grey axis: three equal shares, with the sine on the two others in turn.
    const double angle = by * std::numbers::pi;
    const float same = static_cast<float>((1 + 2 * std::cos(angle)) / 3);
    const float next = static_cast<float>((1 - std::cos(angle)) / 3 - std::sin(angle) / std::numbers::sqrt3);
    const float last = static_cast<float>((1 - std::cos(angle)) / 3 + std::sin(angle) / std::numbers::sqrt3);
    return *this = then(ColorMatrix({{{same, next, last, 0}, {last, same, next, 0}, {next, last, same, 0}}}));
}

ColorMatrix& ColorMatrix::tint(uint32_t color, double amount) {
    const float own = static_cast<float>(1 - amount);
    Rows rows{};
    for (int row = 0; row < 3; ++row) {
        // Row 0 takes red: 0xC8CCCC >> 16 & 255 is 200, about 0.784 at full amount.
        const float channel = static_cast<float>((color >> (16 - 8 * row) & 255) / 255.0 * amount);
        rows[row] = {channel * RED, channel * GREEN, channel * BLUE, 0};
        rows[row][row] += own;
    }
    return *this = then(ColorMatrix(rows));
}

}  // namespace engine
