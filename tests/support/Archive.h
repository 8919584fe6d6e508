/*
 * Builds a zip archive in memory with libzip and returns its bytes.
 */
#pragma once
#include <string>
#include <utility>
#include <vector>
#include <zip.h>

/// An archive as an honest maker would make it.
inline std::string pack(const std::vector<std::pair<std::string, std::string>>& members) {
    zip_source_t* const target = zip_source_buffer_create(nullptr, 0, 0, nullptr);
    // zip_close gives up the archive's hold on the source; this second one keeps the bytes
    // readable until zip_source_free.
    zip_source_keep(target);
    zip_t* const zip = zip_open_from_source(target, ZIP_TRUNCATE, nullptr);
    // The buffers are not copied, and zip_close reads them, so members must live until then.
    for (const auto& [name, bytes] : members)
        zip_file_add(zip, name.c_str(), zip_source_buffer(zip, bytes.data(), bytes.size(), 0),
                     ZIP_FL_ENC_UTF_8);
    zip_close(zip);

    zip_stat_t facts;
    zip_source_stat(target, &facts);
    std::string archive(facts.size, '\0');
    zip_source_open(target);
    zip_source_read(target, archive.data(), archive.size());
    zip_source_close(target);
    zip_source_free(target);
    return archive;
}
