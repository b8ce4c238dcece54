/*
 * Ties MidasTouchView to MidasTouchModel by type; the events between them are connected in
 * initialize.
 */
#pragma once

#include "core/Controller.h"
#include "modules/midasTouch/MidasTouchModel.h"
#include "modules/midasTouch/MidasTouchView.h"

namespace game {

class MidasTouchController : public ControllerOf<MidasTouchView, MidasTouchModel> {
protected:
    void initialize() override;
};

}
