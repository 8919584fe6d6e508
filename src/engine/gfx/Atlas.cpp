/*
 * Cuts a texture page into named textures, as the "SubTexture" elements of an XML description
 * tell. A description given as text is parsed first and then takes the same way as a parsed one.
 * What doesn't fit is logged and left out, so an atlas may end up with few regions or none.
 */
#include "core/Log.h"
#include "core/Xml.h"
#include "engine/gfx/Texture.h"

namespace engine {

namespace {

XmlElement parseDescription(std::string_view text) {
    std::string problem;
    auto root = parseXml(text, &problem);
    if (!root) log(Level::WARNING, "An atlas without regions: ", problem);
    // Text that can't be parsed gives an element without children, and so an empty atlas instead
    // of an error.
    return std::move(root).value_or(XmlElement());
}

}  // namespace

Atlas::Atlas(TexturePage* page, std::string_view description) : Atlas(page, parseDescription(description)) {}

Atlas::Atlas(TexturePage* page, const XmlElement& description) : _page(page) {
    const Rectangle whole{0, 0, static_cast<double>(page->width()), static_cast<double>(page->height())};
    for (const XmlElement* element : description.childrenNamed("SubTexture")) {
        const Rectangle region{element->number("x"), element->number("y"), element->number("width"),
                               element->number("height")};
        const std::string& name = element->attribute("name");
        // Clipping to the page must change nothing: on a page 256 wide, a region at x 200 may be
        // 56 wide, but not 57.
        if (region.width <= 0 || region.height <= 0 || region.clippedTo(whole) != region) {
            log(Level::WARNING, "The region \"", name, "\" lies outside its atlas");
            continue;
        }
        // Of two regions with one name the later replaces the earlier.
        _textures[name] = make<Texture>(page, region);
        _textures[name]->setName(name);
    }
}

Texture* Atlas::texture(std::string_view name) const {
    const auto found = _textures.find(name);
    return found == _textures.end() ? nullptr : found->second.get();
}

}  // namespace engine
