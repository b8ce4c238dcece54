/*
 * Opens a picker of card qualities and checks that each row has a skin, an icon and the colour of
 * its quality.
 */
#include "ui/lists/PickListItemRenderer.h"

#include "data/PickLists.h"
#include "engine/lists/PickerList.h"
#include "support/SampleWorld.h"

using namespace game;

namespace {

struct PickListItemRendererTest : SampleWorld {};

// Checked while compiling: values just outside the seven qualities, 0 to 6, still get a colour,
// white below and red above.
static_assert(DataManager::qualityColor(-1) == 0xFFFFFF && DataManager::qualityColor(7) == 0xFF0000);

TEST_F(PickListItemRendererTest, RowsHaveThePickersLookAndTheColourOfTheirQuality) {
    const auto picker = make<PickerList>();
    picker->setCellFactory([] { return make<PickListItemRenderer>(); });
    picker->setDataProvider(make<Collection>(PickLists::qualityPickData()->items));
    picker->setSelectedIndex(0);
    LayerManager::window()->addChild(picker);
    player.tap(picker->selectedItem()["text"].text());
    player.wait(0.3);
    ASSERT_EQ(picker->list().cells().size(), 7u);
    for (const auto& cell : picker->list().cells()) {
        const Button& face = static_cast<PickListItemRenderer&>(*cell).face();
        // The row's index serves as its quality, so the pick data must keep the order of the
        // colour table.
        EXPECT_EQ(face.format()->color, DataManager::CARD_COLOR[static_cast<std::size_t>(cell->index())]);
        EXPECT_TRUE(face.skin() && face.icon());
    }
}

}
