#pragma once
#include <string_view>

/// Names of classes and fields, read from the compiler at no cost at run time.
namespace core {

namespace names {

constexpr bool isWordSign(char sign) {
    return (sign >= 'a' && sign <= 'z') || (sign >= 'A' && sign <= 'Z') || (sign >= '0' && sign <= '9') ||
           sign == '_';
}

/// The last word of a qualified name: "count" of "&{anonymous}::Gift::count", "Gift" of "shop::Gift".
constexpr std::string_view lastWord(std::string_view name) {
    while (!name.empty() && !isWordSign(name.back())) name.remove_suffix(1);
    size_t start = name.size();
    while (start > 0 && isWordSign(name[start - 1])) --start;
    return name.substr(start);
}

/// What the compiler wrote for the template's one argument: "… [with T = shop::Gift; …]" or "… [T =
/// shop::Gift]".
constexpr std::string_view argument(std::string_view function) {
    function.remove_prefix(function.find(" = ") + 3);
    return function.substr(0, function.find_first_of(";]"));
}

template <typename T>
constexpr std::string_view ofType() {
    return argument(__PRETTY_FUNCTION__);
}

template <auto MEMBER>
constexpr std::string_view ofMember() {
    return argument(__PRETTY_FUNCTION__);
}

}  // namespace names

/// "Gate" for the class project::screen::Gate; of a template the name without its arguments.
template <typename T>
constexpr std::string_view typeName() {
    constexpr std::string_view whole = names::ofType<T>();
    return names::lastWord(whole.substr(0, whole.find('<')));
}

/// "count" for &Gift::count and for &Gift::_count.
template <auto MEMBER>
constexpr std::string_view memberName() {
    std::string_view name = names::lastWord(names::ofMember<MEMBER>());
    if (name.starts_with('_')) name.remove_prefix(1);
    return name;
}

}  // namespace core
