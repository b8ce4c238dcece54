/*
 * Gives the panels that tear packs their common footer, with the way back, the micro-blog button
 * and the parts of a price, and loads the atlases that a reveal draws. fillPackageData() stores
 * the request and the pack, then has the subclass show its prices. loadEffect() binds its callback
 * to the run counter that resetEffect() raises, so a panel has to reset first and load afterwards.
 */
#include "modules/shop/tearPackage/reveal/TearCanvas.h"

#include "core/ResourceManager.h"
#include "platform/PlatformManager.h"
#include "ui/alerts/CustomAlert.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/controls/PictureButton.h"
#include "ui/effects/EffectManager.h"

namespace game {

namespace {

std::string tearEffect(int package) {
    return "tear-effect" + std::to_string(package);
}

/// The packs that are on sale.
constexpr std::array soldPackages = {2, 3, 5, 6, 7};

}

void tearEffects::release() {
    // The spare atlases, 3 and 5, are in this list as well. A new pack with an atlas of its own
    // has to be added to it to be freed here.
    for (const int package : soldPackages)
        ResourceManager::instance().removeTextureAtlas(tearEffect(package));
    ResourceManager::instance().removeTextureAtlas(LIGHT);
}

std::string TearCanvas::effectName() const {
    const int package = _packageData->package_id;
    const std::string own = tearEffect(package);
    // Pack 7 borrows the frames of pack 5, the others those of pack 3. Before the pack's own atlas
    // is loaded this gives the spare one, so ask only after loading.
    return ResourceManager::instance().getTextureAtlas(own) ? own : tearEffect(package == 7 ? 5 : 3);
}

void TearCanvas::initialize() {
    _btnClose = putButton(*this, CustomButton::BLUE48, text("shop_back"), 10, FOOTER,
                          {this, [this] { dispatchEventWith("Back", true); }});
    const auto arrow = make<Image>(getTexture("arrow-left", "scene"));
    arrow->setScale(0.6);
    _btnClose->setIcon(arrow);
    _btnClose->setGap(6);

    _btnSinaShare = put(*this, make<PictureButton>(getTexture("sina", "scene")), 0, 0);
    // The position needs the button's width, so it is set after the button exists: the middle lies
    // 70 from the right edge, at 830 of 900.
    _btnSinaShare->setPosition(width() - 70 - _btnSinaShare->width() / 2, FOOTER + 10);
    _btnSinaShare->setName("microBlog");
    _btnSinaShare->addEventListener("triggered", this, &TearCanvas::share);
    _lblShareReward = putLabel(*this, {18, 0xFFFF00}, text("shop_fenxiangyoujiang"), 0, FOOTER - 16);
    centerAcross(*_lblShareReward, 140, width() - 140);
    showMicroBlog(true);
}

void TearCanvas::fillPackageData(const Value& order, Ref<TearPackageData> package) {
    _order = order.as<Dictionary>();
    _packageData = std::move(package);
    // Reads the pack stored just above, and fills labels that initialize() makes, so that has to
    // have run.
    commitPrices();
}

TearCanvas::Price TearCanvas::addPrice(double x, const char* icon, const char* caption, Callback<> onTap) {
    Price price;
    price.icon = putPicture(*this, icon, "scene", x, FOOTER + 10);
    price.amount = putLabel(*this, {24}, {}, x + 35, FOOTER + 8);
    price.button = putButton(*this, CustomButton::RED48, text(caption), x + 115, FOOTER, std::move(onTap));
    return price;
}

void TearCanvas::Price::show(std::int32_t price, bool isVisible) const {
    amount->setText(std::to_string(price));
    for (DisplayObject* const part : std::initializer_list<DisplayObject*>{icon.get(), amount.get(), button.get()})
        part->setVisible(isVisible);
}

void TearCanvas::showMicroBlog(bool isShown) {
    // A null channelData counts as a channel without a micro-blog, and then a call with true shows
    // nothing either.
    const bool isOffered =
        _style.hasMicroBlog && PlatformManager::channelData && PlatformManager::channelData->isweibo != 0;
    _btnSinaShare->setVisible(isShown && isOffered);
    _lblShareReward->setVisible(isShown && isOffered);
}

void TearCanvas::share() {
    const std::string content = drawnCards::post(cardsToShare());
    if (content == _oldContent)
        return void(CustomAlert::show(text("noShare")));
    // Remembered when the event goes out, not when a post succeeds.
    _oldContent = content;
    dispatchEventWith("shareMicroBlog", true, Value::dictionary({{"stype", 1}, {"content", content}}));
}

void TearCanvas::loadEffect(const Callback<>& onReady) {
    // Keeps the number of the run at the time of the call. If loading begins in run 4 and
    // resetEffect() makes it 5, the late callback does nothing.
    const auto onLoaded = [this, run = _run, onReady] {
        if (run == _run)
            onReady();
    };
    // effectName() is asked only when the first load has ended, for only then is it known whether
    // the pack has its own atlas. If it has none, this second load brings the spare one.
    const auto loadSpare = [this, onLoaded] { EffectManager::loadAtlases({effectName()}, {this, onLoaded}); };
    EffectManager::loadAtlases({tearEffect(_packageData->package_id), tearEffects::LIGHT}, {this, loadSpare});
}

}
