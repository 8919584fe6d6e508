#include "platform/Zip.h"

#include <zip.h>

namespace platform {

namespace {

/// What all members together may need, so that a small archive can't fill a device.
constexpr zip_uint64_t MOST_BYTES = 256 * 1024 * 1024;

}  // namespace

struct Zip::Archive {
    explicit Archive(std::string all) : bytes(std::move(all)) {
        zip_source_t* const source = zip_source_buffer_create(bytes.data(), bytes.size(), 0, nullptr);
        // Compares what the archive says of its members in two places.
        zip_error_init(&error);
        zip = zip_open_from_source(source, ZIP_RDONLY | ZIP_CHECKCONS, &error);
        if (!zip) zip_source_free(source);
    }
    Archive(const Archive&) = delete;
    Archive& operator=(const Archive&) = delete;
    ~Archive() {
        if (zip) zip_discard(zip);
        zip_error_fini(&error);
    }

    zip_uint64_t count() const { return static_cast<zip_uint64_t>(zip_get_num_entries(zip, 0)); }

    /// As the archive says it; nothing when it doesn't.
    std::optional<zip_uint64_t> sizeOf(zip_uint64_t member) const {
        zip_stat_t facts;
        if (zip_stat_index(zip, member, 0, &facts) != 0 || !(facts.valid & ZIP_STAT_SIZE)) return {};
        return facts.size;
    }

    bool isModest() const {
        zip_uint64_t left = MOST_BYTES;
        for (zip_uint64_t member = 0; member < count(); ++member) {
            const auto size = sizeOf(member);
            if (!size || *size > left) return false;
            left -= *size;
        }
        return true;
    }

    /// Empty when there is none.
    std::string problem() {
        if (bytes.empty()) return "It is empty";  // libzip begins a new archive then
        if (!zip) return zip_error_strerror(&error);
        return isModest() ? "" : "Its members are too large";
    }

    std::string bytes;
    zip_t* zip;
    zip_error_t error;
};

Zip::Zip(std::unique_ptr<Archive> archive) : _archive(std::move(archive)) {}
Zip::Zip(Zip&&) noexcept = default;
Zip& Zip::operator=(Zip&&) noexcept = default;
Zip::~Zip() = default;

std::optional<Zip> Zip::open(std::string bytes, std::string* problem) {
    auto archive = std::make_unique<Archive>(std::move(bytes));
    const std::string found = archive->problem();
    if (found.empty()) return Zip(std::move(archive));
    if (problem) *problem = found;
    return {};
}

std::vector<std::string> Zip::names() const {
    std::vector<std::string> names;
    for (zip_uint64_t member = 0; member < _archive->count(); ++member)
        names.emplace_back(zip_get_name(_archive->zip, member, 0));
    return names;
}

std::optional<std::string> Zip::read(std::string_view name, size_t mostBytes) const {
    const zip_int64_t found = zip_name_locate(_archive->zip, std::string(name).c_str(), 0);
    if (found < 0 || name.find('\0') != std::string_view::npos) return {};
    const auto member = static_cast<zip_uint64_t>(found);
    const auto size = _archive->sizeOf(member);
    if (!size || *size > mostBytes) return {};

    const std::unique_ptr<zip_file_t, decltype(&zip_fclose)> file{zip_fopen_index(_archive->zip, member, 0),
                                                                  &zip_fclose};
    if (!file) return {};
    std::string bytes(*size, '\0');
    char more;
    const bool isWhole = zip_fread(file.get(), bytes.data(), *size) == static_cast<zip_int64_t>(*size);
    // Only the end tells that the size was true and the bytes are sound.
    if (!isWhole || zip_fread(file.get(), &more, 1) != 0) return {};
    return bytes;
}

}  // namespace platform
