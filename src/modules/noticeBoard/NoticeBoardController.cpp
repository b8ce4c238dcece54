/*
 * Requests the notices whenever the board comes onto the stage, and hands the model's sorted list
 * to the view when the model reports that there are some.
 */
#include "modules/noticeBoard/NoticeBoardController.h"

#include "data/DataManager.h"

namespace game {

void NoticeBoardController::initialize() {
    view()->addEventListener("addedToStage", this, [this] {
        model()->request("getNotice", Value::dictionary({{"user_id", DataManager::userData->id}}));
    });
    view()->addEventListener("removedFromStage", view(), &NoticeBoardView::closeWindow);
    model()->addEventListener("fillNoticeBoard", this, [this] { view()->fillData(model()->allNoticeData()); });
}

}
