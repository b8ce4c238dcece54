#pragma once

#include "core/Controller.h"
#include "modules/noticeBoard/NoticeBoardModel.h"
#include "modules/noticeBoard/NoticeBoardView.h"

namespace game {

/// Asks for the notices each time the board is shown.
class NoticeBoardController : public ControllerOf<NoticeBoardView, NoticeBoardModel> {
protected:
    void initialize() override;
};

}
