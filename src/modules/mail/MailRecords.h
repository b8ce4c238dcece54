#pragma once

#include "core/Engine.h"
#include "engine/base/Record.h"

namespace game {

/// A letter to the player.
struct MailInfoData : Record {
    /// In `status`: the sender takes no answers.
    static constexpr int NO_REPLY = 3;

    std::int32_t id;
    std::string src_name;
    std::string mtitle;
    /// 1 once it was read.
    std::int32_t mtype;
    /// May carry tags; a backslash and an "n" break the line.
    std::string text;
    std::int32_t status;
    /// A kind of `MailTypeData`; 0 for nothing.
    std::int32_t attachment_type;
    /// The item, card or pet.
    std::int32_t attachment_value;
    std::int32_t attachment_num;
    /// 1 once it was accepted.
    std::int32_t attachment_status;

    bool isRead() const { return mtype != 0; }
    bool hasAttachment() const { return attachment_type > 0; }
    bool holdsAttachment() const { return hasAttachment() && attachment_status == 0; }
    bool needsAttention() const { return !isRead() || holdsAttachment(); }
};
BOOST_DESCRIBE_STRUCT(MailInfoData, (Record),
                      (id, src_name, mtitle, mtype, text, status, attachment_type, attachment_value, attachment_num,
                       attachment_status))

/// What is in the player's mailbox, and whom he may want to write to.
struct MailboxVO : Record {
    std::vector<Ref<MailInfoData>> mailInfoVO;
    /// Each has a `nick_name`.
    Ref<Array> friendInfo;
};
BOOST_DESCRIBE_STRUCT(MailboxVO, (Record), (mailInfoVO, friendInfo))

}
