#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace core {

/// An element of an XML document with all that is inside it.
struct XmlElement {
    std::string name;
    std::vector<std::pair<std::string, std::string>> attributes;
    std::vector<XmlElement> children;
    std::string text;  // of the element itself, without that of its children

    const std::string& attribute(std::string_view name) const;  // "" when absent
    bool hasAttribute(std::string_view name) const;
    double number(std::string_view name) const;  // of an attribute; 0 when absent or no number
    const XmlElement* child(std::string_view name) const;
    std::vector<const XmlElement*> childrenNamed(std::string_view name) const;
};

/// Nothing when the text isn't XML or nests deeper than 64 elements; `problem` then says what and where.
std::optional<XmlElement> parseXml(std::string_view text, std::string* problem = nullptr);
std::string toXml(const XmlElement& element);

}  // namespace core
