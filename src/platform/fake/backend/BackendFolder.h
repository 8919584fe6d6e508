#pragma once
#include <set>

#include "platform/Files.h"
#include "platform/fake/backend/FakeBackend.h"

namespace platform {

/// Keeps the stand-in backend beside the save, in a file for each class: a new row rewrites only its own. Of
/// each class it keeps the newest rows, which is all but for the logs.
class BackendFolder : public core::Object {
public:
    static constexpr size_t MOST_ROWS = 200;

    BackendFolder(Files* files, FakeBackend* backend) : _files(files), _backend(backend) {}

    /// Writes what has changed, beside the game. An answer waits for it: a server that forgot what it had
    /// confirmed would cost the player diamonds.
    void whenKept(Callback<bool /*isKept*/> call);

protected:
    void build() override;

private:
    void writeNext();

    const core::Ref<Files> _files;
    const core::Ref<FakeBackend> _backend;
    std::vector<Callback<bool>> _waiting;
    std::set<std::string> _refused;  // by the disk
    Job _writing;
};

}  // namespace platform
