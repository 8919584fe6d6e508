#pragma once
#include <concepts>
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

/// Texts are UTF-8. Where a rule counts letters as the saved data and the fonts do, it counts 16-bit units.
namespace core {

/// A number as people write it: 4.99, 5 and never 5.000000 or 5e+00; "NaN", "Infinity".
std::string toText(double number);

namespace parts {

inline void append(std::string& text, std::string_view part) { text += part; }
inline void append(std::string& text, char part) { text += part; }
inline void append(std::string& text, std::same_as<bool> auto part) { text += part ? "true" : "false"; }
template <std::integral T>
requires(!std::same_as<T, bool>) void append(std::string& text, T number) { text += std::to_string(number); }
template <std::floating_point T>
void append(std::string& text, T number) {
    text += toText(number);
}

}  // namespace parts

/// One text of several parts: join("Invalid frame [frame=", frame, "]").
template <typename... Parts>
std::string join(const Parts&... all) {
    std::string text;
    (parts::append(text, all), ...);
    return text;
}

std::vector<std::string_view> split(std::string_view text, std::string_view separator);
std::string replaceAll(std::string_view text, std::string_view part, std::string_view by);
std::string_view trim(std::string_view text);
std::string lowerCase(std::string_view text);  // of the Latin letters without accents

/// The next letter, which leaves the text; broken bytes give U+FFFD one by one. Ask only texts that aren't
/// empty.
char32_t takeLetter(std::string_view& text);
void appendLetter(std::string& text, char32_t letter);

/// Length and start in 16-bit units: "a🎄" has 3. A cut never leaves half a letter.
int lengthInUnits(std::string_view text);
std::string_view firstUnits(std::string_view text, int count);

/// The number a text holds, with nothing around it but blanks; otherwise not a number.
double toNumber(std::string_view text);

/// Cut toward zero and wrapped to 32 bits; 0 for what isn't a number.
int32_t toInt32(double number);

}  // namespace core
