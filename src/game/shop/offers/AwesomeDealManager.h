#pragma once
#include "game/app/saves/SavedSlice.h"

namespace game {

struct IAPData;

/// One pack of diamonds at a lower price, for as long as the server says and by the server's clock. It can
/// be bought again and again.
class AwesomeDealManager : public SavedSlice<AwesomeDealManager> {
public:
    AwesomeDealManager() : SavedSlice({field<&AwesomeDealManager::awesomeDealConfig>()}) {}
    static AwesomeDealManager* getInstance() { return singleton<AwesomeDealManager>(); }

    /// May come before there is a saved state. A record without a product ends the deal; what is no record,
    /// or has numbers that can't be meant, leaves it as it is.
    void setExternalConfig(const Value& raw);
    void init() override;
    void clear() override;

    /// Nothing while there is none for this player.
    std::optional<IAPData> getIAPData() const;

    Value awesomeDealConfig;

private:
    bool _hasComeEarly = false;  // before there was a saved state
};

}  // namespace game
