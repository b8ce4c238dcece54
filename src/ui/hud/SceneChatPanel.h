#pragma once

#include "data/records/Chat.h"
#include "ui/controls/CustomLabel.h"
#include "ui/windows/Panel.h"

namespace game {

/// One line with the newest chat message. It belongs to the city; a battle borrows it, gives it the narrower layout,
/// and puts it back.
class SceneChatPanel : public Panel {
public:
    enum Type { SCENE_TYPE, BATTLE_TYPE };

    SceneChatPanel();

    const Ref<ChatContentData>& data() const { return _data; }
    void setData(Ref<ChatContentData> line);
    void setType(Type type);

protected:
    void initialize() override;
    void draw() override;

private:
    void commitLine();

    Ref<ChatContentData> _data;
    Type _type = SCENE_TYPE;
    Ref<Image> _icon;
    Ref<CustomLabel> _line;
};

}
