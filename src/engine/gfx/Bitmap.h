#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

/// Pixels in memory: red, green, blue, alpha, the colours already multiplied by alpha.
struct Bitmap {
    int width = 0, height = 0;
    std::vector<uint8_t> pixels;

    Bitmap() = default;
    Bitmap(int width, int height) : width(width), height(height), pixels(size_t{4} * width * height) {}

    uint8_t* at(int x, int y) { return &pixels[4 * (size_t(y) * width + x)]; }
    const uint8_t* at(int x, int y) const { return &pixels[4 * (size_t(y) * width + x)]; }
};

/// PNG or JPEG, up to 4096 pixels wide and high; otherwise nothing, and `problem` says why. Any thread may
/// call it.
std::optional<Bitmap> decodePicture(std::string_view bytes, std::string* problem = nullptr);
/// The same, but only its size is read: a game without a screen needs no pixels.
std::optional<Bitmap> measurePicture(std::string_view bytes, std::string* problem = nullptr);

std::string encodePng(const Bitmap& bitmap);

/// Smoothly, by averaging what falls together.
Bitmap scaled(const Bitmap& bitmap, int width, int height);

}  // namespace engine
