/*
 * Shows the guild, the player's standing and the member list in three panels, and opens the
 * pop-ups that belong to them. initialize builds everything with placeholders and hidden buttons;
 * the model's openUserFamilyResult then brings a reply to setData, which stores it and refills all
 * panels. Buttons send bubbling requests or open pop-ups, and the answers come back through the
 * listeners set in listenToModel. A tap on a member opens one shared menu, whose visibility goes
 * together with the list's selection.
 */
#include "modules/corps/members/CorpsUserWin.h"

#include "engine/lists/LinearLayout.h"
#include "modules/corps/members/CorpsPlayerItemRenderer.h"
#include "ui/alerts/CustomAlert.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

constexpr double leftWidth = 344;
constexpr Rectangle familyArea{0, 0, leftWidth, 300};
constexpr Rectangle playerArea{0, 308, leftWidth, 252};
// The areas are 8 apart: 344 + 8 = 352 across, 300 + 8 = 308 down. Both columns end at 560, so a
// change to one height needs the other adjusted.
constexpr Rectangle memberArea{352, 0, 548, 560};
constexpr double lineTop = 14;
constexpr double lineHeight = 27;

/// Lines of a caption and its value, which tell that they wait for it.
std::array<Ref<CustomLabel>, 4> putLines(Container& panel, double x, const std::array<std::string, 4>& captions) {
    std::array<Ref<CustomLabel>, 4> values;
    for (std::size_t i = 0; i < values.size(); ++i) {
        // The four lines stand at 14, 41, 68 and 95.
        const double y = lineTop + static_cast<double>(i) * lineHeight;
        const Ref<CustomLabel> caption = putLabel(panel, {18, 0xFF9900}, captions[i], x, y);
        // The caption must be measured now, because its value is placed right behind it.
        caption->validate();
        values[i] = putLabel(panel, {18}, "loading...", x + caption->width() + 4, y);
    }
    return values;
}

void showLines(const std::array<Ref<CustomLabel>, 4>& lines, const std::array<std::string, 4>& values) {
    for (std::size_t i = 0; i < lines.size(); ++i) {
        lines[i]->setText(values[i]);
        // Values start at different places, as their captions differ in width. One at x = 200 gets
        // 344 - 10 - 200 = 134, which leaves 10 free at the panel's edge.
        shrinkToFit(*lines[i], leftWidth - 10 - lines[i]->x());
    }
}

}

void CorpsUserWin::initialize() {
    addFamilyPanel();
    addPlayerPanel();
    addMemberPanel();
    _menu->setVisible(false);
    _menu->addEventListener("onClickSussec", this, &CorpsUserWin::closeMenu);
    // Added after the panels, so that the menu lies above them.
    addChild(_menu);
    listenToModel();
}

Ref<CustomButton> CorpsUserWin::addButton(Container& panel, const char* style, const char* labelKey,
                                          const Rectangle& place, Callback<> onTap) {
    Ref<CustomButton> button = putButton(panel, style, text(labelKey), place.x, place.y, std::move(onTap));
    button->setWidth(place.width);
    // Buttons start hidden. showButtons reveals them after setData has stored _data, which
    // handlers such as leave and editNotices read without a check.
    button->setVisible(false);
    return button;
}

void CorpsUserWin::addFamilyPanel() {
    const auto panel = put(*this, make<Panel>(Panel::PANEL_TWO), familyArea);
    // A finished tap on this panel dismisses the member menu, as does one on the player's panel.
    panel->addEventListener(TouchEvent::type, this, [this](TouchEvent& event) {
        if (event.touch.phase == TouchPhase::Ended)
            closeMenu();
    });
    put(*panel, _badge, 8, 10)->setSize(110, 110);
    _familyLines = putLines(*panel, 126,
                            {text("corps_juntuanmingchen"), text("corps_juntuanLv") + "：", text("corps_juntuanrenshu"),
                             text("corps_juntuanzhang")});
    putLabel(*panel, {18, 0xFF9900}, text("corps_juntuangonggao"), 14, 128);
    // The bulletin fills the rest of the panel: 152 + (300 - 160) = 292, which leaves 8 at the
    // bottom.
    put(*panel, _txtBulletin, 6, 152)->setSize(familyArea.width - 12, familyArea.height - 160);
    _txtBulletin->setFormat(textFormat(18));
    _txtBulletin->setPadding({4, 8, 4, 8});
}

