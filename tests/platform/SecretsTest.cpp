#include <gmock/gmock.h>

#include "tests/platform/ProgramWithStores.h"

namespace platform {
namespace {

using core::Date;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

using SecretsTest = ProgramWithStores;

TEST_F(SecretsTest, AreSealed) {
    const Value token = Value::record({{"token", "EAAB-very-secret"}, {"expires", Date{1701432000000}}});
    EXPECT_FALSE(stores->secret("fbLocalToken"));
    EXPECT_TRUE(stores->setSecret("fbLocalToken", token));
    for (const auto& [name, stat] : device.files->list(Root::STORAGE, "stores"))
        EXPECT_THAT(*device.files->read(Root::STORAGE, Path("stores") / name.c_str()),
                    Not(HasSubstr("secret")));
    restart();
    EXPECT_EQ(stores->secret("fbLocalToken"), token);

    // Saves call it every time, and only a change is worth a write.
    device.files->isReadOnly = true;
    EXPECT_TRUE(stores->setSecret("fbLocalToken", token));
    EXPECT_FALSE(stores->setSecret("fbLocalToken", "new"));
    EXPECT_FALSE(stores->setSecret("fbLocalToken", "new"));
    device.files->isReadOnly = false;
    EXPECT_TRUE(stores->setSecret("fbLocalToken", "new"));
    restart();
    EXPECT_EQ(stores->secret("fbLocalToken"), Value("new"));

    stores->eraseSecret("fbLocalToken");
    restart();
    EXPECT_FALSE(stores->secret("fbLocalToken"));
}

TEST_F(SecretsTest, WithoutTheirKeyAreGone) {
    EXPECT_TRUE(stores->setSecret("fbLocalToken", "old"));
    device.files->remove("stores/secrets.key");
    restart();
    context.enter([&] {
        EXPECT_FALSE(stores->secret("fbLocalToken"));
        EXPECT_TRUE(stores->setSecret("fbLocalToken", "new"));
    });
    restart();
    EXPECT_EQ(stores->secret("fbLocalToken"), Value("new"));
}

TEST_F(SecretsTest, WaitForAKeyThatCannotBeReadJustNow) {
    EXPECT_TRUE(stores->setSecret("fbLocalToken", "old"));
    device.files->rename("stores/secrets.key", "key");
    device.files->put(Root::STORAGE, "stores/secrets.key/locked", "");
    restart();
    context.enter([&] {
        EXPECT_FALSE(stores->secret("fbLocalToken"));
        EXPECT_FALSE(stores->setSecret("fbLocalToken", "new"));
        stores->eraseSecret("fbLocalToken");
    });
    EXPECT_THAT(reports, ElementsAre(HasSubstr("secrets.key can't be read")));
    EXPECT_THAT(filesAside(), IsEmpty());

    device.files->remove("stores/secrets.key");
    device.files->rename("key", "stores/secrets.key");
    restart();
    EXPECT_EQ(stores->secret("fbLocalToken"), Value("old"));
}

TEST_F(SecretsTest, AnErasedOneIsInNoCopyThoughTheFirstTryFailed) {
    for (const int writes : {0, 1}) {
        EXPECT_TRUE(stores->setSecret("fbLocalToken", "old"));
        device.files->writesLeft = writes;
        stores->eraseSecret("fbLocalToken");
        device.files->writesLeft = {};
        stores->eraseSecret("fbLocalToken");
        for (const char* copy : {"stores/secrets", "stores/secrets.before"}) {
            restart();
            EXPECT_FALSE(stores->secret("fbLocalToken")) << copy << ", after " << writes << " writes";
            device.files->remove(copy);
        }
    }
}

}  // namespace
}  // namespace platform
