#include <gtest/gtest.h>

#include "core/Json.h"
#include "game/app/remote/ConfigValidator.h"
#include "game/kit/resources/bundles/BundleConfig.h"
#include "platform/fake/FakePlatform.h"

namespace game {
namespace {

TEST(ConfigValidatorTest, TellsWhatIsForThisGame) {
    const struct {
        const char* config;
        bool fits;
    } configs[] = {{R"({"minAndroid": 1160})", true},
                   {R"({"minAndroid": 1161})", false},
                   {R"({"minAndroid": 0})", false},
                   {R"({"minIos": 1})", false},
                   {R"({})", false},
                   {"null", false},
                   {R"({"minAndroid": 900, "androidMinVersion": 1200})", false},
                   {R"({"minAndroid": 900, "notAllowedVersionsAndroid": [1159, 1160]})", false},
                   {R"({"minAndroid": 900, "notAllowedVersionsAndroid": ["1160"]})", true},
                   {R"({"minAndroid": 900, "notAllowedVersionsAndroid": null})", true}};
    core::Context context;
    const auto device = platform::makeFakePlatform(context);
    context.enter([&] {
        for (const auto& [config, fits] : configs)
            EXPECT_EQ(ConfigValidator::isConfigFitsByVersion(*core::parseJson(config)), fits) << config;
        EXPECT_TRUE(ConfigValidator::isConfigFitsByVersion(BundleConfig{.minAndroid = 900}));
        EXPECT_FALSE(ConfigValidator::isConfigFitsByVersion(BundleConfig()));
    });
}

}  // namespace
}  // namespace game
