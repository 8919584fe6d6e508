#pragma once
#include <optional>

#include "game/app/saves/SavedSlice.h"

namespace game {

class PlayerEraseManager;

struct AccountDeletionLocalData {
    std::optional<double> requestTimestamp = {};  // none once it is withdrawn
    std::string parseObjectId = {};               // of its row on the server, when that has answered

    static constexpr auto fields =
        record<&AccountDeletionLocalData::requestTimestamp, &AccountDeletionLocalData::parseObjectId>();
};

/// A player's wish to be forgotten. It is noted here and on the server at once, can be taken back for 15
/// days, and is carried out at the first start after them.
class AccountDeletionManager : public SavedSlice<AppData> {
public:
    static constexpr int DAYS_BEFORE_CLEAR_DATA = 15;

    AccountDeletionManager() : SavedSlice({field<&AppData::accountDeletionLocalData>()}) {}
    static AccountDeletionManager* getInstance() { return singleton<AccountDeletionManager>(); }

    void sendDeletionRequest();
    void discardDeletionRequest();
    /// He has deleted it on another device.
    void deleteAtNextStart();
    /// One of the two signals follows.
    void deleteAccountCompletely();

    /// A request stands.
    bool restartDialogAvailable() const;
    /// Its days are over, by the device's calendar.
    bool completeDeletionAvailable() const;

    bool accountDeleted = false;  // from the moment that begins: nothing more is sent or asked in this run
    EventSender<> playerDeletionCompleted{this};
    EventSender<> playerDeletionFailed{this};  // the server was silent, and the request stands

private:
    AccountDeletionLocalData localData() const;
    void save(const AccountDeletionLocalData& request);
    void onRequestStored(const Value& reply);
    void updateRow(const Value& flags) const;

    Ref<PlayerEraseManager> _erase;
};

}  // namespace game
