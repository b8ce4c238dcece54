/*
 * Draws one cell of the hall's room list. The background, picture and labels are created once in
 * initialize, and commitData refills them from the room that the cell currently holds. Whatever
 * depends on the content, such as the size of the name or the place of the right-hand labels, is
 * therefore worked out anew in commitData.
 */
#include "modules/rooms/CommonHallRoomItemRenderer.h"

#include "data/DataManager.h"
#include "ui/cards/CardPictures.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

constexpr double margin = 16;
constexpr double textLeft = 92;
constexpr Rectangle pictureArea{margin, 16, 60, 60};

}

void CommonHallRoomItemRenderer::initialize() {
    putPicture(*this, "copy/room-bg", "modulesUI")->setSize(WIDTH, HEIGHT);
    _picture = put(*this, make<Image>(), 0, 0);
    const auto addLabel = [this](int size, std::uint32_t color, double x, double y) {
        const auto label = putLabel(*this, {size, color}, {}, x, y);
        return label;
    };
    _owner = addLabel(24, 0xFFBB17, textLeft, 16);
    _level = addLabel(20, 0xFFFFFF, textLeft, 48);
    _id = addLabel(18, 0xD8CFF8, margin, 98);
    _players = addLabel(20, 0xFFFFFF, 0, 48);
    _status = addLabel(20, 0xFFFFFF, 0, 96);
}

std::string CommonHallRoomItemRenderer::pictureOf(const RoomUnitVO& room) {
    if (room.copyId <= 0)
        return "arena/" + room.roomType;
    // A copy that is not found gives an empty picture name instead of a null dereference.
    const Ref<CopyData> copy = DataManager::getCopyByID(room.copyId);
    return copy ? "copy/icon-" + copy->iconId : "";
}

void CommonHallRoomItemRenderer::commitData() {
    const auto room = data().as<RoomUnitVO>();
    if (!room)
        return;
    showPicture(*_picture, ResourceManager::instance().findTexture(pictureOf(*room), "modulesUI"));
    centerIn(*_picture, pictureArea);
    _owner->setText(room->ownerName);
    // The name has 290 - 92 - 16 = 182 to itself before it is made smaller.
    shrinkToFit(*_owner, WIDTH - textLeft - margin);
    _level->setText("Lvl." + std::to_string(room->ownerLevel));
    _id->setText("ID: " + std::to_string(room->id));
    _players->setText(std::to_string(room->curNum) + '/' + std::to_string(room->maxNum));
    // The status is text: exactly "1" means fighting, and any other value is shown as still
    // preparing.
    const bool isFighting = room->roomStatus == "1";
    _status->setTextFormat(20, isFighting ? 0xFFFFFF : 0x96FF00);
    _status->setText(text(isFighting ? "copy_zhandouzhong" : "copy_zhunbeizhong"));
    for (const Ref<CustomLabel>& label : {_players, _status}) {
        // The width is that of the new text only after validating; the right edge then lies at 290
        // - 16 = 274.
        label->validate();
        label->setX(WIDTH - margin - label->width());
    }
}

}
