#pragma once
#include <array>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "core/Value.h"
#include "core/Xml.h"
#include "engine/scene/Geometry.h"

/// What an animation library says: movies of layers of key frames, and the pictures that they show. Read
/// once, shared by all movies of a symbol, never changed.
namespace frondel {

using core::Value;
using core::XmlElement;

/// The labels that every movie has.
inline constexpr const char* FIRST_FRAME = "frondel.movie.FIRST_FRAME";
inline constexpr const char* LAST_FRAME = "frondel.movie.LAST_FRAME";

struct KeyframeMold {
    int index = 0;  // its first frame
    int duration = 0;
    std::string ref;  // the picture or movie it shows; "" for none
    std::optional<std::string> label;
    double x = 0, y = 0, scaleX = 1, scaleY = 1, skewX = 0, skewY = 0, pivotX = 0, pivotY = 0;
    double alpha = 1;
    bool visible = true;
    bool tweened = true;
    double ease = 0;        // 0 is linear; below it begins fast, above slowly
    std::string tintColor;  // "" for none
    double redMultipler = 1, greenMultipler = 1, blueMultipler = 1;
    double redOffset = 0, greenOffset = 0, blueOffset = 0;

    static KeyframeMold fromJSON(const Value& json);
    Value toJSON() const;
    XmlElement toXML() const;

    bool isEmpty() const { return ref.empty(); }
    double rotation() const { return skewX; }
    void rotate(double delta) { skewX += delta, skewY += delta; }

    bool isColored() const { return redMultipler != 1 || greenMultipler != 1 || blueMultipler != 1; }
    /// Of the multipliers, as 0xRRGGBB.
    uint32_t multipliedColor() const;
    /// Of the tint text, whose first sign says nothing.
    std::optional<uint32_t> tint() const;
};

struct LayerMold {
    std::string name;
    bool flipbook = false;
    std::vector<KeyframeMold> keyframes;

    static LayerMold fromJSON(const Value& json);
    Value toJSON() const;
    XmlElement toXML() const;

    int frames() const { return keyframes.empty() ? 0 : keyframes.back().index + keyframes.back().duration; }
    const KeyframeMold* keyframeForFrame(int frame) const;
};

struct MovieMold {
    std::string id;
    bool isStaticMovie = false, isSampleMovie = false, isLevelMapHelper = false, isLevelMapIcon = false;
    std::vector<LayerMold> layers;
    std::vector<std::vector<std::string>> labels;  // of each frame; filled when the library is built

    static MovieMold fromJSON(const Value& json);
    Value toJSON() const;
    XmlElement toXML() const;

    int frames() const;
    bool flipbook() const { return !layers.empty() && layers.front().flipbook; }
    void fillLabels();
    /// A copy as it would be written and read, `factor` times as large.
    MovieMold scale(double factor) const;
};

struct AtlasTextureMold {
    std::string symbol;
    engine::Rectangle bounds;
    engine::Point origin;
    uint32_t tint_color = 0;

    static AtlasTextureMold fromJSON(const Value& json);
    Value toJSON() const;
    XmlElement toXML() const;
};

struct AtlasMold {
    std::string file;
    std::vector<AtlasTextureMold> textures;

    static AtlasMold fromJSON(const Value& json);
    Value toJSON() const;
    XmlElement toXML() const;

    int scaleFactor() const { return extractScaleFactor(file); }
    static std::string scaleFactorSuffix(int scaleFactor);  // "@2x"; "" for 1
    static int extractScaleFactor(std::string_view filename);
};

struct TextureGroupMold {
    int scaleFactor = 1;
    std::vector<AtlasMold> atlases;

    static TextureGroupMold fromJSON(const Value& json);
    Value toJSON() const;
    XmlElement toXML() const;
};

struct LibraryMold {
    double frameRate = 60;
    std::string md5;
    std::string textureFormat = "png";
    bool isNamespaced = false;
    std::vector<std::shared_ptr<MovieMold>> movies;  // shared with the movies made of them
    std::vector<TextureGroupMold> textureGroups;

    static LibraryMold fromJSON(const Value& json);
    Value toJSON() const;

    /// Libraries are downloaded, and a few bytes can describe more than any device holds. Throws with the
    /// name of a movie that is too long, has too many pieces or shows itself. `fromJSON` sees to it.
    void requireBearable() const;

    /// The highest group that isn't above the factor, or else the lowest. Sorts the groups.
    const TextureGroupMold* bestTextureGroupForScaleFactor(int scaleFactor);
};

/// Pieces of file names.
struct Files {
    static std::string getDotSuffix(std::string_view filename);  // "png" of "a/b.PNG?v=2"
    static std::string_view stripDotSuffix(std::string_view filename);
    static std::string_view stripPath(std::string_view filename, std::string_view separator = "/");
    static std::string_view stripPathAndDotSuffix(std::string_view filename,
                                                  std::string_view separator = "/");
};

}  // namespace frondel
