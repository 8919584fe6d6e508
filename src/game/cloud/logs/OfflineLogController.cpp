/*
 * Keeps log rows in the saved state and sends them as soon as policy and network allow. createPost
 * adds a row and tries it at once; the answers, a timer, the network's return and the policy's
 * acceptance lead to resend, which tries again what isn't under way. The status decides that: a
 * row marked SENT is left alone until its answer comes.
 */
#include "game/cloud/logs/OfflineLogController.h"

#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/IPrivacyManager.h"
#include "game/cloud/logs/ParsePostTask.h"
#include "game/cloud/server/DeviceNetworkManager.h"

namespace game {

namespace {

constexpr double UNTIL_NEXT_TRY = 30;  // seconds, when the server is silent though there is a network

std::vector<ParsePostTask>& tasks() { return *appData()->parseTasksList; }

bool isOver(const ParsePostTask& task) {
    return task.status == LogStatus::SUCCESS || task.errorCount >= OfflineLogController::ERROR_LIMIT;
}

}  // namespace

void OfflineLogController::build() {
    Controller::build();
    // Ids count from 1 again in each run, so those from the save are replaced before new rows get
    // theirs. SENT has to go back to PREPARE before resend, which would otherwise skip the row.
    for (ParsePostTask& task : tasks()) {
        task.id = ++_lastId;
        if (task.status == LogStatus::SENT)
            task.status = LogStatus::PREPARE;  // the end of a run has caught it
    }
    listen(app()->privacyManager->acceptedPPEvent, on<&OfflineLogController::resend>(this));
    resend();
}

void OfflineLogController::createPost(Value data, std::string_view className) {
    if (!Parse::hasServer()) return;
    // The row that goes may still be under way. Its answer then finds no task with that id, and
    // onFailed returns early.
    if (tasks().size() >= MOST_ROWS) tasks().erase(tasks().begin());
    tasks().push_back({.className = std::string(className), .data = std::move(data), .id = ++_lastId});
    makePost(tasks().back());
    appData()->write();
}

// Without an accepted policy the status stays as it is, and acceptedPPEvent brings the row back
// here. Without a network, onNetworkChanged does.
void OfflineLogController::makePost(ParsePostTask& task) {
    if (!app()->privacyManager->isPolicyAccepted()) return;
    DeviceNetworkManager* network = DeviceNetworkManager::instance();
    if (!network->isReachable()) {
        task.status = LogStatus::NO_INTERNET;
        listen(network->networkChangeEvent, on<&OfflineLogController::onNetworkChanged>(this));
        return network->startListening();
    }
    task.status = LogStatus::SENT;
    // The answers carry the id and not the task: adding or erasing rows moves the others within
    // the vector, so a reference could point to a different one by then.
    Parse::Post(task.className, task.data, tied<Value>([this, id = task.id] { onAccepted(id); }),
                tied<Parse::Error>([this, id = task.id](const Parse::Error& error) { onFailed(id, error); }));
}

void OfflineLogController::onAccepted(int id) {
    std::erase_if(tasks(), [id](const ParsePostTask& task) { return task.id == id; });
    resend();
    saveOnceAllAreBack();
}

void OfflineLogController::onFailed(int id, const Parse::Error& error) {
    const auto task = std::ranges::find(tasks(), id, &ParsePostTask::id);
    if (task == tasks().end()) return;
    task->status = LogStatus::ERROR;
    // A refusal counts and is retried at once: after the first three the row goes out again, and
    // at the fourth resend drops it. Silence doesn't count towards the limit; one delayed call
    // then serves all the rows that wait.
    if (error.isRefusal) {
        ++task->errorCount;
        resend();
    } else if (!_nextTry || !_nextTry->clock()) {
        _nextTry = after(UNTIL_NEXT_TRY, on<&OfflineLogController::resend>(this));
    }
    saveOnceAllAreBack();
}

/// Each save carries all that wait, and after a week without a network hundreds are answered in one moment.
void OfflineLogController::saveOnceAllAreBack() {
    if (std::ranges::find(tasks(), LogStatus::SENT, &ParsePostTask::status) == tasks().end())
        appData()->write();
}

void OfflineLogController::resend() {
    std::erase_if(tasks(), isOver);
    for (ParsePostTask& task : tasks())
        if (task.status != LogStatus::SENT) makePost(task);
}

void OfflineLogController::onNetworkChanged() {
    DeviceNetworkManager* network = DeviceNetworkManager::instance();
    if (!network->isReachable()) return;
    // Before resend, because makePost starts the listening again if the network has gone in the
    // meantime.
    network->stopListening();
    resend();
}

}  // namespace game
