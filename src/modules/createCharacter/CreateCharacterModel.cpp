/*
 * Reads the female and male names from the nickname XML and draws one on request, with a number
 * behind it. makeRequest joins device and account data with the player's choice, and the reply to
 * that request comes back to onCreated. Agreement and a failed request each become an event of the
 * owner.
 */
#include "modules/createCharacter/CreateCharacterModel.h"

#include "core/Module.h"
#include "core/ResourceManager.h"
#include "engine/base/Random.h"
#include "engine/base/Strings.h"
#include "platform/PlatformManager.h"
#include "server/MessageTypes.h"

namespace game {

namespace {

/// A number after the name makes two players with the same one unlikely.
constexpr std::size_t numbers = 999;

}

void CreateCharacterModel::initialize() {
    addService("createCharacter", LoginCmd::CREATE_CHARACTER, &CreateCharacterModel::onCreated, {.once = ListenerAsks});
    addEventListener(REQUEST_FAILED, this, [this] { owner()->dispatchEventWith("CreateCharacterUnanswered"); });
    const XmlElement names = ResourceManager::instance().getXml("nickname");
    _femaleName = split(names.child("FemaleName").text(), "|");
    _maleName = split(names.child("MaleName").text(), "|");
}

// initialize must have filled the lists first, because an empty one has no entry to draw.
std::string CreateCharacterModel::randomName(int sex) const {
    const std::vector<std::string>& names = sex == Male ? _maleName : _femaleName;
    return names[Random::below(names.size())] + std::to_string(Random::below(numbers));
}

Value CreateCharacterModel::makeRequest(const std::string& name, int sex) {
    const Ref<Dictionary> request = PlatformManager::device().toRequest();
    const ResultData& account = *PlatformManager::login().result();
    request->set("p_uid", account.p_uid);
    request->set("p_name", account.p_name);
    request->set("userName", name);
    request->set("sex_id", sex);
    return request;
}

// A null or refused reply raises no event here, so the owner hears of agreement alone.
void CreateCharacterModel::onCreated(const Value& reply) {
    if (!reply.isNull() && isAgreed(reply))
        owner()->dispatchEventWith("CreateCharacterSuccess");
}

}
