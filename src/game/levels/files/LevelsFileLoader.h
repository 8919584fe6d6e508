#pragma once
#include "game/levels/files/LevelsConfigVO.h"
#include "platform/Files.h"

namespace game {

/// Reads one JSON file of the levels' folder from any source, beside the game. A new load ends the one
/// before.
class LevelsFileLoader : public Object {
public:
    enum Depth {
        WHOLE,
        OUTLINE,  // the records of a pack stay texts
    };
    /// None for a file that is missing, cut, or no record.
    using Content = std::shared_ptr<Value>;

    /// Paths come from the server. Nothing for one that leads out of the levels' folder, say to the save.
    static std::optional<platform::Path> checked(std::string_view path);

    /// Answers once; at once where there is nothing to ask. The server isn't asked before the player has
    /// accepted the privacy policy.
    void load(LevelsSource source, std::string_view path, Depth depth, Callback<Content> done);

private:
    void download(const platform::Path& path);
    void parse(const std::optional<platform::Bytes>& bytes);

    std::string _path;  // in full
    Depth _depth = WHOLE;
    Callback<Content> _done;
    platform::Job _job;
};

}  // namespace game
