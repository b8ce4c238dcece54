/*
 * Shows what a dungeon gives as a row of four cells. setItemData replaces the contents of one
 * collection, which the list made in initialize reads, and the cell parses its own string in
 * commitData to pick a card, an item, a picture or a currency.
 */
#include "modules/copy/choice/CopyDropRender.h"

#include "data/DataManager.h"
#include "engine/lists/LinearLayout.h"
#include "engine/lists/List.h"
#include "ui/controls/Parts.h"
#include "ui/rewards/Currency.h"

namespace game {

void CopyDropItemRender::commitData() {
    const std::string entry = data().toText();
    // "845|c" gives the value "845" and the type "c". Without a bar both positions are held at the
    // length, so the type is empty; one further and substr would throw.
    const std::size_t bar = std::min(entry.find('|'), entry.size());
    const std::string value = entry.substr(0, bar);
    const std::string type = entry.substr(std::min(bar + 1, entry.size()));
    // Picture and count are emptied first, because the branches below set only what their own type
    // needs.
    showPicture(nullptr);
    _imgBg->setVisible(!type.empty());
    showCount({});
    if (type == "c") {
        showCard(DataManager::getCardByID(value));
    } else if (type == "i") {
        const auto item = make<EquipData>();
        // An unknown id still shows an item, just without the table's data.
        if (const Ref<ItemData> known = DataManager::getItemByID(value))
            item->copy(*known);
        showItem(item);
    } else if (type == "img") {
        showPicture(getTexture("copy/" + value, "modulesUI"));
        _imgBg->setVisible(false);
    } else if (const Currency* const currency = Currency::byType(type)) {
        showPicture(getTexture(currency->icon, "items"));
        showCount("×" + value);
    }
}

void CopyDropRender::initialize() {
    setSize(WIDTH, HEIGHT);
    const auto list = putList<CopyDropItemRender>(*this, make<HorizontalLayout>(1), {0, HEIGHT - 194, WIDTH, 194});
    list->setHorizontalScrollPolicy(ScrollPolicy::Off);
    list->setVerticalScrollPolicy(ScrollPolicy::Off);
    list->setDataProvider(_rewards);
    put(*this, make<CustomLabel>(CustomLabel::FONT24), 0, 0)->setText(text("diaoluo"));
}

void CopyDropRender::setItemData(const Ref<Dictionary>& rewards) {
    std::vector<Value> entries;
    for (const char* key : {"reward1", "reward2", "reward3", "reward4"})
        entries.push_back(rewards ? rewards->get(key) : Value(""));
    _rewards->setItems(std::move(entries));
}

}
