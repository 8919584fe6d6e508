#pragma once
// Nothing calls it yet: it is for whoever writes a local file.
#include "core/Value.h"
#include "game/kit/views/Controller.h"
#include "platform/Files.h"

namespace game {

/// The base of what writes a file of the player's device. Frames go on meanwhile.
class BaseFilesSaver : public Controller {
public:
    virtual void saveData(const Value& /*data*/) {}
    EventSender<std::string> successFileSaved{this};  // which file

    void destroy() override;

protected:
    /// Ends with `onFileClosed`, unless it fails. The file is written also when the saver ends meanwhile.
    void saveFile(const platform::Path& file, std::string bytes);
    virtual void onFileClosed(const platform::Path& file) { successFileSaved.dispatch(file.text()); }
};

}  // namespace game
