#include "core/Log.h"
#include "core/Xml.h"
#include "engine/gfx/Texture.h"

namespace engine {

Atlas::Atlas(TexturePage* page, std::string_view description) : _page(page) {
    std::string problem;
    const XmlElement root = parseXml(description, &problem).value_or(XmlElement());
    if (!problem.empty()) log(Level::WARNING, "An atlas without regions: ", problem);
    const Rectangle whole{0, 0, static_cast<double>(page->width()), static_cast<double>(page->height())};
    for (const XmlElement* element : root.childrenNamed("SubTexture")) {
        const Rectangle region{element->number("x"), element->number("y"), element->number("width"),
                               element->number("height")};
        const std::string& name = element->attribute("name");
        if (region.width <= 0 || region.height <= 0 || region.clippedTo(whole) != region) {
            log(Level::WARNING, "The region \"", name, "\" lies outside its atlas");
            continue;
        }
        _textures[name] = make<Texture>(page, region);
        _textures[name]->setName(name);
    }
}

Texture* Atlas::texture(std::string_view name) const {
    const auto found = _textures.find(name);
    return found == _textures.end() ? nullptr : found->second.get();
}

}  // namespace engine
