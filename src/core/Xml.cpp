#include "core/Xml.h"

#include <algorithm>
#include <pugixml.hpp>
#include <sstream>

#include "core/Text.h"

namespace core {

namespace {

constexpr int DEEPEST_ELEMENT = 64;  // far beyond our files; what is deeper wants to exhaust the stack

bool read(const pugi::xml_node& node, XmlElement& element, int depth) {
    if (depth > DEEPEST_ELEMENT) return false;
    element.name = node.name();
    for (const auto& attribute : node.attributes())
        element.attributes.emplace_back(attribute.name(), attribute.value());
    for (const auto& inner : node.children()) {
        if (inner.type() != pugi::node_element)
            element.text += inner.value();
        else if (!read(inner, element.children.emplace_back(), depth + 1))
            return false;
    }
    return true;
}

void write(const XmlElement& element, pugi::xml_node node) {
    node.set_name(element.name.c_str());
    for (const auto& [name, value] : element.attributes) node.append_attribute(name.c_str()) = value.c_str();
    if (!element.text.empty()) node.append_child(pugi::node_pcdata).set_value(element.text.c_str());
    for (const XmlElement& child : element.children) write(child, node.append_child());
}

}  // namespace

const std::string& XmlElement::attribute(std::string_view wanted) const {
    static const std::string NONE;
    for (const auto& [name, value] : attributes)
        if (name == wanted) return value;
    return NONE;
}

bool XmlElement::hasAttribute(std::string_view wanted) const {
    return std::ranges::any_of(attributes, [&](const auto& attribute) { return attribute.first == wanted; });
}

double XmlElement::number(std::string_view wanted) const {
    const double number = toNumber(attribute(wanted));
    return number == number ? number : 0;
}

const XmlElement* XmlElement::child(std::string_view wanted) const {
    const auto found = std::ranges::find(children, wanted, &XmlElement::name);
    return found == children.end() ? nullptr : &*found;
}

std::vector<const XmlElement*> XmlElement::childrenNamed(std::string_view wanted) const {
    std::vector<const XmlElement*> found;
    for (const XmlElement& element : children)
        if (element.name == wanted) found.push_back(&element);
    return found;
}

std::optional<XmlElement> parseXml(std::string_view text, std::string* problem) {
    pugi::xml_document document;
    const auto result = document.load_buffer(text.data(), text.size());
    XmlElement root;
    const bool isRead = result && read(document.document_element(), root, 1);
    if (!isRead && problem)
        *problem =
            result ? "elements nested too deep" : join(result.description(), " at byte ", result.offset);
    if (!isRead) return {};
    return root;
}

std::string toXml(const XmlElement& element) {
    pugi::xml_document document;
    write(element, document.append_child());
    std::ostringstream text;
    document.save(text, "  ");
    return text.str();
}

}  // namespace core
