/*
 * Keeps named values in one encrypted file, whose key lies in a file of its own. The first use
 * loads both through `all`; from then on the values live in memory, and a change seals the whole
 * set and writes it. `_isWritten` remembers how the last write ended, so that the next `set` or
 * `erase` makes up for a failed one.
 */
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
    // Throws before the change, so a value that couldn't be read back doesn't get into memory
    // either.
    requireStorable(name, value);
    all().set(name, value);
    return write();
}

void Secrets::erase(std::string_view name) {
    if (all().erase(name) || !_isWritten) write();
}

core::Members& Secrets::all() {
    if (_all) return *_all;
    _all.emplace();
    if (const auto key = _keyFile.read(asKey)) _key = key->text();
    // Without its key a whole file looks damaged, and at the next start the key may be readable again.
    if (_key.empty() && !_keyFile.mayWrite()) return *_all;
    if (const auto stored = _file.read([this](std::string_view bytes) { return open(bytes); }))
        _all = stored->members();
    return *_all;
}

bool Secrets::write() {
    const bool hasKey = !_key.empty() || makeKey();
    // `replace` puts the new bytes into both copies, so an erased secret doesn't live on in the
    // older one.
    return _isWritten = hasKey && _file.replace(seal(core::toJson(*_all, JsonForm::EXACT)));
}

std::string Secrets::seal(std::string_view text) const {
    // The nonce comes first, then the authentication code and the text: 24 + 16 bytes on top, so
    // 10 bytes become 50. The key stays the same, so each write needs a fresh nonce.
    std::string sealed(NONCE_SIZE + crypto_secretbox_MACBYTES + text.size(), '\0');
    randombytes_buf(sealed.data(), NONCE_SIZE);
    crypto_secretbox_easy(raw(sealed) + NONCE_SIZE, raw(text), text.size(), raw(sealed), raw(_key));
    return sealed;
}

std::optional<Value> Secrets::open(std::string_view bytes) const {
    constexpr size_t SHORTEST = NONCE_SIZE + crypto_secretbox_MACBYTES;
    if (_key.empty() || bytes.size() < SHORTEST) return {};
    const std::string_view box = bytes.substr(NONCE_SIZE);
    std::string text(bytes.size() - SHORTEST, '\0');
    if (crypto_secretbox_open_easy(raw(text), raw(box), box.size(), raw(bytes), raw(_key)) != 0) return {};
    return core::parseJson(text, JsonForm::EXACT);
}

bool Secrets::makeKey() {
    std::string key(crypto_secretbox_KEYBYTES, '\0');
    crypto_secretbox_keygen(raw(key));
    // Fails as well while an old key can't be read, which keeps that key from being replaced.
    // `_key` is set after the write, so nothing is sealed with a key that the next start wouldn't
    // find.
    if (!_keyFile.write(key)) return false;
    _key = std::move(key);
    return true;
}

}  // namespace platform
