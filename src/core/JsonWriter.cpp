/*
 * Writes a value as JSON by walking through it depth first and appending to one growing text. The
 * kind of each value picks an overload of `write`, and lists and records come back to the general
 * one for their contents. The form matters just for dates and for numbers that aren't finite: the
 * exact one wraps them in small records that the reader turns back into values.
 */
#include <charconv>
#include <cmath>

#include "core/DateText.h"
#include "core/Error.h"
#include "core/Json.h"
#include "core/Text.h"

namespace core {

namespace {

class JsonWriter {
public:
    explicit JsonWriter(JsonForm form) : _isExact(form == JsonForm::EXACT) {}

    void write(const Value& value) {
        switch (value.kind()) {
            case Value::Kind::NONE:
                _text += "null";
                break;
            case Value::Kind::FLAG:
                _text += value.flag() ? "true" : "false";
                break;
            case Value::Kind::INT:
                write(value.integer());
                break;
            case Value::Kind::REAL:
                write(value.real());
                break;
            case Value::Kind::TEXT:
                write(value.textContent());
                break;
            case Value::Kind::DATE:
                write(value.date());
                break;
            case Value::Kind::LIST:
                write(value.list());
                break;
            case Value::Kind::RECORD:
                write(value.members());
                break;
        }
    }

    std::string take() { return std::move(_text); }

private:
    void write(int32_t number) {
        // Room for the longest number, "-2147483648", with its 11 characters.
        char digits[12];
        _text.append(digits, std::to_chars(std::begin(digits), std::end(digits), number).ptr);
    }

    void write(double number) {
        if (std::isfinite(number))
            _text += toText(number);
        else
            _text += _isExact ? join("{\"$number\":\"", toText(number), "\"}") : "null";
    }

    // An invalid date becomes "" in the plain form and {"$date":{"$number":"NaN"}} in the exact
    // one, which the reader restores from the inside out.
    void write(Date date) {
        if (!_isExact) return write(toDateText(date));
        _text += "{\"$date\":";
        write(date.milliseconds);
        _text += '}';
    }

    void write(const std::string& text) {
        _text += '"';
        // Bytes from 0x80 up belong to longer UTF-8 letters and go out unchanged; the cast below
        // keeps them from counting as negative where char is signed.
        for (const char sign : text) {
            if (sign == '"' || sign == '\\')
                (_text += '\\') += sign;
            else if (static_cast<unsigned char>(sign) >= 0x20)
                _text += sign;
            else
                writeControl(sign);
        }
        _text += '"';
    }

    void writeControl(char sign) {
        constexpr std::string_view SHORT = "b\bf\fn\nr\rt\t";
        const size_t place = SHORT.find(sign);
        _text += '\\';
        if (place != SHORT.npos)
            _text += SHORT[place - 1];
        else
            _text.append("u00").append(sign < 0x10 ? "0" : "1") += "0123456789abcdef"[sign & 15];
    }

    void write(const Value::List& list) {
        _text += '[';
        for (const Value& element : list) {
            write(element);
            _text += ',';
        }
        close(']');
    }

    void write(const Members& members) {
        _text += '{';
        for (const auto& [name, value] : members) {
            write(name);
            _text += ':';
            write(value);
            _text += ',';
        }
        close('}');
    }

    /// In place of the last comma, if there is one.
    void close(char bracket) {
        // An element can't be mistaken for the comma, since even a text ends with its quote. In an
        // empty list the bracket that opened it is last, and stays.
        if (_text.back() == ',')
            _text.back() = bracket;
        else
            _text += bracket;
    }

    const bool _isExact;
    std::string _text;
};

}  // namespace

std::string toJson(const Value& value, JsonForm form) {
    JsonWriter writer{form};
    writer.write(value);
    return writer.take();
}

const Value& require(const Value& record, std::string_view field) {
    if (const Value* value = record.find(field)) return *value;
    throw Error(join("Required field '", field, "' not present in ", toJson(record)));
}

}  // namespace core
