#pragma once
#include "platform/Files.h"

/// The files of a developer's tools, like tables of results. An absolute name leads anywhere on the machine,
/// any other below the storage folder. Shipped games don't contain this.
#ifdef WINTERGLOW_DEVELOPER
namespace platform {

std::optional<Bytes> readDeveloperFile(const Files& files, const std::string& name);
bool writeDeveloperFile(Files& files, const std::string& name, std::string_view bytes);

}  // namespace platform
#endif
