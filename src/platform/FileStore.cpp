/*
 * Keeps a store's entries in memory and writes them as one JSON text under a checksum. Each change
 * raises a version, and a flush takes the whole text with that version, at once or through a
 * worker. Both ways end in the shared `Disk`, whose lock lets one write at a time. Background
 * requests that come during a background write gather in one next snapshot, which starts when the
 * running one ends.
 */
#include "platform/FileStore.h"

#include <sodium.h>

#include "core/Context.h"
#include "core/Json.h"
#include "core/Text.h"

namespace platform {

namespace {

using core::JsonForm;

/// The first line of a file: whoever changes the rest by hand takes it away.
constexpr std::string_view HEADER = "checksum ";

std::string checksum(std::string_view text) {
    constexpr size_t SIZE = crypto_generichash_BYTES_MIN;
    unsigned char sum[SIZE];
    crypto_generichash(sum, SIZE, reinterpret_cast<const unsigned char*>(text.data()), text.size(), nullptr,
                       0);
    // Two hex digits for each byte and the closing zero: 33 for 16 bytes.
    char digits[2 * SIZE + 1];
    return sodium_bin2hex(digits, sizeof digits, sum, SIZE);
}

std::optional<Value> decode(std::string_view bytes) {
    if (bytes.starts_with(HEADER)) {
        // Without a line break `find` gives npos; the last index in its place lets `remove_prefix`
        // take exactly all. Of "checksum ab", `end` is 10 and 11 bytes go.
        const size_t end = std::min(bytes.find('\n'), bytes.size() - 1);
        const std::string_view sum = bytes.substr(HEADER.size(), end - HEADER.size());
        bytes.remove_prefix(end + 1);
        if (sum != checksum(bytes)) return {};
    }
    auto value = core::parseJson(bytes, JsonForm::EXACT);
    return value && value->isRecord() ? value : std::nullopt;
}

}  // namespace

bool FileStore::Disk::write(int newVersion, const std::string& text) {
    const std::lock_guard lock(mutex);
    // What is newer may have been written meanwhile.
    if (newVersion <= version) return true;
    if (!file.write(core::join(HEADER, checksum(text), "\n", text))) return false;
    // Counts only after success, so that a failed version can be tried again.
    version = newVersion;
    return true;
}

FileStore::FileStore(Files* files, Time* time, const Path& path)
    : _time(time), _disk(std::make_shared<Disk>(files, path)) {}

void FileStore::build() {
    Store::build();
    auto stored = _disk->file.read(decode);
    if (!stored) return;
    // Goes past `set`, so `_version` stays 0 and a flush before the first change writes nothing.
    for (auto& [key, value] : stored->members()) _entries[key].value = std::move(value);
}

const Value* FileStore::find(std::string_view key) const {
    const auto found = _entries.find(key);
    return found == _entries.end() ? nullptr : &found->second.value;
}

void FileStore::set(std::string_view key, Value value) {
    const auto found = _entries.find(key);
    if (found != _entries.end() && found->second.value == value) return;
    requireStorable(key, value);
    ++_version;
    Entry& entry = found == _entries.end() ? _entries[std::string(key)] : found->second;
    // The empty line makes `line` form the text anew.
    entry = {std::move(value), ""};
}

void FileStore::erase(std::string_view key) {
    const auto found = _entries.find(key);
    if (found == _entries.end()) return;
    ++_version;
    _entries.erase(found);
}

void FileStore::clear() {
    ++_version;
    _entries.clear();
}

bool FileStore::flush() { return _disk->write(_version, text()); }

void FileStore::flushLater(Callback<bool> done) {
    _next.version = _version;
    // Replaces a text that still waits but keeps its askers: they are answered by the write of
    // this later state.
    _next.text = text();
    _next.askers.push_back(std::move(done));
    if (!_writing) startWriting();
}

// Waits for the last background write asked for so far, and calls after a failed one, too.
void FileStore::whenFlushed(Callback<> call) {
    if (!_writing) return call();
    (_next.askers.empty() ? *_writing : _next).askers.push_back(core::always([call] { call(); }));
}

void FileStore::startWriting() {
    const auto snapshot = _writing = std::make_shared<Snapshot>(std::exchange(_next, {}));
    _time
        ->inBackground([disk = _disk,
                        snapshot] { snapshot->isWritten = disk->write(snapshot->version, snapshot->text); },
                       core::on(this, [this, snapshot] { onWritten(*snapshot); }))
        .detach();
}

void FileStore::onWritten(const Snapshot& snapshot) {
    _writing = nullptr;
    // Comes before the askers are told: one that calls `whenFlushed` must find `_writing` set
    // while a write is due, or it would be called too early.
    if (!_next.askers.empty()) startWriting();
    for (const auto& asker : snapshot.askers) core::guarded([&] { asker(snapshot.isWritten); });
}

const std::string& FileStore::line(Entries::value_type& entry) {
    auto& [key, content] = entry;
    if (content.line.empty())
        content.line =
            core::join(core::toJson(key), ":", core::toJson(content.value, JsonForm::EXACT), ",\n");
    return content.line;
}

size_t FileStore::bytes() const {
    size_t bytes = 0;
    for (auto& entry : _entries) bytes += line(entry).size();
    return bytes;
}

std::string FileStore::text() const {
    std::string text;
    // Forms the missing lines, too; the 4 are for both braces and their line breaks.
    text.reserve(bytes() + 4);
    text = "{\n";
    for (auto& entry : _entries) text += line(entry);
    if (!_entries.empty()) text.erase(text.size() - 2, 1);  // the last comma
    return text += "}\n";
}

}  // namespace platform
