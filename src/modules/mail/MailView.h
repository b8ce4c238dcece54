#pragma once

#include "engine/lists/List.h"
#include "engine/lists/ScrollText.h"
#include "modules/mail/MailModel.h"
#include "modules/mail/parts/MailAttachment.h"
#include "modules/mail/parts/WriteWin.h"
#include "ui/controls/TapPause.h"
#include "ui/windows/Window.h"

namespace game {

/// The letters on the left, the chosen one on the right. A letter is opened as soon as it is shown.
///
/// Events: "openMail", "getMailReward" and "deleteMail" with {id} of the shown letter; "sendMail" with {name, title,
/// content}.
class MailView : public ViewOf<Window, MailModel> {
public:
    MailView() : ViewOf("mail") {}

    /// The list is a new one. The letter that is read is chosen again, or else the place that was chosen before,
    /// whichever letter has it now.
    void selectAgain();
    void setFriend(const Ref<Array>& friends) { _writeWin->setFriList(friends); }
    /// Its attachment was accepted.
    void closeRwardIcon(const Ref<MailInfoData>& letter);
    /// Shows no letter.
    void remove() { _letters->setSelectedIndex(-1); }
    /// Closes the compose window after this letter was sent, unless another one was begun since then.
    void changeWriteWin(const Value& letter);

protected:
    void initialize() override;
    void onAddedToStage() override;
    void onClose() override;

private:
    void addLetters();
    void addReading();
    void addButtons();
    Ref<MailInfoData> letter() const { return _letters->selectedItem().as<MailInfoData>(); }

    void onSelected();
    void show(const MailInfoData& letter);
    void showAttachment(const MailInfoData& letter);
    void clear();
    /// Sends an event about the shown letter.
    void tell(const char* event);
    void erase();
    void compose();
    void reply();

    const Ref<WriteWin> _writeWin = make<WriteWin>();
    /// The place chosen last.
    int _selectIndex = -1;
    /// The letter that is read there, since the window was opened.
    std::int32_t _readId = 0;
    /// A new list has chosen a letter by itself.
    TapPause _afterSelecting{0.5};
    Ref<List> _letters;
    Ref<CustomLabel> _count;
    Ref<CustomLabel> _subject;
    Ref<CustomLabel> _sender;
    Ref<ScrollText> _text;
    Ref<MailAttachment> _attachment;
    Ref<CustomButton> _btnDelete;
    Ref<CustomButton> _btnAccept;
    Ref<CustomButton> _btnReply;
};

}