void CorpsUserWin::addPlayerPanel() {
    const auto panel = put(*this, make<Panel>(Panel::PANEL_TWO), playerArea);
    panel->addEventListener(TouchEvent::type, this, [this](TouchEvent& event) {
        if (event.touch.phase == TouchPhase::Ended)
            closeMenu();
    });
    putPicture(*panel, "copy/head-" + std::to_string(DataManager::userData->sex), "modulesUI", 28, 18);
    _lblPlayer = putLabel(*panel, {18, 0xFFFFFF, {.bold = true}}, "loading...", 0, 98);
    _playerLines = putLines(*panel, 150,
                            {text("corps_gerendengji"), text("corps_juntuanzhiwei"), text("corps_juntuangongxian"),
                             text("corps_juntuanzhangong")});
    // The row of buttons fills 8 to 336 of the 344: 8 to 104, 108 to 238 and 242 to 336.
    constexpr double y = 200;
    _btnLeave =
        addButton(*panel, CustomButton::RED40, "corps_tuichujuntuan", {8, y, 96, 40}, {this, &CorpsUserWin::leave});
    _btnPromote = addButton(*panel, CustomButton::YELLOW40, "corps_jinsheng", {108, y, 130, 40},
                            {this, [this] { dispatchEventWith("upFamilyPlaceRequest", true); }});
    // Takes the same place as the promotion button. showButtons shows one or the other, depending
    // on whether the player is an officer.
    _btnNotices = addButton(*panel, CustomButton::BLUE40, "corps_gonggaoshezhi", {108, y, 130, 40},
                            {this, &CorpsUserWin::editNotices});
    _btnBadge =
        addButton(*panel, CustomButton::BLUE40, "corps_junhui", {242, y, 94, 40}, {this, &CorpsUserWin::openForge});
}

void CorpsUserWin::addMemberPanel() {
    using Style = CorpsPlayerItemRenderer::Style;
    const auto panel = put(*this, make<Panel>(Panel::PANEL_TWO), memberArea);
    // The captions get the same x as the list below, 5, so that they stand over their columns. The
    // list is 548 - 10 = 538 wide, just as wide as a row.
    CorpsPlayerItemRenderer::putCaptions(*panel, Style::Members, 5, 12);
    _lstMembers->setDataProvider(make<Collection>());
    _lstMembers->setLayout(make<VerticalLayout>());
    _lstMembers->setCellFactory([] { return make<CorpsPlayerItemRenderer>(Style::Members); });
    _lstMembers->addEventListener(TouchEvent::type, this, [this](TouchEvent& event) {
        if (event.touch.phase == TouchPhase::Ended)
            onListTouched(event.touch);
    });
    put(*panel, _lstMembers, 5, 40)->setSize(memberArea.width - 10, 454);
    _btnApplicants = addButton(*panel, CustomButton::YELLOW48, "friendShip_applylist", {216, 502, 155, 48},
                               {this, &CorpsUserWin::openApplicants});
    _btnInvite = addButton(*panel, CustomButton::BLUE48, "corps_yaoqingjiaru", {381, 502, 155, 48},
                           {this, [this] { openPopUp(_invitePopup); }});
    _applicantsFlag = CustomFlag::show(panel.get(), _btnApplicants->x() - 20, _btnApplicants->y() - 15);
}

// Runs once, from initialize. The pop-ups are members that live as long as the window, so they can
// be settled here before they are ever opened.
void CorpsUserWin::listenToModel() {
    _noticesPopup->settle(*model());
    _applyPopup->corpsApplyListWin().settle(*model());
    model()->addEventListener("openUserFamilyResult", this, &CorpsUserWin::setData);
    // The pop-up opens when the answer is there, not when the member is asked for, so it is filled
    // before it appears.
    model()->addEventListener("checkFamilyUserResult", this, [this] {
        _rolePopup->show(*model());
        openPopUp(_rolePopup);
    });
    // The reply also carries the current badge, so the family panel follows it without a new
    // openUserFamilyResult.
    model()->addEventListener("openHuiListResult", this, [this](const Ref<CorpsBadgeReply>& reply) {
        _badgePopup->setData(reply);
        _badge->setData(reply->huid);
    });
    model()->addEventListener("getApplyListResult", this,
                              [this] { _applyPopup->corpsApplyListWin().setFriendNumData(_data->detailInfo); });
}

void CorpsUserWin::onAddedToStage() {
    CorpsPage::onAddedToStage();
    closeMenu();
}

// The guild and the player

