#pragma once

#include "core/Module.h"
#include "modules/noticeBoard/NoticeBoardController.h"

namespace game {

/// The operators' announcements, shown once at the start and whenever the player asks.
class NoticeBoardModule : public ModuleOf<NoticeBoardModel, NoticeBoardView, NoticeBoardController> {
public:
    static constexpr const char* NAME = "noticeBoard";
};

}
