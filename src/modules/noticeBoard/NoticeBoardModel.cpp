/*
 * Fetches the notices and keeps them sorted by their order; those with equal order stay as the
 * server sent them.
 */
#include "modules/noticeBoard/NoticeBoardModel.h"

#include "server/MessageTypes.h"

namespace game {

void NoticeBoardModel::initialize() {
    addService("getNotice", NoticeBoardCmd::GET_NOTICE, &NoticeBoardModel::onNotices);
}

void NoticeBoardModel::onNotices(const Value& reply) {
    _allNoticeData = toRecords<NoticeBoardVO>(reply["list"]);
    std::ranges::stable_sort(_allNoticeData, {}, &NoticeBoardVO::order);
    // An empty reply is stored but not announced, so the view is not refilled.
    if (!_allNoticeData.empty())
        dispatchEventWith("fillNoticeBoard");
}

}
