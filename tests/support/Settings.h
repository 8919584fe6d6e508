#pragma once
#include <cstdlib>
#include <string>

namespace game {

// What the environment asks of a test: more seeds than usual, or pictures.

inline std::string setting(const char* name, const char* otherwise = "") {
    const char* text = std::getenv(name);
    return text ? text : otherwise;
}

inline int setting(const char* name, int otherwise) {
    const char* text = std::getenv(name);
    return text ? std::atoi(text) : otherwise;
}

}  // namespace game
