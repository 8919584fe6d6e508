#pragma once
#include "core/Context.h"
#include "core/Json.h"
#include "core/Text.h"
#include "frondel/LibraryFrondel.h"
#include "frondel/Movie.h"

/// A small library without pixels, from the lines that a test gives for its movies.
namespace support {

using namespace frondel;
using core::make;

/// Frames of 1/60 s; the pictures "a" (10 × 10) and "b" (20 × 20).
inline Ref<LibraryFrondel> libraryOf(std::string_view movies) {
    const auto page = make<engine::TexturePage>(64, 64);
    const auto atlas =
        make<engine::Atlas>(page, R"(<TextureAtlas><SubTexture name="a" x="0" y="0" width="10" height="10"/>
        <SubTexture name="b" x="20" y="0" width="20" height="20"/></TextureAtlas>)");
    const std::string json =
        core::join(R"({"frameRate":60,"md5":"","movies":[)", movies, R"(],"textureGroups":[
        {"scaleFactor":1,"atlases":[{"file":"x.png","textures":[
            {"symbol":"a","rect":[0,0,10,10],"origin":[5,5],"tint_color":0},
            {"symbol":"b","rect":[0,0,20,20],"origin":[0,0],"tint_color":0}]}]}]})");
    return make<LibraryFrondel>(LibraryMold::fromJSON(core::parseJson(json).value()), atlas.get(), 1);
}

/// A movie of so many frames that shows "a", with a label on each of some frames.
inline std::string plainMovie(std::string_view id, int frames,
                              std::vector<std::pair<int, std::string>> labels = {}) {
    std::string keys = core::join(R"({"index":0,"duration":)", frames, R"(,"ref":"a"})");
    std::string marks;
    for (const auto& [frame, label] : labels)
        marks += core::join(marks.empty() ? "" : ",", R"({"index":)", frame, R"(,"duration":1,"label":")",
                            label, R"("})");
    const std::string second =
        marks.empty() ? "" : core::join(R"(,{"name":"labels","keyframes":[)", marks, "]}");
    return core::join(R"({"id":")", id, R"(","layers":[{"name":"art","keyframes":[)", keys, "]}", second,
                      "]}");
}

}  // namespace support
