/*
 * Reads the molds from JSON and answers what is asked of them later: colours, frames, labels,
 * scale factors. LibraryMold::fromJSON is the way in and descends through movies, layers and key
 * frames, each kind reading itself. What is fetched with `require` is obligatory; most other
 * fields keep the struct's default when their key is absent. The limits are checked last, when all
 * movies are there. Labels by frame aren't filled in by reading; fillLabels does that on its own.
 */
#include <charconv>

#include "core/Json.h"
#include "core/Log.h"
#include "core/Text.h"
#include "frondel/Mold.h"

namespace frondel {

namespace {

using core::require;

// Without the key both numbers keep what they had, so the defaults stand in the struct alone.
void readPair(const Value& json, std::string_view key, double& x, double& y) {
    const Value* pair = json.find(key);
    if (!pair) return;
    x = (*pair)[0].real();
    y = (*pair)[1].real();
}

void readReal(const Value& json, std::string_view key, double& into) {
    if (const Value* value = json.find(key)) into = value->real();
}

void readFlag(const Value& json, std::string_view key, bool& into) {
    if (const Value* value = json.find(key)) into = value->flag();
}

/// At a rate that can't be played no movie would reach its end, and whoever waits for one would wait for
/// ever.
void readFrameRate(const Value& json, double& into) {
    constexpr double FASTEST = 1000;
    const double rate = require(json, "frameRate").real();
    // Written so that a rate that is not a number fails too. A bad rate isn't thrown: 0 is logged,
    // and the library plays at its default of 60.
    if (rate > 0 && rate <= FASTEST)
        into = rate;
    else
        core::log(core::Level::ERROR, "A library can't play ", rate, " frames a second; it plays ", into);
}

template <typename Mold>
std::vector<Mold> readAll(const Value& list) {
    std::vector<Mold> molds;
    molds.reserve(list.list().size());
    for (const Value& json : list.list()) molds.push_back(Mold::fromJSON(json));
    return molds;
}

}  // namespace

KeyframeMold KeyframeMold::fromJSON(const Value& json) {
    KeyframeMold keyframe;
    keyframe.index = require(json, "index").integer();
    keyframe.duration = require(json, "duration").integer();
    keyframe.ref = json["ref"].text();
    // A null label is the same as none.
    if (const Value* label = json.find("label"); label && !label->isNone()) keyframe.label = label->text();
    readPair(json, "loc", keyframe.x, keyframe.y);
    readPair(json, "scale", keyframe.scaleX, keyframe.scaleY);
    readPair(json, "skew", keyframe.skewX, keyframe.skewY);
    readPair(json, "pivot", keyframe.pivotX, keyframe.pivotY);
    readReal(json, "alpha", keyframe.alpha);
    readFlag(json, "visible", keyframe.visible);
    readFlag(json, "tweened", keyframe.tweened);
    readReal(json, "ease", keyframe.ease);
    keyframe.tintColor = json["tintColor"].text();
    readReal(json, "redMultipler", keyframe.redMultipler);
    readReal(json, "greenMultipler", keyframe.greenMultipler);
    readReal(json, "blueMultipler", keyframe.blueMultipler);
    readReal(json, "redOffset", keyframe.redOffset);
    readReal(json, "greenOffset", keyframe.greenOffset);
    readReal(json, "blueOffset", keyframe.blueOffset);
    return keyframe;
}

uint32_t KeyframeMold::multipliedColor() const {
    const auto channel = [](double part) {
        // Clamped before the conversion: a negative number has no defined unsigned value, and one
        // above 255 would run into the next channel. Multipliers of 0.5, 1 and 0 give 0x7FFF00, as
        // 127.5 is cut to 127.
        return static_cast<uint32_t>(std::clamp(255 * part, 0.0, 255.0));
    };
    return channel(redMultipler) << 16 | channel(greenMultipler) << 8 | channel(blueMultipler);
}

std::optional<uint32_t> KeyframeMold::tint() const {
    // Only this spelling of white counts as no tint.
    if (tintColor.empty() || tintColor == "0xFFFFFF") return {};
    uint32_t color = 0;
    // "#FF8000" is read from its second sign on and gives 0xFF8000. With eight digits, as in
    // "#80FF8000", the mask drops the first two.
    std::from_chars(tintColor.data() + 1, tintColor.data() + tintColor.size(), color, 16);
    return color & 0xFFFFFF;
}

LayerMold LayerMold::fromJSON(const Value& json) {
    LayerMold layer;
    layer.name = require(json, "name").text();
    layer.keyframes = readAll<KeyframeMold>(require(json, "keyframes"));
    // The key's presence is what counts, not its value.
    layer.flipbook = json.find("flipbook") != nullptr;
    return layer;
}

// Needs the key frames in ascending order. With indexes 0, 10 and 20, frame 15 gives the second. A
// frame before the first index still gives the first, so null means that the layer is empty.
const KeyframeMold* LayerMold::keyframeForFrame(int frame) const {
    if (keyframes.empty()) return nullptr;
    size_t next = 1;
    while (next < keyframes.size() && keyframes[next].index <= frame) ++next;
    return &keyframes[next - 1];
}

MovieMold MovieMold::fromJSON(const Value& json) {
    MovieMold movie;
    movie.id = require(json, "id").text();
    readFlag(json, "isStaticMovie", movie.isStaticMovie);
    readFlag(json, "isSampleMovie", movie.isSampleMovie);
    readFlag(json, "isLevelMapHelper", movie.isLevelMapHelper);
    readFlag(json, "isLevelMapIcon", movie.isLevelMapIcon);
    movie.layers = readAll<LayerMold>(require(json, "layers"));
    return movie;
}

int MovieMold::frames() const {
    int frames = 0;
    for (const LayerMold& layer : layers) frames = std::max(frames, layer.frames());
    return frames;
}

// Starts afresh each time, so calling it again doubles nothing. In a movie of one frame that frame
// gets both fixed labels.
void MovieMold::fillLabels() {
    labels.assign(frames(), {});
    if (labels.empty()) return;
    labels.front().push_back(FIRST_FRAME);
    labels.back().push_back(LAST_FRAME);
    for (const LayerMold& layer : layers)
        for (const KeyframeMold& keyframe : layer.keyframes)
            if (keyframe.label && keyframe.index >= 0 && keyframe.index < static_cast<int>(labels.size()))
                labels[keyframe.index].push_back(*keyframe.label);
}

// Going through JSON gives new layers that share nothing with this movie. The labels by frame
// aren't read back, so the copy has none until fillLabels is called.
MovieMold MovieMold::scale(double factor) const {
    MovieMold copy = fromJSON(toJSON());
    for (LayerMold& layer : copy.layers)
        for (KeyframeMold& keyframe : layer.keyframes)
            for (double* length : {&keyframe.x, &keyframe.y, &keyframe.pivotX, &keyframe.pivotY})
                *length *= factor;
    return copy;
}

AtlasTextureMold AtlasTextureMold::fromJSON(const Value& json) {
    AtlasTextureMold texture;
    texture.symbol = require(json, "symbol").text();
    const Value& rect = require(json, "rect");
    texture.bounds = {rect[0].real(), rect[1].real(), rect[2].real(), rect[3].real()};
    const Value& origin = require(json, "origin");
    texture.origin = {origin[0].real(), origin[1].real()};
    texture.tint_color = static_cast<uint32_t>(require(json, "tint_color").integer());
    return texture;
}

AtlasMold AtlasMold::fromJSON(const Value& json) {
    std::string file = require(json, "file").text();
    return {std::move(file), readAll<AtlasTextureMold>(require(json, "textures"))};
}

std::string AtlasMold::scaleFactorSuffix(int scaleFactor) {
    return scaleFactor == 1 ? "" : core::join("@", scaleFactor, "x");
}

int AtlasMold::extractScaleFactor(std::string_view filename) {
    const std::string_view name = Files::stripPathAndDotSuffix(filename);
    const size_t mark = name.rfind('@');
    if (mark == name.npos || !name.ends_with('x')) return 1;
    const std::string_view digits = name.substr(mark + 1, name.size() - mark - 2);
    int factor = 1;
    const auto [end, problem] = std::from_chars(digits.data(), digits.data() + digits.size(), factor);
    // The whole piece must be a number: "@2.5x" and "@-2x" give 1. For "@x" the piece is empty and
    // from_chars reports a problem, so `digits[0]` isn't touched.
    return problem == std::errc{} && end == digits.data() + digits.size() && digits[0] != '-' ? factor : 1;
}

TextureGroupMold TextureGroupMold::fromJSON(const Value& json) {
    const int factor = require(json, "scaleFactor").integer();
    return {factor, readAll<AtlasMold>(require(json, "atlases"))};
}

LibraryMold LibraryMold::fromJSON(const Value& json) {
    LibraryMold library;
    readFrameRate(json, library.frameRate);
    library.md5 = require(json, "md5").text();
    if (const std::string format = json["textureFormat"].text(); !format.empty())
        library.textureFormat = format;
    library.isNamespaced = json["isNamespaced"] == Value(true);
    for (const Value& movie : require(json, "movies").list())
        library.movies.push_back(std::make_shared<MovieMold>(MovieMold::fromJSON(movie)));
    library.textureGroups = readAll<TextureGroupMold>(require(json, "textureGroups"));
    // Must come before anybody walks the movies by their refs, since one that shows itself would
    // never end.
    library.requireBearable();
    return library;
}

const TextureGroupMold* LibraryMold::bestTextureGroupForScaleFactor(int scaleFactor) {
    if (textureGroups.empty()) return nullptr;
    std::ranges::sort(textureGroups, {}, &TextureGroupMold::scaleFactor);
    // With groups 1, 2 and 4, a factor of 3 finds 4 here and returns the one before it, 2; a
    // factor of 2 also gives 2. A factor of 0 finds the very first, which has none before it and
    // is returned itself. The pointer leads into `textureGroups` and lasts no longer than that
    // list.
    const auto above =
        std::ranges::upper_bound(textureGroups, scaleFactor, {}, &TextureGroupMold::scaleFactor);
    return above == textureGroups.begin() ? &*above : &*(above - 1);
}

std::string Files::getDotSuffix(std::string_view filename) {
    const size_t dot = filename.rfind('.');
    if (dot == filename.npos) return "";
    std::string_view suffix = filename.substr(dot + 1);
    const size_t query = suffix.find('?');
    if (query != suffix.npos && query > 0) suffix = suffix.substr(0, query);
    return core::lowerCase(suffix);
}

// Without a dot rfind gives npos, and the whole name is kept.
std::string_view Files::stripDotSuffix(std::string_view filename) {
    return filename.substr(0, filename.rfind('.'));
}

std::string_view Files::stripPath(std::string_view filename, std::string_view separator) {
    const size_t end = filename.rfind(separator);
    return end == filename.npos ? filename : filename.substr(end + separator.size());
}

// The path goes first, or a dot in a folder's name would be taken for the suffix: "v1.2/atlas"
// must give "atlas", not "v1".
std::string_view Files::stripPathAndDotSuffix(std::string_view filename, std::string_view separator) {
    return stripDotSuffix(stripPath(filename, separator));
}

}  // namespace frondel
