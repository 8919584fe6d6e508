#pragma once
#include "game/app/Framework.h"
#include "game/shop/products/Products.h"

namespace game {

/// The pack of diamonds and boosters that tops the shop while there is no offer. Who has bought something
/// dear before is shown the larger of two.
class CommonPacksData : public Object {
public:
    static constexpr std::string_view PACK_ID_1 = "kvl_common_1", PACK_ID_2 = "kvl_common_2";
    static constexpr double ELITE_PRICE = 10;

    /// The same one for a whole session.
    static const Product& getAppropriatePack();

private:
    void build() override;
    void forgetChoice() { _choice = nullptr; }

    const Product* _choice = nullptr;
};

}  // namespace game
