/*
 * Turns molds into their two written forms, a JSON value and an XML element. The molds nest, so
 * each container writes its inner ones by calling their own toJSON or toXML through writeAll or
 * element. For a key frame both forms draw on one Writer, which keeps them in step about which
 * fields are left out as usual. Names differ between the forms in places, so a reader of one can't
 * be reused blindly for the other.
 */
#include <cmath>

#include "core/Text.h"
#include "frondel/Mold.h"

namespace frondel {

namespace {

using core::join;
using core::Members;

// Rounds to four decimals by shifting, adding a half and flooring, which also holds below zero:
// 0.123456 becomes floor(1235.06) / 10000 = 0.1235, and -1.23456 becomes floor(-12345.1) / 10000 =
// -1.2346.
double rounded(double number) { return std::floor(number * 10000 + 0.5) / 10000; }

/// Collects what differs from the usual, for both written forms.
class Writer {
public:
    // One unusual number is enough to write both, so the list has two entries whenever it is
    // there. The test sees the unrounded numbers: a loc of 0.00001 and 0 is still written, though
    // as 0 and 0.
    void pair(std::string_view name, double x, double y, double usual) {
        if (x != usual || y != usual) _fields.append(std::string(name)) = Value::List{rounded(x), rounded(y)};
    }
    void real(std::string_view name, double number, double usual) {
        if (number != usual) _fields.append(std::string(name)) = rounded(number);
    }
    void flag(std::string_view name, bool flag, bool usual) {
        if (flag != usual) _fields.append(std::string(name)) = flag;
    }
    // Has no usual value to compare with, so the caller decides whether the field is written.
    void text(std::string_view name, const std::string& text) { _fields.append(std::string(name)) = text; }

