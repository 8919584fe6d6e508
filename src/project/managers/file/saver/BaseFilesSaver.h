#pragma once
#include "core/Value.h"
#include "platform/Files.h"
#include "project/abstract/Controller.h"

namespace game {

/// The base of what writes a file of the player's device. Frames go on meanwhile.
class BaseFilesSaver : public Controller {
public:
    virtual void saveData(const Value& /*data*/) {}
    EventSender<> successFileSaved{this};

    void destroy() override;

protected:
    /// Ends with `onFileClosed`, unless it fails.
    void saveFile(const platform::Path& file, std::string bytes);
    virtual void onFileClosed() { successFileSaved.dispatch(); }

private:
    platform::Job _fileStream;
};

}  // namespace game
