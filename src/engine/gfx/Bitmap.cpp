#include "engine/gfx/Bitmap.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <memory>
#include <png.h>
#include <turbojpeg.h>

#include "core/Error.h"
#include "core/Text.h"
#include "engine/Engine.h"

namespace engine {

namespace {

/// What every GPU takes; it also bounds the memory that a stranger can ask for.
constexpr int LARGEST_SIDE = 4096;

/// Says that a picture can't be read, and why.
class BrokenPicture : public std::runtime_error {
    using std::runtime_error::runtime_error;
};

enum class Wanted { SIZE, PIXELS };

/// Fit for what is wanted of a picture of this size.
Bitmap emptyBitmap(int64_t width, int64_t height, Wanted wanted) {
    if (width <= 0 || height <= 0 || width > LARGEST_SIDE || height > LARGEST_SIDE)
        throw BrokenPicture(join("It measures ", width, " x ", height, " pixels"));
    Bitmap bitmap;
    bitmap.width = static_cast<int>(width);
    bitmap.height = static_cast<int>(height);
    if (wanted == Wanted::PIXELS) bitmap.pixels.resize(4 * width * height);
    return bitmap;
}

/// Changes the colours of all pixels that let something through: color = change(color, alpha).
void changeByAlpha(Bitmap& bitmap, auto change) {
    for (size_t i = 0; i < bitmap.pixels.size(); i += 4) {
        uint8_t* pixel = &bitmap.pixels[i];
        if (pixel[3] == 255) continue;
        for (int channel = 0; channel < 3; ++channel) pixel[channel] = change(pixel[channel], pixel[3]);
    }
}

void multiplyByAlpha(Bitmap& bitmap) {
    changeByAlpha(bitmap, [](int color, int alpha) { return (color * alpha + 127) / 255; });
}

void divideByAlpha(Bitmap& bitmap) {
    changeByAlpha(bitmap, [](int color, int alpha) {
        return alpha == 0 ? 0 : std::min(255, (color * 255 + alpha / 2) / alpha);
    });
}

/// libpng's simple interface, which never jumps out of the caller's functions.
class Png {
public:
    Png() { _image.version = PNG_IMAGE_VERSION; }
    Png(const Png&) = delete;
    Png& operator=(const Png&) = delete;
    ~Png() { png_image_free(&_image); }

    Bitmap decode(std::string_view bytes, Wanted wanted) {
        need(png_image_begin_read_from_memory(&_image, bytes.data(), bytes.size()));
        Bitmap bitmap = emptyBitmap(_image.width, _image.height, wanted);
        if (wanted == Wanted::SIZE) return bitmap;
        _image.format = PNG_FORMAT_RGBA;
        need(png_image_finish_read(&_image, nullptr, bitmap.pixels.data(), 0, nullptr));
        multiplyByAlpha(bitmap);
        return bitmap;
    }

    std::string encode(Bitmap bitmap) {
        divideByAlpha(bitmap);
        _image.width = bitmap.width;
        _image.height = bitmap.height;
        _image.format = PNG_FORMAT_RGBA;
        _image.flags = PNG_IMAGE_FLAG_FAST;
        std::string bytes(PNG_IMAGE_PNG_SIZE_MAX(_image), '\0');
        size_t size = bytes.size();
        need(png_image_write_to_memory(&_image, bytes.data(), &size, 0, bitmap.pixels.data(), 0, nullptr));
        bytes.resize(size);
        return bytes;
    }

private:
    void need(int isDone) const {
        if (!isDone) throw BrokenPicture(_image.message);
    }

    png_image _image{};
};

Bitmap decodeJpeg(std::string_view bytes, Wanted wanted) {
    const std::unique_ptr<void, decltype(&tjDestroy)> decoder{tjInitDecompress(), &tjDestroy};
    const auto need = [&](int result) {
        if (result != 0) throw BrokenPicture(tjGetErrorStr2(decoder.get()));
    };
    const auto* data = reinterpret_cast<const unsigned char*>(bytes.data());
    int width = 0, height = 0, sampling = 0, colors = 0;
    need(tjDecompressHeader3(decoder.get(), data, bytes.size(), &width, &height, &sampling, &colors));
    Bitmap bitmap = emptyBitmap(width, height, wanted);
    if (wanted == Wanted::SIZE) return bitmap;
    need(tjDecompress2(decoder.get(), data, bytes.size(), bitmap.pixels.data(), width, 0, height, TJPF_RGBA,
                       TJFLAG_LIMITSCANS));
    return bitmap;
}

std::optional<Bitmap> decode(std::string_view bytes, Wanted wanted, std::string* problem) {
    try {
        if (bytes.starts_with("\x89PNG")) return Png().decode(bytes, wanted);
        if (bytes.starts_with("\xFF\xD8")) return decodeJpeg(bytes, wanted);
        throw BrokenPicture("It is neither PNG nor JPEG");
    } catch (const BrokenPicture& broken) {
        if (problem) *problem = broken.what();
        return {};
    }
}

/// The pixels of a row that fall together into one of another row, and how much each counts.
struct Share {
    int first = 0;
    std::vector<float> weights;
};

/// Pixels count in full as far as the new one covers them, and fade out over the next one: what grows becomes
/// smooth, too.
std::vector<Share> shares(int oldLength, int newLength) {
    const double ratio = static_cast<double>(oldLength) / newLength;
    const double reach = (std::max(1.0, ratio) + 1) / 2;
    std::vector<Share> all(newLength);
    for (int i = 0; i < newLength; ++i) {
        const double middle = (i + 0.5) * ratio - 0.5;
        Share& share = all[i];
        share.first = std::max(0, static_cast<int>(std::ceil(middle - reach)));
        const int last = std::min(oldLength - 1, static_cast<int>(std::floor(middle + reach)));
        float sum = 0;
        for (int old = share.first; old <= last; ++old)
            sum += share.weights.emplace_back(std::min(1.0, reach - std::abs(old - middle)));
        for (float& weight : share.weights) weight /= sum;
    }
    return all;
}

/// Changes the width, and turns rows into columns: done twice, both sides have changed.
Bitmap scaledAndTurned(const Bitmap& bitmap, int width) {
    Bitmap turned{bitmap.height, width};
    const auto all = shares(bitmap.width, width);
    for (int y = 0; y < bitmap.height; ++y)
        for (int x = 0; x < width; ++x) {
            std::array<float, 4> sum{0.5F, 0.5F, 0.5F, 0.5F};  // rounds
            const uint8_t* color = bitmap.at(all[x].first, y);
            for (const float weight : all[x].weights)
                for (float& channel : sum) channel += weight * *color++;
            std::ranges::copy(sum, turned.at(y, x));
        }
    return turned;
}

}  // namespace

std::optional<Bitmap> decodePicture(std::string_view bytes, std::string* problem) {
    return decode(bytes, Wanted::PIXELS, problem);
}

std::optional<Bitmap> measurePicture(std::string_view bytes, std::string* problem) {
    return decode(bytes, Wanted::SIZE, problem);
}

std::string encodePng(const Bitmap& bitmap) { return Png().encode(bitmap); }

Bitmap scaled(const Bitmap& bitmap, int width, int height) {
    if (bitmap.pixels.empty() || width <= 0 || height <= 0) throw ArgumentError("A picture without a size");
    return scaledAndTurned(scaledAndTurned(bitmap, width), height);
}

}  // namespace engine
