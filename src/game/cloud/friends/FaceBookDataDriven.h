#pragma once
#include "core/Record.h"
#include "game/app/Framework.h"
#include "game/app/saves/IAppDataDriven.h"

namespace game {

/// What the social network let the player in with.
struct FaceBookLocalTokenVO {
    std::string userId;
    double expirationTimestamp = 0;
    std::string token;

    static constexpr auto fields =
        record<&FaceBookLocalTokenVO::userId, &FaceBookLocalTokenVO::expirationTimestamp,
               &FaceBookLocalTokenVO::token>();
};

/// Keeps it among the device's secrets: it never stands in the plain saved state, in a log or in a report.
class FaceBookDataDriven : public Object, public IAppDataDriven {
public:
    std::optional<FaceBookLocalTokenVO> token;

    void init() override {}
    void write() override;
    void read() override;
    void clear() override;
};

}  // namespace game
