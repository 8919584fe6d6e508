#include "engine/text/FontFinder.h"

#include <fontconfig/fontconfig.h>
#include <memory>

#include "core/Log.h"
#include "engine/Engine.h"

namespace engine {

namespace {

using Pattern = std::unique_ptr<FcPattern, decltype(&FcPatternDestroy)>;

/// Free fonts of much the same measures.
const char* standIn(std::string_view name) {
    if (name == "Verdana") return "DejaVu Sans";
    if (name != "Arial") log(Level::WARNING, "No font \"", name, "\": Arial is shown");
    return "Liberation Sans";
}

}  // namespace

FontFinder::~FontFinder() { FcFini(); }

FontFile FontFinder::find(std::string_view name, bool isBold) const {
    const Pattern wanted{FcPatternCreate(), FcPatternDestroy};
    FcPatternAddString(wanted.get(), FC_FAMILY, reinterpret_cast<const FcChar8*>(standIn(name)));
    FcPatternAddInteger(wanted.get(), FC_WEIGHT, isBold ? FC_WEIGHT_BOLD : FC_WEIGHT_REGULAR);
    FcPatternAddBool(wanted.get(), FC_SCALABLE, FcTrue);
    FcConfigSubstitute(nullptr, wanted.get(), FcMatchPattern);
    FcDefaultSubstitute(wanted.get());
    FcResult result;
    const Pattern found{FcFontMatch(nullptr, wanted.get(), &result), FcPatternDestroy};
    FcChar8* path = nullptr;
    if (!found || FcPatternGetString(found.get(), FC_FILE, 0, &path) != FcResultMatch) return {};
    FontFile file{reinterpret_cast<const char*>(path)};
    FcPatternGetInteger(found.get(), FC_INDEX, 0, &file.index);
    return file;
}

}  // namespace engine