void CorpsUserWin::setData(const Ref<CorpsUserReply>& data) {
    // A reply that lacks the guild or the player changes nothing; the earlier data stays on view.
    // Everything below relies on both being present.
    if (!data->detailInfo || !data->userfamily)
        return;
    _data = data;
    // The menu refers to a member of the old list, so it closes before the list is replaced.
    closeMenu();
    showFamily();
    showPlayer();
    showButtons();
    // The menu offers its actions according to the player's own place, which may have changed with
    // this reply.
    _menu->setData(data->userfamily->family_place);
    _lstMembers->dataProvider()->setItems(data->familyInfo);
}

void CorpsUserWin::showFamily() {
    const CorpsFamilyVO& family = *_data->detailInfo;
    _badge->setData(family.huid);
    showLines(_familyLines, {family.family_name, std::to_string(family.level), family.members(), family.owner_name});
    _txtBulletin->setText(family.inner_desc);
}

void CorpsUserWin::showPlayer() {
    const CorpsMemberVO& player = *_data->userfamily;
    _lblPlayer->setText(player.nickname);
    // The name is shrunk first, because centring depends on its final width. 126 is the strip at
    // the left of the panel, below the portrait.
    shrinkToFit(*_lblPlayer, 126);
    centerAcross(*_lblPlayer, 126, 0);
    showLines(_playerLines, {std::to_string(player.level), player.place_name, std::to_string(player.contribute),
                             std::to_string(player.family_score)});
}

// The leader gets a button to dissolve the guild where others get one to leave it. Officers see
// notices, applicants and invitation; everybody else sees the promotion instead.
void CorpsUserWin::showButtons() {
    const CorpsMemberVO& player = *_data->userfamily;
    const bool isLeader = player.family_place == CorpsMemberVO::LEADER;
    _btnLeave->setLabel(text(isLeader ? "corps_jiesangjuntuan" : "corps_tuichujuntuan"));
    _btnLeave->setVisible(true);
    _btnBadge->setVisible(true);
    _btnPromote->setVisible(!player.isOfficer());
    for (const Ref<CustomButton>& button : {_btnNotices, _btnApplicants, _btnInvite})
        button->setVisible(player.isOfficer());
    // With num at 3 an officer's flag gets "3". For num at 0, or for a player who is no officer,
    // it gets an empty text.
    _applicantsFlag->setData(player.isOfficer() && _data->num > 0 ? std::to_string(_data->num) : "");
}

// The menu of a member

void CorpsUserWin::onListTouched(const Touch& touch) {
    // While the menu is open, a tap on the list just closes it, even when it hits another member.
    // The next tap opens it again.
    if (_menu->isVisible())
        return closeMenu();
    const auto member = _lstMembers->selectedItem().as<CorpsMemberVO>();
    // The player himself gets no menu. closeMenu then also takes the selection from his row.
    if (member && !member->isUser())
        openMenu(member, touch.positionIn(this).y);
    else
        closeMenu();
}

void CorpsUserWin::openMenu(const Ref<CorpsMemberVO>& member, double y) {
    _menu->setCorpsCheckData(member);
    // The menu opens downwards from the tap if there is room, else upwards. In a window 560 high
    // with a menu of 200, a tap at 300 gives 300 to 500, while one at 400 would reach 600, so the
    // menu spans 200 to 400.
    const bool fitsBelow = y + _menu->height() <= height();
    _menu->setPosition(memberArea.x + centered(memberArea.width, _menu->width()) + 50,
                       fitsBelow ? y : y - _menu->height());
    _menu->setVisible(true);
}

void CorpsUserWin::closeMenu() {
    _menu->setVisible(false);
    // Dropping the selection lets the same member be chosen again and takes the mark off his row.
    _lstMembers->setSelectedIndex(-1);
}

// What the buttons do

void CorpsUserWin::openApplicants() {
    // The pop-up opens at once, and its list follows when the request is answered.
    openPopUp(_applyPopup);
    dispatchEventWith("getApplyListRequest", true);
}

void CorpsUserWin::openForge() {
    openPopUp(_badgePopup);
    dispatchEventWith("openHuiListRequest", true);
}

void CorpsUserWin::editNotices() {
    // Filled anew at each opening, so texts typed earlier and then cancelled do not come back.
    _noticesPopup->setData(_data->detailInfo);
    openPopUp(_noticesPopup);
}

void CorpsUserWin::leave() {
    // The place decides just the question. Leaving and dissolving send the same
    // getOutFamilyRequest, and nothing is sent before the question is confirmed.
    const bool isLeader = _data->userfamily->family_place == CorpsMemberVO::LEADER;
    CustomAlert::ask(*this, text(isLeader ? "corps_quedingjiesang" : "corps_quedingtuichu"),
                     {this, [this] { dispatchEventWith("getOutFamilyRequest", true); }});
}

}
