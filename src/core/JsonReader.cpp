#include <charconv>
#include <cmath>
#include <limits>

#include "core/Json.h"
#include "core/Text.h"

namespace core {

namespace {

constexpr int DEEPEST = 64;  // far beyond our data; what is deeper wants to exhaust the stack

class JsonReader {
public:
    JsonReader(std::string_view text, JsonForm form) : _text(text), _isExact(form == JsonForm::EXACT) {}

    std::optional<Value> read() {
        if (_text.starts_with("\xEF\xBB\xBF")) _at = 3;  // some editors mark their files so
        Value value;
        if (!readValue(value)) return {};
        skipBlanks();
        if (_at != _text.size()) return fail("more after the end"), std::nullopt;
        return value;
    }

    std::string problem() const { return join(_problem, " at byte ", _at); }

private:
    bool fail(std::string_view problem) {
        if (_problem.empty()) _problem = problem;
        return false;
    }

    char next() const { return _at < _text.size() ? _text[_at] : '\0'; }

    void skipBlanks() {
        while (next() == ' ' || next() == '\n' || next() == '\r' || next() == '\t' || skipRemark()) ++_at;
    }

    /// Up to the end of its line.
    bool skipRemark() {
        if (next() != '/' || !_isExact || !_text.substr(_at).starts_with("//")) return false;
        _at = std::min(_text.find('\n', _at), _text.size() - 1);
        return true;
    }

    /// Whether this sign comes next, blanks apart; it is taken then.
    bool take(char sign) {
        skipBlanks();
        if (next() != sign) return false;
        ++_at;
        return true;
    }

    bool readValue(Value& value) {
        skipBlanks();
        switch (next()) {
            case '{':
                return readRecord(value);
            case '[':
                return readList(value);
            case '"': {
                std::string text;
                if (!readText(text)) return false;
                value = std::move(text);
                return true;
            }
            case 't':
                return readWord("true", value, true);
            case 'f':
                return readWord("false", value, false);
            case 'n':
                return readWord("null", value, nullptr);
            default:
                return readNumber(value);
        }
    }

    bool readWord(std::string_view word, Value& value, Value meaning) {
        if (!_text.substr(_at).starts_with(word)) return fail("an unknown word");
        _at += word.size();
        value = std::move(meaning);
        return true;
    }

    bool readNumber(Value& value) {
        const size_t digits = _at + (next() == '-');
        const bool isNumber = digits < _text.size() && _text[digits] >= '0' && _text[digits] <= '9';
        const bool hasLeadingZero = digits + 1 < _text.size() && _text[digits] == '0' &&
                                    _text[digits + 1] >= '0' && _text[digits + 1] <= '9';
        if (!isNumber || hasLeadingZero) return fail("no value");
        double number = 0;
        const char* start = _text.data() + _at;
        const auto [end, error] = std::from_chars(start, _text.data() + _text.size(), number);
        if (error != std::errc{}) return fail("a number that is too big");
        if (end[-1] == '.') return fail("a number without its fraction");
        _at += end - start;
        value = number == toInt32(number) ? Value(toInt32(number)) : Value(number);
        return true;
    }

    bool readText(std::string& text) {
        for (++_at; next() != '"'; ++_at) {
            const size_t plain = _at;
            while (_at < _text.size() && next() != '"' && next() != '\\' &&
                   static_cast<unsigned char>(next()) >= 0x20)
                ++_at;
            text += _text.substr(plain, _at - plain);
            if (next() == '"') break;
            if (next() != '\\') return fail("a text without an end");
            ++_at;
            if (!readEscape(text)) return false;
        }
        ++_at;
        return true;
    }

    bool readEscape(std::string& text) {
        constexpr std::string_view WRITTEN = "\"\\/bfnrt", MEANT = "\"\\/\b\f\n\r\t";
        if (next() == 'u') return readUnit(text);
        const size_t place = WRITTEN.find(next());
        if (next() == '\0' || place == WRITTEN.npos) return fail("an unknown escape");
        text += MEANT[place];
        return true;
    }

    /// \u20ac, or two of them for a letter beyond 16 bits. Half a pair becomes U+FFFD.
    bool readUnit(std::string& text) {
        int unit = 0, second = 0;
        if (!readHex(unit)) return false;
        char32_t letter = unit;
        if (unit >= 0xD800 && unit < 0xDC00 && _text.substr(_at + 1).starts_with("\\u")) {
            const size_t first = _at;
            _at += 2;
            if (!readHex(second)) return false;
            if (second >= 0xDC00 && second < 0xE000)
                letter = 0x10000 + ((unit - 0xD800) << 10) + (second - 0xDC00);
            else
                _at = first;
        }
        appendLetter(text, letter >= 0xD800 && letter < 0xE000 ? 0xFFFD : letter);
        return true;
    }

    /// Four digits after the sign that is read now; ends on the last of them.
    bool readHex(int& number) {
        const std::string_view digits = _text.substr(_at + 1, 4);
        const auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), number, 16);
        if (digits.size() < 4 || end != digits.data() + 4 || digits[0] == '-') return fail("a broken \\u");
        _at += 4;
        return true;
    }

    bool readList(Value& value) {
        if (++_depth > DEEPEST) return fail("lists and records nested too deep");
        ++_at;
        Value::List& list = value.list();
        if (!take(']')) {
            do {
                if (!readValue(list.emplace_back())) return false;
            } while (take(','));
            if (!take(']')) return fail("a list without an end");
        }
        --_depth;
        return true;
    }

    bool readRecord(Value& value) {
        if (++_depth > DEEPEST) return fail("lists and records nested too deep");
        ++_at;
        Members& members = value.members();
        if (!take('}')) {
            do {
                if (!readMember(members)) return false;
            } while (take(','));
            if (!take('}')) return fail("a record without an end");
        }
        --_depth;
        if (_isExact) restore(value);
        return true;
    }

    bool readMember(Members& members) {
        skipBlanks();
        if (next() != '"') return fail("a member without a name");
        std::string name;
        if (!readText(name)) return false;
        if (!take(':')) return fail("a name without a value");
        return readValue(members.append(std::move(name)));
    }

    /// The values that JSON lacks, as our own files write them.
    static void restore(Value& value) {
        if (value.members().size() != 1) return;
        if (const Value* date = value.find("$date")) {
            value = Date{date->real()};
        } else if (const Value* number = value.find("$number")) {
            constexpr double INFINITY_ = std::numeric_limits<double>::infinity();
            const std::string text = number->text();
            value = text == "Infinity" ? INFINITY_ : text == "-Infinity" ? -INFINITY_ : std::nan("");
        }
    }

    const std::string_view _text;
    const bool _isExact;
    size_t _at = 0;
    int _depth = 0;
    std::string _problem;
};

}  // namespace

std::optional<Value> parseJson(std::string_view text, JsonForm form, std::string* problem) {
    JsonReader reader{text, form};
    auto value = reader.read();
    if (!value && problem) *problem = reader.problem();
    return value;
}

}  // namespace core
