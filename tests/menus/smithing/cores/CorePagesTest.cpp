#include "data/player/SaveData.h"
#include "data/player/status/CharacterStatus.h"
#include "field/director/FieldSceneDirector.h"
#include "menus/MenuTypes.h"
#include "menus/PlayedMenu.h"
#include "server/game/Inventory.h"
#include "world/tables/Ids.h"

namespace game {
namespace {

class CorePages : public PlayedMenu {
protected:
    CorePages() : PlayedMenu("cores") {}

    void OpenMenu(std::string_view page) {
        TapAt(44, 410);
        Pass();
        Tap("鍛冶");
        WaitFor([&] { return IsShown("装備をえらぶ"); });
        Pass();
        Tap(page);
    }
    void TapRow(int row) { // its button; nothing is scrolled
        TapAt(600, 226 + 136 * static_cast<float>(row));
        Pass(45);
    }
    void TapSlot(int slot) { // in the panel
        TapAt(1205, 434 + 60 * static_cast<float>(slot));
        Pass(45);
    }
    // The slots and levels of all items are the same on both sides.
    void ExpectSameAsServer() const {
        const std::int32_t playerId = main->field->fieldContext.saveData->GetPlayer().id;
        const server::Store store(services / "characters.db");
        const auto bag = store.GetAll(server::bagShelf, playerId);
        EXPECT_EQ(store.Get(server::walletShelf, playerId).gold, GetInventory().gold.money);
        ASSERT_EQ(bag.size(), GetInventory().bag.items.size());
        for (const auto& item : GetInventory().bag.items) {
            UniqueItemData kept;
            kept.FromPacket(bag.at(item->uniqueId));
            EXPECT_EQ(kept.stack, item->stack);
            EXPECT_EQ(kept.buildup, item->buildup);
            ASSERT_EQ(kept.itemSlotDatas.size(), item->itemSlotDatas.size());
            for (std::size_t i = 0; i < kept.itemSlotDatas.size(); ++i) {
                EXPECT_EQ(kept.itemSlotDatas[i].uniqueId, item->itemSlotDatas[i].uniqueId);
                EXPECT_EQ(kept.itemSlotDatas[i].opened, item->itemSlotDatas[i].opened);
                EXPECT_EQ(kept.itemSlotDatas[i].slotType, item->itemSlotDatas[i].slotType);
            }
        }
    }
};

TEST_F(CorePages, OpenSlotsAndSetCores) {
    Walk();
    OpenMenu("スロット");
    Picture("equipment");
    while (!IsShown("スロットの道具"))
        TapRow(_row++); // the iron sword is the first that has a closed slot
    Picture("tools");
    TapRow(1); // the blue awl
    Picture("tool_cost");
    Tap("キャンセル");
    EXPECT_EQ(Count(world::BlueAwl), 2);
    TapRow(1);
    Tap("決定");
    WaitFor([&] { return Count(world::BlueAwl) == 1; });
    Picture("opened");
    EXPECT_EQ(GetInventory().gold.money, 950);
    EXPECT_TRUE(Find(world::IronSword)->itemSlotDatas[1].opened);
    ExpectSameAsServer();
    Pass();
    TapText("戻る");
}

} // namespace
} // namespace game
