#include "platform/fake/backend/BackendFolder.h"

#include "core/Json.h"
#include "core/Log.h"
#include "core/Text.h"

namespace platform {

namespace {

constexpr const char *BACKEND_FOLDER = "backend", *CLASS_ENDING = ".json";

Path fileOf(const std::string& className) {
    return Path(BACKEND_FOLDER) / Path::from(className + CLASS_ENDING).value();
}

/// Row by row: to copy a late player's progress into one value would take longer than to write it.
std::string textOf(const Database::Class& kept) {
    std::string rows;
    for (const Value& row : kept.rows) rows.append(rows.empty() ? "" : ",").append(core::toJson(row));
    return core::join(R"({"types":)", core::toJson(core::toValue(kept.types)), R"(,"rows":[)", rows, "]}");
}

}  // namespace

void BackendFolder::build() {
    _backend->data.mostRows = MOST_ROWS;
    _backend->keepsRequests = false;
    for (const Files::Entry& file : _files->list(Root::STORAGE, BACKEND_FOLDER)) {
        if (!file.name.ends_with(CLASS_ENDING)) continue;
        const std::string className = file.name.substr(0, file.name.rfind('.'));
        if (const auto kept = core::parseJson(_files->read(Root::STORAGE, fileOf(className)).value_or("")))
            core::readValue(*kept, _backend->data.classes[className]);
    }
}

void BackendFolder::whenKept(Callback<bool> call) {
    _waiting.push_back(std::move(call));
    if (_waiting.size() == 1) writeNext();
}

void BackendFolder::writeNext() {
    Database& data = _backend->data;
    if (data.changed.empty()) {
        const bool isKept = _refused.empty();
        data.changed.merge(_refused);  // the next call tries again
        for (const auto& call : std::exchange(_waiting, {})) call(isKept);
        return;
    }
    const std::string className = data.changed.extract(data.changed.begin()).value();
    const auto written = [this, className](bool isWritten) {
        if (!isWritten) {
            core::log(core::Level::WARNING, "The stand-in backend can't keep ", className);
            _refused.insert(className);
        }
        writeNext();
    };
    _writing =
        _files->writeLater(fileOf(className), textOf(data.classes[className]), core::on(this, written));
}

}  // namespace platform
