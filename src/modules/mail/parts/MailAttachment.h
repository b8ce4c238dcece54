#pragma once

#include "modules/mail/MailRecords.h"
#include "ui/rewards/GoodsCardItremRenderer.h"

namespace game {

/// What came with a letter: a card, item or pet, whose tip a tap shows, or an amount of something else.
class MailAttachment : public Control {
public:
    MailAttachment() { setSize(330, BaseCardItemRenderer::faceHeight); }
    void setLetter(const MailInfoData& letter);

protected:
    void initialize() override;

private:
    Ref<GoodsCardItremRenderer> _goods;
    Ref<Image> _icon;
    Ref<CustomLabel> _amount;
};

}
