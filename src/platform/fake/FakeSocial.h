#pragma once
#include "core/Record.h"
#include "platform/Business.h"
#include "platform/Files.h"
#include "platform/Prompt.h"
#include "platform/Stores.h"
#include "platform/fake/backend/FakeBackend.h"

namespace platform {

/// A social network of a few people, who are all friends. A person, a script or a test says who logs in and
/// what is shared. Shipped games don't contain it.
class FakeSocial : public Social {
public:
    FakeSocial(Time* time, Prompt* prompt, Stores* stores, Files* files)
        : _time(time), _prompt(prompt), _stores(stores), _files(files) {}

    struct Account {
        std::string id, firstName;

        static constexpr auto fields = core::record<&Account::id, &Account::firstName>();
    };
    std::vector<Account> accounts = {{"1001", "Anna"}, {"1002", "Ben"}, {"1003", "Clara"}};
    bool isThere = true, isBroken = false, canSharePictures = true;
    /// What every question of the game gets as its answer; without a text there is none.
    int errorCode = 0;
    std::string error;
    double replyMilliseconds = 200;
    static constexpr auto fields =
        core::record<&FakeSocial::accounts, &FakeSocial::isThere, &FakeSocial::isBroken,
                     &FakeSocial::canSharePictures, &FakeSocial::errorCode, &FakeSocial::error,
                     &FakeSocial::replyMilliseconds>();

    /// From now on everybody is also a friend of the FakeFriends, who play on that server.
    void meetFriends(FakeBackend* backend) { _backend = backend; }
    /// Logs in without a question.
    void setAccount(const std::string& id);

    bool isSupported() const override { return isThere; }
    void start() override;
    bool isLoggedIn() const override { return account() != nullptr; }
    void logIn(const std::vector<std::string>& permissions, Callback<Login> done) override;
    void logOut() override;
    std::optional<Login> session() const override;
    std::optional<std::string> firstName() const override;
    Job ask(std::string_view path, std::string_view wanted, Callback<GraphReply> done) override;
    bool canSharePicture() const override { return canSharePictures; }
    void share(const Share& share, Callback<Shared> done) override;

private:
    Login logInBy(int button);
    const Account* account() const;
    GraphReply reply(std::string_view path, std::string_view wanted) const;

    const core::Ref<Time> _time;
    const core::Ref<Prompt> _prompt;
    const core::Ref<Stores> _stores;
    const core::Ref<Files> _files;
    core::Ref<FakeBackend> _backend;
};

}  // namespace platform
