/*
 * Shows cards in lists, single cells and large faces and checks their texts, frames, tips and
 * dragging. Lists are built by showList(), whose template argument picks the cell type, from items
 * made by owned(). The number given to owned() appears on the card as "x" and the number, and that
 * is how the tests find a card to press. Cells and faces that stand alone get their data directly
 * and need a moment or a validate() before they show it.
 */
#include "engine/lists/LinearLayout.h"
#include "engine/lists/TiledLayout.h"
#include "support/SampleWorld.h"
#include "ui/cards/CardList.h"
#include "ui/cards/DragCardItemRenderer.h"
#include "ui/controls/CustomFlag.h"

using namespace game;

namespace {

struct CardsTest : SampleWorld {
    // Copies the card into a new item, so that setting `num` or `enabled` leaves the shared table
    // alone.
    static Ref<CardItemData> owned(const Ref<CardData>& card, int num) {
        auto item = make<CardItemData>();
        item->copy(*card);
        item->num = num;
        return item;
    }

    template <class Cell>
    Ref<CardList> showList(const std::vector<Value>& cards) {
        auto list = make<CardList>();
        const auto layout = make<TiledRowsLayout>();
        layout->setGap(6);
        list->setLayout(layout);
        list->setCellFactory([] { return make<Cell>(); });
        list->setDataProvider(make<Collection>(cards));
        list->setPosition(20, 20);
        list->setSize(990, 720);
        LayerManager::window()->addChild(list);
        // Lets the list lay out its cells before a test looks for them.
        player.wait(0.1);
        return list;
    }
};

TEST_F(CardsTest, ShowsAllOwnedCardsAndTheTipOfTheOneThatIsHeld) {
    std::vector<Value> cards;
    for (const Ref<CardData> card : DataManager::tables.cardMap) {
        // The size is read before the item goes in, so the numbers run from 1. The line after it
        // reads the size with the item included and disables every fifth card, "x5" among them.
        cards.emplace_back(owned(card, static_cast<int>(cards.size()) + 1));
        cards.back().as<CardItemData>()->enabled = cards.size() % 5 != 0;
    }
    const Ref<CardList> list = showList<EnabledCardItemRenderer>(cards);
    list->setTipsPosition(CardTip::Side::Right);
    player.savePicture("card list");

    player.press("x28");
    // Long enough to count as a hold; the tip stays up as long as the finger does.
    player.wait(0.8);
    EXPECT_TRUE(player.sees("Ability"));
    player.savePicture("card tip of a held card");
    player.release();
    EXPECT_FALSE(player.sees("Ability"));
    player.tap("x5");
    EXPECT_EQ(list->selectedIndex(), -1) << "the card is not enabled";
}

TEST_F(CardsTest, ACellShowsNothingOfTheCardBefore) {
    const auto cell = make<BaseCardItemRenderer>();
    cell->setPosition(100, 100);
    LayerManager::window()->addChild(cell);
    const auto show = [&](const Ref<CardData>& card) {
        cell->setData(card);
        // A cell takes up new data with the next frame, so the texts are read after a short wait.
        player.wait(0.02);
        return player.texts();
    };
    const auto card = make<CardData>();
    card->res = "1301";
    card->career = "1";
    card->round = 7;
    card->damage = 88;
    card->hp = 99;
    for (const char* name : {"Short", "Twelve chars", "Third", "Fourth"}) {
        card->skills.push_back(make<SkillData>());
        card->skills.back()->name = name;
    }
    // Three of the four skills are listed, and a name is cut to nine characters: "Twelve chars"
    // becomes "Twelve ch".
    EXPECT_EQ(show(card), (std::vector<std::string>{"7", "88", "99", "Short\nTwelve ch\nThird"}));

    // Works on a clone, because the last check shows the first card again and expects its four
    // texts back.
    const auto skillCard = clone(card);
    skillCard->career = "52";
    skillCard->isSkill = true;
    skillCard->skills.clear();
    // A skill card shows its round but neither damage nor hp, although the clone still carries 88
    // and 99.
    EXPECT_EQ(show(skillCard), std::vector<std::string>{"7"});
    EXPECT_EQ(show(nullptr), std::vector<std::string>{});
    // Without data the cell must go back to the default picture instead of keeping the last
    // card's.
    EXPECT_EQ(cell->cardTexture(), ResourceManager::instance().getTexture("default", "cardParts"));
    EXPECT_EQ(show(card).size(), 4u);
}

TEST_F(CardsTest, TheFrameTellsRaceSkillAndAwakening) {
    const auto cell = make<BaseCardItemRenderer>();
    LayerManager::window()->addChild(cell);
    struct Case {
        int heroType;
        bool isSkill;
        const char* frame;
    };
    // A skill card takes its own frame whatever its type: type 1 gives "small-box3" for a hero but
    // "small-box0" for a skill. Types 1 and 105 share one frame, 503 and 1003 the other.
    for (const Case& one : {Case{1, false, "small-box3"},
                            {105, false, "small-box3"},
                            {503, false, "small-box9"},
                            {1003, false, "small-box9"},
                            {1, true, "small-box0"}}) {
        const auto card = make<CardData>();
        card->res = "1";
        card->career = "3";
        card->hero_type = one.heroType;
        card->isSkill = one.isSkill;
        cell->setData(card);
        cell->validate();
        EXPECT_EQ(cell->boxTexture(), ResourceManager::instance().getTexture(one.frame, "cardSmall2"));
        // Two missing textures would also compare equal, so the check above proves nothing without
        // this one.
        EXPECT_TRUE(cell->boxTexture());
    }
}

TEST_F(CardsTest, ACardIsDraggedToASlotOrTapped) {
    std::vector<Value> cards;
    for (const int id : {1, 2, 3})
        cards.emplace_back(owned(DataManager::getCardByID(id), id));
    const Ref<CardList> list = showList<DragCardItemRenderer>(cards);
    const auto slot = make<Quad>(200, 272, 0x335577);
    slot->setName("slot");
    slot->setPosition(600, 400);
    LayerManager::window()->addChild(slot);
    Value dropped, tapped;
    // The slot accepts the drag as it enters; the drop then hands over what the cell stored under
    // "Card".
    slot->addEventListener("dragEnter", EventCallback([&] { DragDropManager::acceptDrag(slot.get()); }));
    slot->addEventListener("dragDrop",
                           EventCallback([&](Event& event) { dropped = event.data.as<DragData>()->get("Card"); }));
    list->addEventListener("Tap", EventCallback([&](Event& event) { tapped = event.data; }));

    player.press("x2");
    player.savePicture("card under the finger");
    player.release();
    // The list passes on the very value it was given, not a copy, and "x2" is the second of three.
    EXPECT_EQ(tapped, cards[1]);
    EXPECT_TRUE(player.sees("Ability"));
    // The tap left its tip open. It is closed here so that "Ability" on screen after the drag
    // could only come from the drag.
    CardTip::close();
    player.drag("x3", "slot");
    EXPECT_EQ(dropped, cards[2]);
    EXPECT_FALSE(player.sees("Ability")) << "a drag is no tap";
}

TEST_F(CardsTest, LargeFacesAndBadges) {
    double x = 20;
    for (const int id : {17041, 104, 17}) {
        const auto face = make<BiggerCard>();
        face->setPosition(x, 40);
        face->setData(DataManager::getCardByID(id));
        // The last of the three is the unknown card, the one that shows "?" in place of its
        // numbers.
        face->setDisabled(id == 17);
        LayerManager::window()->addChild(face);
        x += 300;
    }
    // No time has passed since the faces were added, so nothing has been written on them yet; the
    // same check succeeds after the wait.
    EXPECT_FALSE(player.sees("?"));
    player.wait(0.2);
    EXPECT_TRUE(player.sees("?")) << "an unknown card keeps its numbers to itself";

    const auto button = make<CustomButton>(CustomButton::BLUE48);
    button->setLabel("Mail");
    button->setPosition(40, 500);
    LayerManager::window()->addChild(button);
    const Ref<CustomFlag> flag = CustomFlag::show(LayerManager::window(), 40, 490);
    flag->setData("12");
    player.wait(0.1);
    player.savePicture("large card faces");
    EXPECT_TRUE(player.sees("12"));
    // An empty text takes the number off the badge again.
    flag->setData("");
    player.wait(0.1);
    EXPECT_FALSE(player.sees("12"));
}

}
