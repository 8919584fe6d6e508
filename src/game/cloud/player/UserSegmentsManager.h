#pragma once
#include <optional>

#include "game/app/saves/SavedSlice.h"

namespace game {

/// The groups to which a player belongs.
struct UserSegmentsData {
    static constexpr int NEVER_PAID = -1, PAID = 0;
    static constexpr int IOS = 1, ANDROID = 2, BOTH_PLATFORMS = 3;

    int level = 1;     // a band of the levels done, up to 4
    int lifetime = 1;  // a band of the days since the install, up to 10
    std::optional<std::string> tier = {}, countryCode = {};
    int paid = NEVER_PAID;
    int platform = 0;

    bool operator==(const UserSegmentsData&) const = default;
    static constexpr auto fields =
        record<&UserSegmentsData::level, &UserSegmentsData::lifetime, &UserSegmentsData::tier,
               &UserSegmentsData::countryCode, &UserSegmentsData::paid, &UserSegmentsData::platform>();
};

/// Moves the player from group to group as levels are won, days pass and something is bought, and tells the
/// server. Every change is saved; the answers say whether there was one.
class UserSegmentsManager : public SavedSlice<AppData> {
public:
    UserSegmentsManager() : SavedSlice({field<&AppData::userSegments>(toValue(UserSegmentsData()))}) {}
    static UserSegmentsManager* getInstance() { return singleton<UserSegmentsManager>(); }

    UserSegmentsData userSegments() const { return fromValue<UserSegmentsData>(data().userSegments); }

    /// Takes over the server's. No band goes down by it, and who has paid stays a payer.
    bool syncSegments(const Value& rawSegments);
    bool updatePaidSegment() { return update(&UserSegmentsData::paid, atLeastPaid()); }
    bool updatePlatformSegment(int platform) { return update(&UserSegmentsData::platform, platform); }
    /// The same, and the server is told.
    void setPlatformSegment(int platform) { sendIf(updatePlatformSegment(platform)); }
    /// Both ignore "".
    bool updateCountryCode(const std::string& countryCode);
    bool updateCountryTierSegment(const std::string& countryCode);

protected:
    void build() override;

private:
    void onLevelDone();
    void onActivated();
    void onFirstPurchase() { sendIf(updatePaidSegment()); }
    int atLeastPaid() const { return std::max(userSegments().paid, UserSegmentsData::PAID); }

    template <typename Field, typename T>
    bool update(Field UserSegmentsData::*segment, const T& value) {
        UserSegmentsData segments = userSegments();
        segments.*segment = value;
        return replace(segments);
    }
    bool replace(const UserSegmentsData& segments);
    void sendIf(bool hasChanged);
};

}  // namespace game
