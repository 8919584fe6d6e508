#include "platform/Secrets.h"

#include <sodium.h>

#include "core/Error.h"
#include "core/Json.h"

namespace platform {

namespace {

using core::JsonForm;

constexpr size_t NONCE_SIZE = crypto_secretbox_NONCEBYTES;

const unsigned char* raw(std::string_view bytes) {
    return reinterpret_cast<const unsigned char*>(bytes.data());
}
unsigned char* raw(std::string& bytes) { return reinterpret_cast<unsigned char*>(bytes.data()); }

std::optional<Value> asKey(std::string_view bytes) {
    if (bytes.size() != crypto_secretbox_KEYBYTES) return {};
    return bytes;
}

}  // namespace

Secrets::Secrets(Files* files) : _file(files, "stores/secrets"), _keyFile(files, "stores/secrets.key") {
    if (sodium_init() < 0) throw core::Error("There are no random numbers for keys");
}

std::optional<Value> Secrets::find(std::string_view name) {
    const Value* value = all().find(name);
    return value ? std::optional(*value) : std::nullopt;
}

bool Secrets::set(std::string_view name, const Value& value) {
    if (const Value* old = all().find(name); _isWritten && old && *old == value) return true;
    all().set(name, value);
    return write();
}

void Secrets::erase(std::string_view name) {
    if (all().erase(name)) write();
}

core::Members& Secrets::all() {
    if (!_all) {
        const auto stored = _file.read([this](std::string_view bytes) { return open(bytes); });
        _all = stored ? stored->members() : core::Members();
    }
    return *_all;
}

bool Secrets::write() {
    const std::string sealed = seal(core::toJson(*_all, JsonForm::EXACT));
    return _isWritten = !sealed.empty() && _file.write(sealed);
}

std::string Secrets::seal(std::string_view text) {
    const std::string key = this->key(true);
    if (key.empty()) return "";
    std::string sealed(NONCE_SIZE + crypto_secretbox_MACBYTES + text.size(), '\0');
    randombytes_buf(sealed.data(), NONCE_SIZE);
    crypto_secretbox_easy(raw(sealed) + NONCE_SIZE, raw(text), text.size(), raw(sealed), raw(key));
    return sealed;
}

std::optional<Value> Secrets::open(std::string_view bytes) {
    const std::string key = this->key(false);
    constexpr size_t SHORTEST = NONCE_SIZE + crypto_secretbox_MACBYTES;
    if (key.empty() || bytes.size() < SHORTEST) return {};
    const std::string_view box = bytes.substr(NONCE_SIZE);
    std::string text(bytes.size() - SHORTEST, '\0');
    if (crypto_secretbox_open_easy(raw(text), raw(box), box.size(), raw(bytes), raw(key)) != 0) return {};
    return core::parseJson(text, JsonForm::EXACT);
}

std::string Secrets::key(bool isMade) {
    if (const auto key = _keyFile.read(asKey)) return key->text();
    if (!isMade) return "";
    std::string key(crypto_secretbox_KEYBYTES, '\0');
    crypto_secretbox_keygen(raw(key));
    return _keyFile.write(key) ? key : "";
}

}  // namespace platform
