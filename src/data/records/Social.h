#pragma once

#include "data/ActionResult.h"

namespace game {

struct TaskData : Record {
    std::int32_t task_id;
    std::string task_name;
    /// Rewards and status come from the server.
    Ref<Array> task_reward;
    /// 0 for a main task.
    std::int32_t task_type;
    std::int32_t task_status;
    std::string task_desc;
    std::string target_detail;
    /// Where its button leads: a feature, and after "|" what to show there.
    std::string task_goto;
};
BOOST_DESCRIBE_STRUCT(TaskData, (Record),
                      (task_id, task_name, task_reward, task_type, task_status, task_desc, target_detail, task_goto))

struct AchievementData : Record {
    std::int32_t ach_type_id;
    std::int32_t ach_class_id;
    std::string ach_type_name;
    std::string ach_title;
    /// With places that the list fills by `ach_type_mode_id`.
    std::string ach_target;
    std::string ach_info;
    std::int32_t ach_type_mode_id;
};
BOOST_DESCRIBE_STRUCT(AchievementData, (Record),
                      (ach_type_id, ach_class_id, ach_type_name, ach_title, ach_target, ach_info, ach_type_mode_id))

/// A kind of mail, by what is attached.
struct MailTypeData : Record {
    std::int32_t id;
    std::string name;
    std::string res;
};
BOOST_DESCRIBE_STRUCT(MailTypeData, (Record), (id, name, res))

/// A post for a social network.
struct ShareData : Record {
    std::string id;
    std::string name;
    std::string caption;
    std::string link;
    std::string picture;
};
BOOST_DESCRIBE_STRUCT(ShareData, (Record), (id, name, caption, link, picture))

/// A web page outside the game.
struct LinkData : Record {
    std::string name;
    std::string host;
};
BOOST_DESCRIBE_STRUCT(LinkData, (Record), (name, host))

/// An icon within texts: the picture for "#!g#".
struct AddImageLabelData : Record {
    std::string type;
    std::string res;
};
BOOST_DESCRIBE_STRUCT(AddImageLabelData, (Record), (type, res))

/// A web button of the settings window.
struct SettingConfigData : Record {
    std::int32_t id;
    std::string label;
    std::string url;
};
BOOST_DESCRIBE_STRUCT(SettingConfigData, (Record), (id, label, url))

/// What sharing brings today, and what will be posted.
struct WeiboConfirm : Record {
    Ref<ActionResult> actionresult;
    std::int32_t num;
    std::int32_t sivler;
    std::string content;
    std::string url;
    std::int32_t type;
};
BOOST_DESCRIBE_STRUCT(WeiboConfirm, (Record), (actionresult, num, sivler, content, url, type))

}
