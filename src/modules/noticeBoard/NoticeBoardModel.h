#pragma once

#include "modules/noticeBoard/NoticeBoardVO.h"
#include "server/ServerModel.h"

namespace game {

/// The notices of the latest reply. The server decides which are new.
///
/// Events: "fillNoticeBoard" when there are notices to show.
class NoticeBoardModel : public ServerModel {
public:
    void initialize() override;
    /// In the order in which they are shown.
    const std::vector<Ref<NoticeBoardVO>>& allNoticeData() const { return _allNoticeData; }

private:
    void onNotices(const Value& reply);

    std::vector<Ref<NoticeBoardVO>> _allNoticeData;
};

}
