#pragma once
#include <functional>
#include <string>
#include <vector>

namespace levels {

struct Answer {
    std::string text;  // what the job gave back, or what went wrong
    bool isError = false;
};

/// Runs job(0) to job(count - 1) in one process for each core, since a game lives on one thread. A job that
/// throws or crashes has an error for its answer.
std::vector<Answer> inParallel(int count, const std::function<std::string(int)>& job);

}  // namespace levels
