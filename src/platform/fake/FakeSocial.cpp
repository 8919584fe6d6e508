#include "platform/fake/FakeSocial.h"

#include "core/Error.h"
#include "core/Text.h"
#include "platform/fake/FakeFriends.h"

namespace platform {

using core::join;
using core::on;

namespace {

constexpr const char *SOCIAL_STORE = "social", *WHO = "loggedIn";
constexpr double DAY = 24 * 60 * 60 * 1000;

Value describe(const FakeSocial::Account& account, std::string_view fields) {
    Value person = Value::record({{"id", account.id}});
    for (const std::string_view field : core::split(fields, ",")) {
        if (field == "first_name") person[field] = account.firstName;
        if (field == "installed") person[field] = true;
    }
    return person;
}

}  // namespace

void FakeSocial::start() {
    if (isBroken) throw core::Error("The social network can't start on this device");
}

/// The network remembers who is logged in, as it does on a phone.
const FakeSocial::Account* FakeSocial::account() const {
    const Value* id = _stores->open(SOCIAL_STORE)->find(WHO);
    const auto found = std::ranges::find(accounts, id ? id->text() : "", &Account::id);
    return isThere && found != accounts.end() ? &*found : nullptr;
}

void FakeSocial::setAccount(const std::string& id) {
    Store* store = _stores->open(SOCIAL_STORE);
    store->set(WHO, id);
    store->flush();
}

void FakeSocial::logIn(const std::vector<std::string>& permissions, Callback<Login> done) {
    Question question{"Test network", "Who are you?", {}};
    for (const Account& account : accounts) question.buttons.push_back(account.firstName);
    question.buttons.insert(question.buttons.end(), {"Cancel", "Fail"});
    const auto answered = [=, this](const Answer& answer) {
        Login login = logInBy(answer.button);
        login.permissions = permissions;
        done(login);
    };
    _prompt->ask(question, on(this, answered)).detach();
}

/// After the people comes "Cancel", and then "Fail".
Login FakeSocial::logInBy(int button) {
    const int people = static_cast<int>(accounts.size());
    if (button == people + 1) return {Login::Result::CANCELLED};
    if (button < 1 || button > people) return {Login::Result::FAILED};
    setAccount(accounts[button - 1].id);
    return session().value_or(Login{});
}

void FakeSocial::logOut() { setAccount(""); }

std::optional<Login> FakeSocial::session() const {
    const Account* me = account();
    if (!me) return {};
    return Login{Login::Result::SUCCESS, me->id, join("token-of-", me->id), _time->now() + 60 * DAY};
}

std::optional<std::string> FakeSocial::firstName() const {
    return account() ? std::optional(account()->firstName) : std::nullopt;
}

Job FakeSocial::ask(std::string_view path, std::string_view wanted, Callback<GraphReply> done) {
    return _time->after(replyMilliseconds,
                        on(this, [=, this, path = std::string(path), wanted = std::string(wanted)] {
                            done(reply(path, wanted));
                        }));
}

GraphReply FakeSocial::reply(std::string_view path, std::string_view wanted) const {
    if (!error.empty()) return {{}, errorCode, error};
    const Account* me = account();
    if (!me) return {{}, 1, "Nobody is logged in"};
    if (path == "/me") return {describe(*me, wanted)};
    Value::List friends;
    for (const Account& other : accounts)
        if (&other != me) friends.push_back(describe(other, wanted));
    if (_backend) {
        FakeFriends::settleIn(*_backend);
        for (const auto& other : FakeFriends::all())
            friends.push_back(describe({other.id, other.firstName}, wanted));
    }
    return {Value::record({{"data", std::move(friends)}})};
}

void FakeSocial::share(const Share& share, Callback<Shared> done) {
    const std::string what = share.picture.empty() ? share.link : join("A picture ", share.hashtag);
    const auto answered = [=, this](const Answer& answer) {
        const bool isShared = answer.button == 1;
        if (isShared && !share.picture.empty()) _files->write("shared.png", share.picture);
        done(isShared ? Shared::YES : answer.button == 3 ? Shared::FAILED : Shared::CANCELLED);
    };
    _prompt->ask({"Test network", what, {"Share", "Cancel", "Fail"}}, on(this, answered)).detach();
}

}  // namespace platform
