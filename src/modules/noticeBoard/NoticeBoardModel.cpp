#include "modules/noticeBoard/NoticeBoardModel.h"

#include "server/MessageTypes.h"

namespace game {

void NoticeBoardModel::initialize() {
    addService("getNotice", NoticeBoardCmd::GET_NOTICE, &NoticeBoardModel::onNotices);
}

void NoticeBoardModel::onNotices(const Value& reply) {
    std::vector<Ref<NoticeBoardVO>> notices;
    if (const Array* const list = reply["list"].asArray())
        for (const Value& entry : list->items)
            if (auto notice = toRecord<NoticeBoardVO>(entry))
                notices.push_back(std::move(notice));
    std::ranges::stable_sort(notices, {}, [](const Ref<NoticeBoardVO>& notice) { return notice->order; });
    _allNoticeData.assign(notices.begin(), notices.end());
    if (!notices.empty())
        dispatchEventWith("fillNoticeBoard");
}

}
