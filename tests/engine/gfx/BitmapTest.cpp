/*
 * Checks how pictures are decoded, measured, encoded and scaled, with files made in memory by
 * libpng and TurboJPEG, so that no test needs one on disk. The helpers paint a Bitmap or hand raw
 * samples to an encoder, and the tests send the bytes through decodePicture and compare pixels or
 * the text of the problem. Colours in a Bitmap are already multiplied by alpha, and the painted
 * samples keep to that.
 */
#include <array>
#include <gmock/gmock.h>
#include <png.h>
#include <random>
#include <turbojpeg.h>

#include "core/Error.h"
#include "engine/gfx/Bitmap.h"

namespace engine {
namespace {

using Channels = std::array<int, 4>;
using testing::ElementsAre;

Channels pixel(const Bitmap& bitmap, int x, int y = 0) {
    const uint8_t* at = bitmap.at(x, y);
    return {at[0], at[1], at[2], at[3]};
}

void paint(Bitmap& bitmap, int x, int y, const Channels& color) { std::ranges::copy(color, bitmap.at(x, y)); }

/// Something with soft edges and no two rows alike.
Bitmap someBitmap(int width, int height) {
    Bitmap bitmap{width, height};
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x) {
            // Alpha climbs from 0 at x = 0 to 255 from x = 16 on. No colour exceeds it, as
            // multiplied colours require: at x = 3, y = 5 alpha is 48 and the colours are 30, 24
            // and 15.
            const int alpha = std::min(255, x * 16);
            paint(bitmap, x, y, {alpha * (y % 8) / 8, alpha / 2, (x * y) % (alpha + 1), alpha});
        }
    return bitmap;
}

std::string jpeg(const Bitmap& bitmap) {
    // Given null, TurboJPEG allocates the buffer itself, so it is freed with tjFree once the bytes
    // are copied.
    unsigned char* bytes = nullptr;
    unsigned long size = 0;
    tjhandle encoder = tjInitCompress();
    tjCompress2(encoder, bitmap.pixels.data(), bitmap.width, 0, bitmap.height, TJPF_RGBA, &bytes, &size,
                TJSAMP_444, 95, 0);
    std::string text(reinterpret_cast<char*>(bytes), size);
    tjFree(bytes);
    tjDestroy(encoder);
    return text;
}

/// As a tool for art may write it: without alpha, in grey, with a palette, …
std::string png(unsigned format, int width, const std::vector<uint8_t>& data,
                const std::vector<uint8_t>& palette = {}) {
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    image.width = width;
    image.height = 1;
    image.format = format;
    // Four bytes make one palette entry, and without a palette this is 0.
    image.colormap_entries = palette.size() / 4;
    std::string bytes(1000, '\0');
    // Goes in as the room there is and comes back as the length used, to which the text is then
    // cut.
    size_t size = bytes.size();
    EXPECT_TRUE(png_image_write_to_memory(&image, bytes.data(), &size, 0, data.data(), 0, palette.data()))
        << image.message;
    return bytes.substr(0, size);
}

std::string problemOf(std::string_view bytes) {
    std::string problem;
    EXPECT_FALSE(decodePicture(bytes, &problem));
    return problem;
}

TEST(Bitmap, ComesBackFromPng) {
    const Bitmap bitmap = someBitmap(40, 20);
    const auto back = decodePicture(encodePng(bitmap));
    ASSERT_TRUE(back);
    EXPECT_EQ(std::pair(back->width, back->height), std::pair(40, 20));
    EXPECT_EQ(back->pixels, bitmap.pixels);
}

// 100 at alpha 128 becomes 100 x 128 / 255 = 50. Alpha 0 leaves no colour at all, and alpha 255
// changes nothing.
TEST(Bitmap, HasItsColoursMultipliedByAlpha) {
    const auto bitmap =
        decodePicture(png(PNG_FORMAT_RGBA, 3, {255, 100, 0, 128, 255, 100, 0, 0, 9, 8, 7, 255}));
    ASSERT_TRUE(bitmap);
    EXPECT_EQ(pixel(*bitmap, 0), (Channels{128, 50, 0, 128}));
    EXPECT_EQ(pixel(*bitmap, 1), (Channels{0, 0, 0, 0}));
    EXPECT_EQ(pixel(*bitmap, 2), (Channels{9, 8, 7, 255}));
}

TEST(Bitmap, IsReadFromEveryKindOfPng) {
    const Channels red{200, 0, 0, 255}, grey{90, 90, 90, 255};
    EXPECT_EQ(pixel(*decodePicture(png(PNG_FORMAT_RGB, 1, {200, 0, 0})), 0), red);
    EXPECT_EQ(pixel(*decodePicture(png(PNG_FORMAT_GRAY, 1, {90})), 0), grey);
    // Entry 0 is transparent and entry 1 is red. The pixels use them in reverse order, so a reader
    // that ignored the indices would be noticed.
    const std::vector<uint8_t> palette{0, 0, 0, 0, 200, 0, 0, 255};
    const auto indexed = decodePicture(png(PNG_FORMAT_RGBA_COLORMAP, 2, {1, 0}, palette));
    EXPECT_EQ(pixel(*indexed, 0), red);
    EXPECT_EQ(pixel(*indexed, 1), (Channels{0, 0, 0, 0}));
}

TEST(Bitmap, IsReadFromJpeg) {
    Bitmap bitmap{16, 16};
    for (int i = 0; i < 256; ++i) paint(bitmap, i % 16, i / 16, {200, 100, 50, 255});
    const auto back = decodePicture(jpeg(bitmap));
    ASSERT_TRUE(back);
    const Channels seen = pixel(*back, 7, 7);
    // JPEG loses a little, hence the tolerance. It stores no alpha, so that must come out as 255.
    EXPECT_NEAR(seen[0], 200, 3);
    EXPECT_NEAR(seen[2], 50, 3);
    EXPECT_EQ(seen[3], 255);
}

// The cuts stop 20 bytes before the end, because the last 12 bytes of a PNG are its IEND chunk,
// which holds no pixels, so a file cut there may still be read in full.
TEST(Bitmap, CutOffFilesAreRefused) {
    const Bitmap bitmap = someBitmap(40, 20);
    for (const std::string& file : {encodePng(bitmap), jpeg(bitmap)})
        for (size_t size = 0; size + 20 < file.size(); ++size)
            ASSERT_NE(problemOf(std::string_view(file).substr(0, size)), "") << size << " of " << file.size();
}

// Three random bytes are overwritten in each of 2000 copies per file. A refusal or wrong colours
// are both fine, but the number of pixels must fit the size. The fixed seed makes a failure come
// back in the next run.
TEST(Bitmap, DamagedFilesDoNoHarm) {
    std::mt19937 random{1};
    const Bitmap bitmap = someBitmap(40, 20);
    for (const std::string& file : {encodePng(bitmap), jpeg(bitmap)})
        for (int i = 0; i < 2000; ++i) {
            std::string damaged = file;
            for (int times = 0; times < 3; ++times)
                damaged[random() % damaged.size()] = static_cast<char>(random());
            if (const auto read = decodePicture(damaged)) {
                ASSERT_EQ(read->pixels.size(), size_t{4} * read->width * read->height);
            }
        }
}

// 4096 pixels are the most a side may have, in width as in height.
TEST(Bitmap, WhatIsTooLargeOrNoPictureIsRefused) {
    EXPECT_TRUE(decodePicture(encodePng(Bitmap{4096, 1})));
    EXPECT_EQ(problemOf(encodePng(Bitmap{4097, 1})), "It measures 4097 x 1 pixels");
    EXPECT_EQ(problemOf(jpeg(Bitmap{16, 4100})), "It measures 16 x 4100 pixels");
    EXPECT_EQ(problemOf(""), "It is neither PNG nor JPEG");
    EXPECT_EQ(problemOf("GIF89a"), "It is neither PNG nor JPEG");
}

TEST(Bitmap, IsMeasuredWithoutItsPixels) {
    for (const std::string& file : {encodePng(someBitmap(40, 20)), jpeg(someBitmap(40, 20))}) {
        // Half a file is enough here, because the size stands near its beginning, while
        // decodePicture refuses a file cut like this.
        const auto measured = measurePicture(file.substr(0, file.size() / 2));
        ASSERT_TRUE(measured);
        EXPECT_EQ(std::pair(measured->width, measured->height), std::pair(40, 20));
        EXPECT_TRUE(measured->pixels.empty());
    }
    EXPECT_FALSE(measurePicture("GIF89a"));
}

// The reds are 0, 40, 80 and 120. At half the width neighbours are averaged: (0 + 40) / 2 = 20 and
// (80 + 120) / 2 = 100. At double the width pixel 1 lies a quarter of the way from the first to
// the second and gets 10, while the outermost pixels keep the edge values 0 and 120.
TEST(Bitmap, IsScaledByAveraging) {
    Bitmap bitmap{4, 1};
    for (int x = 0; x < 4; ++x) paint(bitmap, x, 0, {x * 40, 0, 0, 200});
    const auto reds = [](const Bitmap& scaled) {
        std::vector<int> all;
        for (int x = 0; x < scaled.width; ++x) all.push_back(pixel(scaled, x)[0]);
        return all;
    };
    EXPECT_EQ(scaled(bitmap, 4, 1).pixels, bitmap.pixels);
    EXPECT_THAT(reds(scaled(bitmap, 2, 1)), ElementsAre(20, 100));
    EXPECT_THAT(reds(scaled(bitmap, 1, 1)), ElementsAre(60));
    EXPECT_THAT(reds(scaled(bitmap, 8, 1)), ElementsAre(0, 10, 30, 50, 70, 90, 110, 120));
    EXPECT_EQ(pixel(scaled(bitmap, 3, 7), 1, 6)[3], 200);
    EXPECT_THROW(scaled(bitmap, 0, 1), core::Error);
}

}  // namespace
}  // namespace engine
