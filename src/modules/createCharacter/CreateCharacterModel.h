#pragma once

#include "server/ServerModel.h"

namespace game {

/// Draws names, and asks the server for the character.
class CreateCharacterModel : public ServerModel {
public:
    enum Sex { Female = 0, Male = 1 };

    void initialize() override;
    /// The service "createCharacter" takes the name and the sex; account and device are added here.
    static Value makeRequest(const std::string& name, int sex);
    std::string randomName(int sex) const;

private:
    /// After a refusal the player tries another name.
    void onCreated(const Value& reply);

    std::vector<std::string> _femaleName;
    std::vector<std::string> _maleName;
};

}
