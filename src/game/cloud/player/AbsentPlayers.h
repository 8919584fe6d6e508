#pragma once
#include "game/app/saves/SavedSlice.h"

namespace game {

/// People take turns on a device, each with an account of his own. What is only his, in the events and of
/// what he has paid for, is put away here while somebody else plays. His record has it, too, but for what the
/// device couldn't tell before he left, and a race that ends meanwhile.
class AbsentPlayers : public SavedSlice<AbsentPlayers> {
public:
    AbsentPlayers()
        : SavedSlice({field<&AbsentPlayers::_absent>({}, {}, "absentPlayers"),
                      field<&AbsentPlayers::_boughtSinceLogout>()}) {}
    static AbsentPlayers* getInstance() { return singleton<AbsentPlayers>(); }

    /// Whoever comes for the first time finds nothing. Nobody can come back to a guest, so what he has goes
    /// along with the device.
    void exchange(const std::string& leavingId, bool isGuest, const std::string& comingId);
    /// Who pays from now on is the one who logs in next.
    void noteLogout();
    /// It was the same person.
    void noteReturn();
    void noteBought(const std::string& product);
    /// It was bought while the events were still those of somebody else, and is for the one who is here now.
    EventSender<std::string> mustBeGivenAgain{this};
    /// After an exchange, once the events are those of today.
    void giveWhatGoesAlong();

private:
    struct Person {
        std::string playerId;
        bool wasAnyPurchase = false;
        Value events = {};  // by their names

        static constexpr auto fields = record<&Person::playerId, &Person::wasAnyPurchase, &Person::events>();
    };
    Person takeOut(const std::string& playerId);

    std::vector<Person> _absent;                                 // who left last stands last
    std::optional<std::vector<std::string>> _boughtSinceLogout;  // none while nobody has logged out
    std::vector<std::string> _goingAlong;
};

}  // namespace game
