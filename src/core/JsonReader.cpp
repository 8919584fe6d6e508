#include <algorithm>
#include <charconv>
#include <cmath>
#include <iterator>
#include <limits>
#include <rapidjson/error/en.h>
#include <rapidjson/reader.h>

#include "core/Json.h"
#include "core/Text.h"

namespace core {

namespace {

/// Makes values of what RapidJSON finds, which gives the methods their names. They wait on a stack until
/// their list or record ends, so that each of those asks for memory once.
class ValueMaker : public rapidjson::BaseReaderHandler<rapidjson::UTF8<>, ValueMaker> {
public:
    /// What lies below so many levels is passed over, and taken from `text` as it stands.
    ValueMaker(std::string_view text, rapidjson::InsituStringStream& stream, JsonForm form, int levels)
        : _text(text), _stream(stream), _form(form), _levels(levels) {}

    bool Null() { return add(nullptr); }
    bool Bool(bool flag) { return add(flag); }
    bool String(const char* text, unsigned length, bool) { return add(std::string_view(text, length)); }

    /// The library's own conversion misses the last digit of some numbers.
    bool RawNumber(const char* text, unsigned length, bool) {
        if (isPassing()) return true;
        const char* const end = text + length;
        int32_t whole = 0;
        if (const auto read = std::from_chars(text, end, whole); read.ptr == end && read.ec == std::errc{})
            return add(whole);
        double number = 0;
        const bool isBeyondReach = std::from_chars(text, end, number).ec != std::errc{};
        const bool isTiny = std::find(text + 1, end, '-') != end;
        if (isBeyondReach && !isTiny) return refuse("A number is too big");
        return number == toInt32(number) ? add(toInt32(number)) : add(number);
    }

    bool StartArray() { return descend(); }
    bool EndArray(unsigned count) {
        if (isPassing()) return pass();
        const auto first = _values.end() - count;
        return ascend(count, Value::List(std::move_iterator(first), std::move_iterator(_values.end())));
    }

    bool StartObject() { return descend(); }
    bool Key(const char* text, unsigned length, bool) {
        if (!isPassing()) _names.emplace_back(text, length);
        return true;
    }
    bool EndObject(unsigned count) {
        if (isPassing()) return pass();
        Members members;
        members.reserve(count);
        for (int left = static_cast<int>(count); left > 0; --left)
            members.append(std::string(_names.end()[-left])) = std::move(_values.end()[-left]);
        _names.resize(_names.size() - count);
        return ascend(count, _form == JsonForm::EXACT ? restored(std::move(members)) : std::move(members));
    }

    Value take() { return std::move(_values.back()); }
    /// Why it stopped the reading; empty when it didn't.
    std::string_view refusal() const { return _refusal; }

private:
    bool isPassing() const { return _depth > _levels; }

    bool add(auto&& content) {
        if (!isPassing()) _values.emplace_back(std::forward<decltype(content)>(content));
        return true;
    }

    bool refuse(std::string_view reason) {
        _refusal = reason;
        return false;
    }

    bool descend() {
        if (!isPassing()) _start = _stream.Tell() - 1;
        return ++_depth <= deepestJson(_form) || refuse("Lists and records are nested too deep");
    }

    bool pass() {
        --_depth;
        return add(_text.substr(_start, _stream.Tell() - _start));
    }

    bool ascend(size_t parts, Value whole) {
        --_depth;
        _values.resize(_values.size() - parts);
        return add(std::move(whole));
    }

    /// The values that JSON lacks, as our own files write them.
    static Value restored(Members members) {
        constexpr double ENDLESS = std::numeric_limits<double>::infinity();
        if (members.size() != 1) return members;
        const auto& [name, content] = *members.begin();
        if (name == "$date") return Date{content.real()};
        if (name != "$number") return members;
        return content == "Infinity" ? ENDLESS : content == "-Infinity" ? -ENDLESS : std::nan("");
    }

    const std::string_view _text;
    rapidjson::InsituStringStream& _stream;
    const JsonForm _form;
    const int _levels;
    std::vector<Value> _values;
    std::vector<std::string_view> _names;  // in the text that is read
    int _depth = 0;
    size_t _start = 0;  // of what is passed over
    std::string_view _refusal;
};

constexpr size_t ESCAPE_LENGTH = 6;  // of \u20ac

/// Which half of a letter beyond 16 bits the escape at a place stands for: 1, 2, or 0 for none.
int halfAt(std::string_view text, size_t place) {
    if (place + ESCAPE_LENGTH > text.size() || text.substr(place, 2) != "\\u") return 0;
    unsigned unit = 0;
    std::from_chars(text.data() + place + 2, text.data() + place + ESCAPE_LENGTH, unit, 16);
    return unit < 0xD800 || unit >= 0xE000 ? 0 : unit < 0xDC00 ? 1 : 2;
}

/// Servers cut names in the middle of an emoji. Half a letter becomes U+FFFD, and doesn't cost the whole
/// reply.
void mendHalfLetters(std::string& text) {
    for (size_t place = text.find('\\'); place != text.npos; place = text.find('\\', place + 2)) {
        const int half = halfAt(text, place);
        if (half == 1 && halfAt(text, place + ESCAPE_LENGTH) == 2)
            place += ESCAPE_LENGTH;
        else if (half != 0)
            text.replace(place, ESCAPE_LENGTH, "\\ufffd");
    }
}

rapidjson::ParseResult readAll(rapidjson::InsituStringStream& stream, size_t size, JsonForm form,
                               ValueMaker& maker) {
    constexpr unsigned FLAGS = rapidjson::kParseInsituFlag | rapidjson::kParseNumbersAsStringsFlag;
    rapidjson::Reader reader;
    const auto result = form == JsonForm::EXACT
                            ? reader.Parse<FLAGS | rapidjson::kParseCommentsFlag>(stream, maker)
                            : reader.Parse<FLAGS>(stream, maker);
    // It takes a zero byte for the end.
    if (result.IsError() || stream.Tell() == size) return result;
    return {rapidjson::kParseErrorDocumentRootNotSingular, stream.Tell()};
}

std::string placeAfter(std::string_view before) {
    const size_t lineStart = before.rfind('\n') + 1;
    return join("line ", std::ranges::count(before, '\n') + 1, ", column ", before.size() - lineStart + 1);
}

std::optional<Value> readJson(std::string_view text, JsonForm form, int levels, std::string* problem) {
    if (text.starts_with("\xEF\xBB\xBF")) text.remove_prefix(3);  // some editors mark their files so
    std::string copy(text);
    mendHalfLetters(copy);
    rapidjson::InsituStringStream stream(copy.data());  // unescapes texts where they stand
    ValueMaker maker{text, stream, form, levels};
    const auto result = readAll(stream, text.size(), form, maker);
    if (!result.IsError()) return maker.take();

    std::string_view reason = maker.refusal();
    if (reason.empty()) reason = rapidjson::GetParseError_En(result.Code());
    if (reason.ends_with('.')) reason.remove_suffix(1);
    if (problem) *problem = join(reason, " at ", placeAfter(text.substr(0, result.Offset())));
    return {};
}

}  // namespace

std::optional<Value> parseJson(std::string_view text, JsonForm form, std::string* problem) {
    return readJson(text, form, deepestJson(form), problem);
}

std::optional<Value> outlineJson(std::string_view text, int levels, std::string* problem) {
    return readJson(text, JsonForm::PLAIN, levels, problem);
}

}  // namespace core
