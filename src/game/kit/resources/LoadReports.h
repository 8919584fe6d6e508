#pragma once
#include <string>

/// How loading tells the studio of its troubles. The cloud supplies these.
namespace game {

void reportLoadWarning(const std::string& message, const std::string& place);
/// A bundle's files couldn't be saved, or now they could.
void reportBundleError(bool isFixed, const std::string& message);

}  // namespace game
