/*
 * Keeps player accounts as dictionaries in the world state's "accounts" list and answers the web
 * services that create, check and name them. A guest account starts with an id and a device; a
 * name, e-mail, salt and password hash are added when it is bound, while a sign-up has them from
 * the start. The sign-up, login, guest and binding services reply with the account's id or a
 * negative code as plain text. The game login is a separate step: it takes such an id with a
 * signature and joins fields of loginResult with colons.
 */
#include "sandbox/web/Accounts.h"

#include "engine/formats/Json.h"
#include "engine/formats/Md5.h"
#include "sandbox/web/Web.h"

#include <array>
#include <stdexcept>

#include <boost/algorithm/hex.hpp>
#include <openssl/crypto.h>
#include <openssl/evp.h>
#include <openssl/rand.h>

using namespace engine;

namespace sandbox {

namespace accounts {

namespace {

constexpr int wrong = -2;
constexpr int taken = -3;
// The same number as taken, but the two cannot be confused: only logIn returns this one and only
// setName the other.
constexpr int unknown = -3;
constexpr int mismatch = -4;

// Derives 32 bytes with scrypt and writes them as 64 hex digits. The cost numbers are not stored
// beside the hash, so changing any of them makes every stored password fail to match.
std::string hashOf(const std::string& password, const std::string& salt) {
    std::array<unsigned char, 32> key{};
    // The salt goes in as the 32 hex characters that the record holds, not as the 16 bytes behind
    // them; setName and logIn must both pass it in that form.
    const auto* saltBytes = reinterpret_cast<const unsigned char*>(salt.data());
    if (EVP_PBE_scrypt(password.data(), password.size(), saltBytes, salt.size(), 1 << 14, 8, 1, 0, key.data(),
                       key.size()) != 1)
        throw std::runtime_error("cannot hash a password");
    return boost::algorithm::hex(std::string(key.begin(), key.end()));
}

std::string newSalt() {
    std::array<unsigned char, 16> salt{};
    if (RAND_bytes(salt.data(), static_cast<int>(salt.size())) != 1)
        throw std::runtime_error("no random numbers");
    return boost::algorithm::hex(std::string(salt.begin(), salt.end()));
}

/// The account with this value in this field; absent when there is none.
Value find(const World& world, std::string_view field, const std::string& text) {
    for (const Value& account : world.state.list("accounts"))
        if (account[field].toText() == text)
            return account;
    return {};
}

Value create(World& world) {
    std::vector<Value>& all = world.state.list("accounts");
    // The size is read before the new record is added, so the first account gets 1001 and the
    // third 1003. Ids stay unique as long as nothing is taken out of the list.
    return all.emplace_back(Value::dictionary({{"id", static_cast<int>(1001 + all.size())}}));
}

/// Gives the account a name; 0 or an error code.
int setName(World& world, const Value& account, const std::string& name, const std::string& password,
            const std::string& email) {
    // The game login's reply is separated by colons.
    if (name.empty() || password.empty() || name.find(':') != name.npos)
        return wrong;
    // Compares with every account, guests that were named later included. The record is touched
    // only after both checks, so a refused name changes nothing.
    if (!find(world, "name", name).isAbsent())
        return taken;
    const std::string salt = newSalt();
    Dictionary& record = *account.asDictionary();
    record.set("name", name);
    record.set("email", email);
    record.set("salt", salt);
    record.set("hash", hashOf(password, salt));
    return 0;
}

// A guest with id 1001 is shown as "Vexa1001".
std::string nameOf(const Value& account) {
    return account["name"].isAbsent() ? "Vexa" + account["id"].toText() : account["name"].toText();
}

}

int signUp(World& world, const std::string& name, const std::string& password, const std::string& email) {
    // The fields are gathered in a draft first, because create adds to the list at once: a refused
    // sign-up leaves no nameless account behind and uses up no id.
    const Value draft = Value::dictionary();
    if (const int error = setName(world, draft, name, password, email))
        return error;
    const Value account = create(world);
    for (const auto& [key, value] : draft.asDictionary()->fields)
        account.asDictionary()->set(key, value);
    return account["id"].toInt();
}

int logIn(World& world, const std::string& name, const std::string& password) {
    if (name.empty() || password.empty())
        return wrong;
    const Value account = find(world, "name", name);
    if (account.isAbsent())
        return unknown;
    const std::string& stored = account["hash"].text();
    const std::string given = hashOf(password, account["salt"].text());
    // The sizes are compared first since CRYPTO_memcmp reads the same number of bytes from both
    // texts; its running time does not depend on where they differ.
    const bool matches = stored.size() == given.size() && CRYPTO_memcmp(stored.data(), given.data(), given.size()) == 0;
    return matches ? account["id"].toInt() : mismatch;
}

// Gathers the login's fields with their defaults, then lets the state's "login" entries replace
// those of the same name. The account should exist: gameLogin checks that before it calls.
Value loginResult(const World& world, const std::string& id) {
    constexpr int createCharacter = 1;
    constexpr int enterGame = 2;
    // The world has one player, so this does not depend on the account: without a player name the
    // status is 1, otherwise 2.
    const bool hasCharacter = !world.state.get("player.playerName").text().empty();
    const Value account = find(world, "id", id);
    const Value result = Value::dictionary({{"status", hasCharacter ? enterGame : createCharacter},
                                            {"user_id", world.state.get("player.id")},
                                            {"user_name", nameOf(account)},
                                            {"p_name", nameOf(account)},
                                            {"p_uid", id},
                                            {"p_status", account["name"].isAbsent() ? "1" : "0"},
                                            {"server_id", 1},
                                            {"b_new_version", 0},
                                            {"b_force_update", 0},
                                            {"updateUrl", world.webHost + "/pages/update"}});
    // A developer's own idea of the login: a ban, a new version.
    for (const auto& [key, value] : world.state.get("login").asDictionary()->fields)
        result.asDictionary()->set(key, value);
    return result;
}

}

namespace {

using namespace accounts;

WebReply signUpService(World& world, const WebRequest& request) {
    return {
        std::to_string(signUp(world, request.field("username"), request.field("password"), request.field("email")))};
}

WebReply logInService(World& world, const WebRequest& request) {
    return {std::to_string(logIn(world, request.field("username"), request.field("password")))};
}

/// Each device has one guest account, which may have got a name since.
WebReply guestService(World& world, const WebRequest& request) {
    const std::string device = request.field("openid");
    // An empty device would otherwise count as a device of its own, shared by all clients that
    // send none.
    if (device.empty())
        return {"-1"};
    Value account = find(world, "device", device);
    if (account.isAbsent()) {
        account = create(world);
        account.asDictionary()->set("device", device);
    }
    return {account["id"].toText()};
}

// Names a guest account in place, so it keeps its id and its device still leads to it. Besides the
// two codes here, setName's -2 and -3 can come back.
WebReply bindService(World& world, const WebRequest& request) {
    constexpr const char* noSuchAccount = "-1";
    constexpr const char* namedAlready = "-4";
    const Value account = find(world, "id", request.field("uid"));
    if (account.isAbsent())
        return {noSuchAccount};
    if (!account["name"].isAbsent())
        return {namedAlready};
    const int error =
        setName(world, account, request.field("username"), request.field("password"), request.field("email"));
    return {error ? std::to_string(error) : account["id"].toText()};
}

WebReply infoService(World& world, const WebRequest& request) {
    const Value account = find(world, "id", request.field("uid"));
    return {json::write(Value::dictionary({{"username", account.isAbsent() ? "" : nameOf(account)}}))};
}

WebReply gameLogin(World& world, const WebRequest& request) {
    const std::string id = request.field("userId");
    // The signature is the MD5 of the id followed directly by the login key, and is checked before
    // the reply tells whether the account exists.
    if (request.field("sign") != md5(id + world.state.get("keys.login").text()))
        return {"fail:0:The login is not signed as it should be."};
    if (find(world, "id", id).isAbsent())
        return {"fail:0:This account does not exist."};
    std::string reply = "ok";
    const Value result = loginResult(world, id);
    // The reply is read by position, so this order matters and other keys set under "login" do not
    // get in. Guest 1001 without a character gives "ok:1:", the player's id, then
    // "Vexa1001:Vexa1001:1001:1:1:0:0:" and the address. Being last, the address may contain
    // colons without shifting another field.
    for (const char* field : {"status", "user_id", "user_name", "p_name", "p_uid", "p_status", "server_id",
                              "b_new_version", "b_force_update", "updateUrl"})
        reply += ':' + result[field].toText();
    return {reply};
}

}

const std::vector<WebService> accountServices = {
    {"/mobile/signup", signUpService},    {"/mobile/login", logInService},
    {"/mobile/openlogin", guestService},  {"/mobile/openaccountreset2", bindService},
    {"/mobile/getinfobyid", infoService}, {"/api/*/ioslogin.php", gameLogin}};

}
