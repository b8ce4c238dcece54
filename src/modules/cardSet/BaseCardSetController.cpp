/*
 * Wires the editor's events to the model: adding and removing a card call it directly, undo and
 * redo pass only a direction, and the rest are forwarded as services.
 */
#include "modules/cardSet/BaseCardSetController.h"

namespace game {

void BaseCardSetController::initialize() {
    view()->addEventListener("AddCard", model(), &CardSetModel::addCardToKit);
    view()->addEventListener("RemoveCard", model(), &CardSetModel::removeCardFromKit);
    view()->addEventListener("OperateCard", this,
                             [this](Event&, const Value& step) { model()->operateCard(step["operateType"].text()); });
    forward("SaveCard", "addCard");
    forward("ChangeKit", "changeKit");
    forward("AutoChooseCard", "autoChooseCard");
}

}