    const Members& fields() const { return _fields; }

private:
    Members _fields;
};

// Gathers the fields that both forms share. Index and duration are left to the callers, since the
// forms treat them differently. Each number passed last is the usual value, and a reader has to
// assume the same one when the field is missing.
Writer write(const KeyframeMold& keyframe) {
    Writer writer;
    if (!keyframe.isEmpty()) {
        writer.text("ref", keyframe.ref);
        writer.pair("loc", keyframe.x, keyframe.y, 0);
        writer.pair("scale", keyframe.scaleX, keyframe.scaleY, 1);
        writer.pair("skew", keyframe.skewX, keyframe.skewY, 0);
        writer.pair("pivot", keyframe.pivotX, keyframe.pivotY, 0);
        writer.real("alpha", keyframe.alpha, 1);
        writer.flag("visible", keyframe.visible, true);
        writer.flag("tweened", keyframe.tweened, true);
        writer.real("ease", keyframe.ease, 0);
        // Written for each key frame that isn't empty, even when no tint was given; white then
        // stands in for the empty text.
        writer.text("tintColor", keyframe.tintColor.empty() ? "0xFFFFFF" : keyframe.tintColor);
        writer.real("redMultipler", keyframe.redMultipler, 1);
        writer.real("greenMultipler", keyframe.greenMultipler, 1);
        writer.real("blueMultipler", keyframe.blueMultipler, 1);
        writer.real("redOffset", keyframe.redOffset, 0);
        writer.real("greenOffset", keyframe.greenOffset, 0);
        writer.real("blueOffset", keyframe.blueOffset, 0);
    }
    // Outside the test for emptiness, because a key frame that shows nothing can still carry a
    // label.
    if (keyframe.label) writer.text("label", *keyframe.label);
    return writer;
}

// Keeps the order of the molds; an empty vector gives an empty list, not a missing field.
template <typename Mold>
Value writeAll(const std::vector<Mold>& molds) {
    Value::List list;
    for (const Mold& mold : molds) list.push_back(mold.toJSON());
    return list;
}

// Builds the tag with its children only. The attributes start out empty, and the callers append
// theirs afterwards.
template <typename Mold>
XmlElement element(std::string name, const std::vector<Mold>& inner) {
    XmlElement element{std::move(name), {}, {}, ""};
    for (const Mold& mold : inner) element.children.push_back(mold.toXML());
    return element;
}

// The comma goes before each number but the first, which is known by the text still being empty:
// 10, 20 and 5 give 10,20,5.
std::string withCommas(const Value::List& numbers) {
    std::string text;
    for (const Value& number : numbers) text += (text.empty() ? "" : ",") + number.text();
    return text;
}

}  // namespace

Value KeyframeMold::toJSON() const {
    Members json;
    json.append("index") = index;
    json.append("duration") = duration;
    // Needs a name of its own: fields() returns a reference into the writer, which has to outlive
    // the loop.
    const Writer writer = write(*this);
    for (const auto& [name, value] : writer.fields()) json.append(name) = value;
    return json;
}

// Unlike the JSON form this leaves the index out, so the order of the elements within the layer
// matters.
XmlElement KeyframeMold::toXML() const {
    XmlElement element{"kf", {{"duration", std::to_string(duration)}}, {}, ""};
    const Writer writer = write(*this);
    // An attribute holds only text, so a pair such as loc is flattened to 10,20 while single
    // values use their own text.
    for (const auto& [name, value] : writer.fields())
        element.attributes.emplace_back(name, value.isList() ? withCommas(value.list()) : value.text());
    return element;
}

Value LayerMold::toJSON() const {
    Value json = Value::record({{"name", name}, {"keyframes", writeAll(keyframes)}});
    // Written only when set; a missing key means false, as in the XML form.
    if (flipbook) json["flipbook"] = true;
    return json;
}

XmlElement LayerMold::toXML() const {
    XmlElement layer = element("layer", keyframes);
    layer.attributes.emplace_back("name", name);
    if (flipbook) layer.attributes.emplace_back("flipbook", "true");
    return layer;
}

// All four flags are written here, even when false, whereas the XML form names only those that are
// set.
Value MovieMold::toJSON() const {
    return Value::record({{"id", id},
                          {"isStaticMovie", isStaticMovie},
                          {"isSampleMovie", isSampleMovie},
                          {"isLevelMapHelper", isLevelMapHelper},
                          {"isLevelMapIcon", isLevelMapIcon},
                          {"layers", writeAll(layers)}});
}

XmlElement MovieMold::toXML() const {
    XmlElement movie = element("movie", layers);
    // The same value as id in the JSON form, under another key.
    movie.attributes.emplace_back("name", id);
    const std::pair<const char*, bool> flags[] = {{"isStaticMovie", isStaticMovie},
                                                  {"isSampleMovie", isSampleMovie},
                                                  {"isLevelMapHelper", isLevelMapHelper},
                                                  {"isLevelMapIcon", isLevelMapIcon}};
    for (const auto& [name, isSet] : flags)
        if (isSet) movie.attributes.emplace_back(name, "true");
    return movie;
}

// The order within rect is x, y, width, height, the same in both forms. These numbers aren't
// rounded, unlike those of a key frame.
Value AtlasTextureMold::toJSON() const {
    return Value::record({{"symbol", symbol},
                          {"rect", Value::List{bounds.x, bounds.y, bounds.width, bounds.height}},
                          {"origin", Value::List{origin.x, origin.y}},
                          {"tint_color", tint_color}});
}

XmlElement AtlasTextureMold::toXML() const {
    return {"texture",
            {{"name", symbol},
             {"rect", withCommas({bounds.x, bounds.y, bounds.width, bounds.height})},
             {"origin", withCommas({origin.x, origin.y})},
             {"tint_color", std::to_string(tint_color)}},
            {},
            ""};
}

Value AtlasMold::toJSON() const { return Value::record({{"file", file}, {"textures", writeAll(textures)}}); }

XmlElement AtlasMold::toXML() const {
    XmlElement atlas = element("atlas", textures);
    atlas.attributes.emplace_back("file", file);
    return atlas;
}

Value TextureGroupMold::toJSON() const {
    return Value::record({{"scaleFactor", scaleFactor}, {"atlases", writeAll(atlases)}});
}

XmlElement TextureGroupMold::toXML() const {
    XmlElement group = element("textureGroup", atlases);
    group.attributes.emplace_back("scaleFactor", std::to_string(scaleFactor));
    return group;
}

Value LibraryMold::toJSON() const {
    // The movies are held by pointer, so writeAll, which calls toJSON on the elements themselves,
    // doesn't fit. None of them may be null.
    Value::List written;
    for (const auto& movie : movies) written.push_back(movie->toJSON());
    return Value::record({{"frameRate", frameRate},
                          {"md5", md5},
                          {"movies", std::move(written)},
                          {"textureGroups", writeAll(textureGroups)},
                          {"isNamespaced", isNamespaced}});
}

}  // namespace frondel
