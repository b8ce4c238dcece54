/*
 * Builds the cell of one pack once and refills it from the pack's record at each commit.
 * `initialize` creates every part, even those that many packs don't show; `commitPictures` and
 * `commitButtons` then choose, place and hide them. The choice rests on the pack's number, on
 * whether it has been torn and on whether the tutorial is over. A tap buys nothing by itself: it
 * sends a bubbling event with the table's number of the pack.
 */
#include "modules/shop/tearPackage/TearPackageItemRenderer.h"

#include "data/DataManager.h"
#include "modules/shop/tearPackage/PackagesModel.h"
#include "ui/cards/CardPictures.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

constexpr Rectangle pictureArea{6, 4, 135, 196};
constexpr double textLeft = 152;
constexpr double lineHeight = 27;
constexpr double buttonTop = 126;
constexpr double buttonWidth = 142;
// Left edges of the two button columns: 152, and 152 + 142 + 8 = 302.
constexpr double slots[] = {textLeft, textLeft + buttonWidth + 8};
constexpr double belowButtons = 209;

/// Packs that are also sold by the ten, and not for silver.
bool hasTen(const TearPackageData& package) {
    // Packs 1, 2 and 4 are the ones that keep the silver button.
    return package.package_id == 3 || package.package_id >= 5;
}

bool isTutorialOver() {
    return DataManager::userData->is_newer != 0;
}

/// The first one is cheaper.
bool hasFirstOffer(const TearPackageData& package) {
    // Needs a pack that was torn before, so it never holds together with the picture for a pack's
    // first tear, which needs `isYetTear` to be 0.
    return isTutorialOver() && package.isYetTear != 0 && package.first != 0;
}

}

void TearPackageItemRenderer::initialize() {
    _imgPackage = addPicture(pictureArea.x, pictureArea.y);
    _imgDiscount = addPicture(0, 0);
    _imgFirst = addPicture(0, pictureArea.y + pictureArea.height + 2);
    _imgName = addPicture(textLeft, 0);
    // The three rows stand at 40, 67 and 94, with their stars 2 higher. The stars get their x in
    // `show`, once the text's width is known.
    double y = 40;
    for (Output& output : _outputs) {
        output = {putLabel(*this, {20}, {}, textLeft, y), addPicture(0, y - 2)};
        y += lineHeight;
    }
    _btnSilver = addButton("silver-icon", "shop_buy", {this, [this] { buy(PackagesModel::SILVER); }});
    _btnGold = addButton("red-diamond", "shop_buy", {this, [this] { buy(PackagesModel::GARNETS); }});
    _btnTearTen = addButton("red-diamond", "shop_tearTen", {this, &TearPackageItemRenderer::buyTen});
    // This button keeps the second column. The other two are placed in `commitButtons`, since
    // their columns depend on the pack.
    _btnTearTen->setX(slots[1]);
    _lblTearTen = putLabel(*this, {20, 0xFF0000, {.bold = true}}, text("shop_buyTen"), 0, belowButtons);
    centerAcross(*_lblTearTen, buttonWidth, slots[1]);
    _imgFirstPrice = putPicture(*this, "shop/discount", "modulesUI3");
    _lblFirstPrice = putLabel(*this, {30, 0xFFFFFF, {.bold = true}}, {}, 0, 0);
    _lblFirstPrice->setTouchable(false);
}

Ref<Image> TearPackageItemRenderer::addPicture(double x, double y) {
    const auto picture = put(*this, make<Image>(), x, y);
    picture->setTouchable(false);
    return picture;
}

Ref<CustomButton> TearPackageItemRenderer::addButton(const char* icon, const char* caption, Callback<> onTap) {
    Ref<CustomButton> button = putButton(*this, CustomButton::RED80, text(caption), 0, buttonTop, std::move(onTap));
    button->setIcon(getTexture(icon, "scene"));
    button->setGap(6);
    button->setWidth(buttonWidth);
    return button;
}

void TearPackageItemRenderer::buy(int currency) {
    // Read at the tap and not when the button is made, so the event names the pack that the cell
    // holds now.
    const auto package = data().as<TearPackageData>();
    dispatchEventWith(
        "onBuyPackage", true,
        Value::dictionary({{"p_type", package->package_type}, {"p_id", package->package_id}, {"b_type", currency}}));
}

