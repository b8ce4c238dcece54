/*
 * Lets the two guild texts be edited and sends them together in one bubbling event. Sending does
 * not close the window: settle listens for the model's result, and that removes it, while cancel
 * removes it at once. setData may come before or after initialize, since the family is kept and
 * shown as soon as the inputs exist.
 */
#include "modules/corps/members/CorpsUpdataInnerDescPopup.h"

#include "ui/controls/Parts.h"

namespace game {

CorpsUpdataInnerDescPopup::CorpsUpdataInnerDescPopup() : Popup(POPUP_TWO) {
    setIsHasCloseButton(false);
}

// To be called once per model, as each call adds another listener.
void CorpsUpdataInnerDescPopup::settle(CorpsModel& model) {
    model.addEventListener("updateDescInnerResult", this, [this] { removeFromParent(); });
}

void CorpsUpdataInnerDescPopup::initialize() {
    Popup::initialize();
    const Ref<Image> ground = putPicture(*this, "ArmyGroup/corpsBg", "modulesUI5", 20, 20);
    ground->setSize(width() - 40, height() - 40);
    ground->setAlpha(0.5);
    _txtDesc = addInput("corps_shezhixuanyan", "corps_qingshuru40", 40);
    _txtInnerDesc = addInput("corps_shezhigonggao", "corps_qingshurugonggao40", 226);
    const Ref<CustomButton> cancel =
        putButton(*this, CustomButton::RED48, text("quxiao"), {this, [this] { removeFromParent(); }});
    const Ref<CustomButton> ok =
        putButton(*this, CustomButton::BLUE48, text("queding"), {this, &CorpsUpdataInnerDescPopup::send});
    placeAnswers(*cancel, *ok, 90, 30, 150);
    // Shows a family that was handed over before the inputs existed.
    setData(_family);
}

Ref<PromptInput> CorpsUpdataInnerDescPopup::addInput(const char* captionKey, const char* promptKey, double y) {
    // The caption stands 30 above its input, which is 146 high: with y = 40 the input spans 70 to
    // 216, and the next caption starts at 226.
    putLabel(*this, {20, 0xFF9900}, text(captionKey), 44, y);
    Ref<PromptInput> input = put(*this, make<PromptInput>(promptKey), 40, y + 30);
    input->setMultiLine(true);
    input->setSize(width() - 80, 146);
    return input;
}

void CorpsUpdataInnerDescPopup::setData(const Ref<CorpsFamilyVO>& family) {
    _family = family;
    // Without inputs the family is just remembered. A null family leaves the typed texts as they
    // are.
    if (!_txtDesc || !family)
        return;
    _txtDesc->setText(family->desc);
    _txtInnerDesc->setText(family->inner_desc);
}

void CorpsUpdataInnerDescPopup::send() {
    dispatchEventWith("updateDescInnerRequest", true,
                      Value::dictionary({{"desc", _txtDesc->text()}, {"inner_desc", _txtInnerDesc->text()}}));
}

}
