#pragma once

#include "core/Controller.h"
#include "modules/luckyDraw/LuckyDrawModel.h"
#include "modules/luckyDraw/LuckyDrawView.h"

namespace game {

/// Keeps the board and the city's button up to date with the draw.
class LuckyDrawController : public ControllerOf<LuckyDrawView, LuckyDrawModel> {
protected:
    void initialize() override;

private:
    void onDraw();
    void onRequestEnd(const std::string& service);
};

}
