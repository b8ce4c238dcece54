#pragma once

#include "engine/lists/Collection.h"
#include "modules/scene/NavitionData.h"
#include "server/ServerModel.h"
#include "ui/buildings/SceneBuild.h"

namespace game {

/// The city's buildings and the entries of its navigation bar, and the messages by which the server changes the
/// player's values and tells that something waits for the player.
///
/// The service "updateOrder" asks for the current stamina.
///
/// Events: "LackOfGold" when the server refused something for want of garnets.
class SceneModel : public ServerModel {
public:
    SceneModel();
    void initialize() override;

    /// Their places count from the corner of the city's picture.
    static std::vector<Ref<SceneBuildData>> buildings();
    /// Of `NavitionData`.
    const Ref<Collection>& navitionListCollection() const { return _navitionListCollection; }
    Ref<NavitionData> getNavitionDataByName(const std::string& name) const;
    /// Marks an entry for the player to see. For an unknown key there is only a line in the log.
    void setFlag(const std::string& name, int flag);

private:
    void updateUserInfo(const Value& news);
    void addUserInfo(const Value& news);
    void newNotification(const Value& news);
    void onlineActivityFlag(const Value& news);
    void updateOrder(const Value& reply);

    const Ref<Collection> _navitionListCollection;
};

}