void TearPackageItemRenderer::buyTen() {
    const auto package = data().as<TearPackageData>();
    dispatchEventWith("TearTenPackage", true,
                      Value::dictionary({{"p_type", package->package_type},
                                         {"b_type", static_cast<int>(PackagesModel::GARNETS)},
                                         {"p_id", package->package_id},
                                         {"is_ten", 1}}));
}

void TearPackageItemRenderer::Output::show(const std::string& text, std::int32_t quality) const {
    label->setText(text);
    // The label has to be laid out with its new text before its width is read below, or the stars
    // would be placed by the old one.
    label->validate();
    showPicture(*stars, getTexture("star" + std::to_string(quality), "cardParts"));
    stars->setX(label->x() + label->width() + 5);
}

void TearPackageItemRenderer::commitData() {
    const auto package = data().as<TearPackageData>();
    // Without a record the cell keeps what it last showed.
    if (!package)
        return;
    _outputs[0].show(package->firstOutput, package->firstQuality);
    _outputs[1].show(package->secondOutput, package->secondQuality);
    _outputs[2].show(package->thirdOutput, package->thirdQuality);
    commitPictures(*package);
    commitButtons(*package);
}

void TearPackageItemRenderer::commitPictures(const TearPackageData& package) {
    const auto show = [](Image& picture, const std::string& name) {
        showPicture(picture, getTexture("shop/" + name, "modulesUI2"));
    };
    const std::string id = std::to_string(package.package_id);
    show(*_imgPackage, "bigger-package" + id);
    show(*_imgName, "bigger-packageName" + id);
    // A discount of 1 is the full price and has no picture. 0.5 becomes 5 and picks "5zhe".
    _imgDiscount->setVisible(package.discount != 1);
    if (_imgDiscount->isVisible())
        show(*_imgDiscount, numberToText(package.discount * 10) + "zhe");

    // A pack never torn has a picture of its own, chosen by its number; the cheaper first one
    // shares picture "0" among all packs.
    const bool isFirst = isTutorialOver() && package.isYetTear == 0;
    _imgFirst->setVisible(isFirst || hasFirstOffer(package));
    if (_imgFirst->isVisible())
        show(*_imgFirst, "first-package" + (isFirst ? id : "0"));
    // Centered after the picture is chosen, because the width depends on it.
    _imgFirst->setX(pictureArea.x + centered(pictureArea.width, _imgFirst->width()));
}

void TearPackageItemRenderer::commitButtons(const TearPackageData& package) {
    const bool isByTen = hasTen(package);
    _btnSilver->setVisible(!isByTen);
    _btnSilver->setX(slots[0]);
    _btnSilver->setLabel(std::to_string(package.silverCoin));
    // Without a silver button gold moves to the first column and leaves the second to the ten
    // packs. Pack 5 has gold at 152 and ten at 302; pack 1 has silver at 152 and gold at 302.
    _btnGold->setX(slots[isByTen ? 0 : 1]);
    _btnGold->setLabel(std::to_string(package.goldCoin));
    // During the tutorial the shop's model marks every pack as torn, so `isYetTear` says nothing
    // then and `isShowTearTen` decides.
    const bool isTenOpen = isTutorialOver() ? package.isYetTear != 0 : package.isShowTearTen != 0;
    // A price of 0 also hides the button, so ten packs are never offered for nothing.
    _btnTearTen->setVisible(isByTen && isTenOpen && package.tearTenPrice > 0);
    _btnTearTen->setLabel(std::to_string(package.tearTenPrice));
    _lblTearTen->setVisible(_btnTearTen->isVisible());
    for (const Ref<CustomButton>& button : {_btnSilver, _btnGold, _btnTearTen})
        button->setEnabled(package.enable);

    _imgFirstPrice->setVisible(hasFirstOffer(package));
    _lblFirstPrice->setVisible(hasFirstOffer(package));
    // The first one is shown at 80 percent, so 100 gold reads 80. This is only for display: the
    // event carries no price.
    _lblFirstPrice->setText(numberToText(package.goldCoin * 0.8));
    _lblFirstPrice->validate();
    // Both go under the gold button, wherever it was placed above, with the label over the
    // picture. The label was validated first so that its size fits the new text.
    centerIn(*_imgFirstPrice, {_btnGold->x(), belowButtons - 4, buttonWidth, 36});
    centerIn(*_lblFirstPrice, {_btnGold->x(), belowButtons - 4, buttonWidth, 36});
}

}
