#pragma once
#include "teskFramework/Framework.h"

namespace game {

/// Asset bundles that features download.
class BundlesManager : public Object {
public:
    void initConfigSubscriber() {}
};

}  // namespace game
