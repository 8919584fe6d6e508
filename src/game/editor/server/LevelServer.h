#pragma once
#include "core/Xml.h"
#include "game/app/Framework.h"
#include "platform/Job.h"

namespace game {

/// What came of a request to the level server.
struct LevelServerReply {
    XmlElement element = {};
    std::string problem = {};  // "" when it was granted
    bool hasAnswered = true;   // false when the server may have done what was asked, and nobody knows

    bool isGranted() const { return problem.empty(); }
};

using LevelServerForm = std::vector<std::pair<std::string_view, std::string>>;

/// One of its form posts: postToLevelServer("levels", "getOne", {{"levelId", "7"}}, …). It is answered once,
/// unless the job ends before.
[[nodiscard]] platform::Job postToLevelServer(std::string_view action, std::string_view type,
                                              const LevelServerForm& form, Callback<LevelServerReply> done);

}  // namespace game
