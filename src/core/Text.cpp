/*
 * Turns numbers into text and back, cuts and replaces within texts, and reads and writes UTF-8
 * letter by letter. `takeLetter` is the decoder on which both functions that count 16-bit units
 * rely, so they agree on what a broken byte counts for. Pieces returned as `string_view` are not
 * copies: they last as long as the text they were cut from. Nothing is remembered between calls.
 */
#include "core/Text.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <limits>

namespace core {

namespace {

constexpr char32_t UNKNOWN_LETTER = 0xFFFD;

/// How many bytes a letter has that begins so; 0 for a byte that can't begin one.
int bytesOfLetter(unsigned char first) {
    if (first < 0x80) return 1;
    if (first >= 0xC2 && first < 0xE0) return 2;
    if (first >= 0xE0 && first < 0xF0) return 3;
    if (first >= 0xF0 && first < 0xF5) return 4;
    return 0;
}

// Refuses overlong forms, surrogates and numbers above 0x10FFFF. The bytes E0 80 80 have the shape
// of a three-byte letter but give 0, below the 0x800 that this length begins with.
bool isLetter(char32_t letter, int bytes) {
    constexpr char32_t SMALLEST[] = {0, 0, 0x80, 0x800, 0x10000};
    return letter >= SMALLEST[bytes] && letter <= 0x10FFFF && (letter < 0xD800 || letter > 0xDFFF);
}

}  // namespace

std::string toText(double number) {
    if (std::isnan(number)) return "NaN";
    if (std::isinf(number)) return number < 0 ? "-Infinity" : "Infinity";
    if (number == 0) return "0";
    const double size = std::abs(number);
    // Without a precision, `to_chars` writes the fewest digits that read back as the same number.
    // The bounds keep the fixed form within the 40 signs.
    const auto form = size >= 1e-6 && size < 1e21 ? std::chars_format::fixed : std::chars_format::scientific;
    char signs[40];
    return {signs, std::to_chars(std::begin(signs), std::end(signs), number, form).ptr};
}

std::vector<std::string_view> split(std::string_view text, std::string_view separator) {
    if (separator.empty()) return {text};
    std::vector<std::string_view> pieces;
    for (size_t end; (end = text.find(separator)) != text.npos; text.remove_prefix(end + separator.size()))
        pieces.push_back(text.substr(0, end));
    // The rest is a piece even when empty: "a," gives "a" and "", and an empty text gives one
    // empty piece.
    pieces.push_back(text);
    return pieces;
}

std::string replaceAll(std::string_view text, std::string_view part, std::string_view by) {
    if (part.empty()) return std::string(text);
    std::string result;
    // The search goes on behind the replaced part, so `by` may contain `part` without an endless
    // loop.
    for (size_t end; (end = text.find(part)) != text.npos; text.remove_prefix(end + part.size()))
        result.append(text.substr(0, end)).append(by);
    return result.append(text);
}

std::string_view trim(std::string_view text) {
    constexpr std::string_view BLANKS = " \t\r\n";
    const size_t start = text.find_first_not_of(BLANKS);
    if (start == text.npos) return {};
    return text.substr(start, text.find_last_not_of(BLANKS) - start + 1);
}

std::string lowerCase(std::string_view text) {
    std::string lower(text);
    for (char& sign : lower)
        if (sign >= 'A' && sign <= 'Z') sign += 'a' - 'A';
    return lower;
}

char32_t takeLetter(std::string_view& text) {
    const auto first = static_cast<unsigned char>(text.front());
    const int bytes = bytesOfLetter(first);
    if (bytes == 1) {
        text.remove_prefix(1);
        return first;
    }
    // The mask drops the length mark of the first byte: 0x1F stays for two bytes, 0x0F for three,
    // 0x07 for four.
    char32_t letter = first & (0x7F >> bytes);
    int read = 1;
    while (read < bytes && read < static_cast<int>(text.size()) && (text[read] & 0xC0) == 0x80)
        letter = letter << 6 | (text[read++] & 0x3F);
    const bool isWhole = bytes > 0 && read == bytes && isLetter(letter, bytes);
    // A broken sequence loses just one byte, so that a good letter right behind it is still found.
    text.remove_prefix(isWhole ? bytes : 1);
    return isWhole ? letter : UNKNOWN_LETTER;
}

void appendLetter(std::string& text, char32_t letter) {
    if (letter < 0x80) {
        text += static_cast<char>(letter);
        return;
    }
    const int following = letter < 0x800 ? 1 : letter < 0x10000 ? 2 : 3;
    // The shifted 0xFF00 gives the length mark. U+20AC has two following bytes: 0xE0 | 0x2 is E2,
    // then come 82 and AC.
    text += static_cast<char>((0xFF00 >> (following + 1) & 0xFF) | letter >> (6 * following));
    for (int i = following - 1; i >= 0; --i) text += static_cast<char>(0x80 | (letter >> (6 * i) & 0x3F));
}

int lengthInUnits(std::string_view text) {
    int length = 0;
    while (!text.empty()) length += takeLetter(text) > 0xFFFF ? 2 : 1;
    return length;
}

std::string_view firstUnits(std::string_view text, int count) {
    std::string_view rest = text;
    while (!rest.empty()) {
        std::string_view after = rest;
        count -= takeLetter(after) > 0xFFFF ? 2 : 1;
        // A letter that no longer fits stays out whole: two units of "a🎄" give "a".
        if (count < 0) break;
        rest = after;
    }
    return text.substr(0, text.size() - rest.size());
}

double toNumber(std::string_view text) {
    text = trim(text);
    const bool isPositive = text.starts_with('+'), isSigned = isPositive || text.starts_with('-');
    const bool beginsWithDigit = text.find_first_of("0123456789.") == size_t{isSigned};  // no word, as "inf"
    // `from_chars` takes a minus but no plus.
    if (isPositive) text.remove_prefix(1);
    double number = 0;
    const auto [end, problem] = std::from_chars(text.data(), text.data() + text.size(), number);
    // The number must reach the end of the text: "12px" is refused, and so is "1e400", which is
    // out of range.
    const bool isNumber = beginsWithDigit && problem == std::errc{} && end == text.data() + text.size();
    return isNumber ? number : std::numeric_limits<double>::quiet_NaN();
}

int32_t toInt32(double number) {
    if (!std::isfinite(number)) return 0;
    const double wrapped = std::fmod(std::trunc(number), 4294967296.0);
    // 3000000000 becomes -1294967296. The step through `int64_t` is needed because converting a
    // negative double straight to an unsigned type is undefined.
    return static_cast<int32_t>(static_cast<uint32_t>(static_cast<int64_t>(wrapped)));
}

}  // namespace core
