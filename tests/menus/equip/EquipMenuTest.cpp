#include "character/avatar/CharacterAvatarData.h"
#include "character/model/ModelObject.h"
#include "character/runtime/CharacterManager.h"
#include "core/const/msgno/StatusMenuMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/status/CharacterStatus.h"
#include "data/text/FieldMessageResource.h"
#include "engine/net/RealtimePeer.h"
#include "field/Guest.h"
#include "menus/MenuFixture.h"
#include "net/message/item/RuneMessages.h"
#include "world/tables/Ids.h"

#include <string>

namespace game {
namespace {

class EquipMenu : public MenuFixture {
protected:
    EquipMenu() : MenuFixture("equip") {}

    void OpenScreen(std::string_view screen) {
        TapAt(44, 312); // opens the main menu
        TapText("キャラクター");
        WaitFor([&] { return IsShown("位置の調整"); });
        Tap(screen);
    }
    void ChooseAt(float x, float y) {
        TapAt(x, y);
        driver->Skip(30);
    }
    const SaveData& GetSave() const { return *main->field->fieldContext.saveData; }
    std::int64_t GetWorn(EquipsIndex slot) const {
        return GetSave().GetPlayer().status->equipData.GetItemUniqueId(slot);
    }
};

TEST_F(EquipMenu, ASwordIsPutOnDyedAndPlacedForGood) {
    Walk();
    OpenScreen("装備");
    Picture("list");
    ChooseAt(930, 278); // selects the second item
    Tap("着ける");
    const std::int64_t sword = Find(world::IronSword)->uniqueId;
    WaitFor([&] { return GetWorn(EquipsIndex::MainWeapon) == sword && IsShown("はずす"); });

    Tap("くわしく");
    Picture("details");
    Tap("染める");
    ChooseAt(800, 250); // previews the first dye
    Picture("dyes");
    EXPECT_TRUE(IsShown("すみれの染料"));
    GetInventory().bag.RemoveItem(Find(world::FirstDye + 5)->uniqueId);
    driver->Skip(10);
    EXPECT_FALSE(IsShown("すみれの染料"));
    ChooseAt(800, 250);
    EXPECT_EQ(Find(world::IronSword)->dyeingColors[0].r, 0xD2);
    ChooseAt(828, 687); // returns to the previous page
    driver->Skip(60);
    Tap("染める");
    EXPECT_NE(Find(world::IronSword)->dyeingColors[0].r, 0xD2) << "It was only tried.";
    ChooseAt(1175, 224);
    TapText("決定");
    // Wait until the server has stored the colour. The client is paused meanwhile, and is notified of the used dye
    // afterwards.
    WaitForRecord(server::bagShelf, sword, [](const ItemDataPacketParameter& item) {
        return !item.Custom.empty() && item.Custom[0].SubColor.at(0) == 0xD2;
    });
    WaitFor([&] { return Find(world::FirstDye)->stack == 1; });
    driver->Skip(60);
    Tap(main->field->fieldContext.messageResource->statusMenuMessage.GetMessage(
        StatusMenuMsgNo::EQUIP_DETAIL_MENU_DYEING_BUTTON));
    ChooseAt(1175, 224); // the same dye, which isn't used up
    driver->Skip(60);
    EXPECT_EQ(Find(world::FirstDye)->stack, 1);

    Tap("位置"); // opens the adjustment screen
    ChooseAt(235, 215);
    Picture("place");
    for (int i = 0; i < 5; ++i)
        ChooseAt(1220, 236); // moves the weapon with an arrow button
    Picture("moved");
    EXPECT_GT(Find(world::IronSword)->accessoryPosition.x, 0.0005f);
    Tap("決定");
    Tap("戻る");
    WaitFor([&] { return IsWalking(); });

    ComeBack();
    EXPECT_EQ(GetWorn(EquipsIndex::MainWeapon), sword);
    EXPECT_EQ(Find(world::IronSword)->dyeingColors[0].r, 0xD2);
    EXPECT_GT(Find(world::IronSword)->accessoryPosition.x, 0.0005f);
    EXPECT_TRUE(main->field->leaderCharacter->modelObject->HasWeapon(0));
}

// The player and the partner use the same items, and some items are removed while the menu shows them.
TEST_F(EquipMenu, WhatIsShownStaysTrue) {
    Walk();
    OpenScreen("装備");
    Tap("着ける");
    const std::int64_t wooden = Find(world::WoodenSword)->uniqueId;
    WaitFor([&] { return GetWorn(EquipsIndex::MainWeapon) == wooden; });
    ChooseAt(305, 100); // selects the partner
    driver->Skip(60);
    ChooseAt(805, 278);
    Tap("着ける");
    WaitFor([&] { return IsShown("自分が装備しています。はずして、こちらに着けますか？"); });
    Picture("question");
    Tap("はい");
    WaitFor([&] {
        return GetWorn(EquipsIndex::MainWeapon) == 0 &&
               GetSave().GetPartner().status->equipData.GetItemUniqueId(EquipsIndex::MainWeapon) == wooden;
    });

    driver->Skip(60);
    ChooseAt(655, 320); // selects an accessory slot
    Picture("accessory");
    Tap("くわしく");
    EXPECT_TRUE(IsShown("閉じる"));
    GetInventory().bag.RemoveItem(Find(world::BellCharm)->uniqueId);
    driver->Skip(60);
    EXPECT_TRUE(IsShown("ここに着けられるものがありません"));
    EXPECT_FALSE(IsShown("着ける"));

    Tap("サブ装備");
    ChooseAt(930, 278); // the second item, as the partner has equipped the first one
    Tap("着ける");
    WaitFor([&] { return GetSave().GetPartner().status->subEquipData.GetItemUniqueId(EquipsIndex::MainWeapon) != 0; });
    Picture("sub");
    Tap("見た目");
    Picture("look");
    Tap("衣装だんす");
    WaitFor([&] { return IsShown("衣装だんすには何もありません"); });

    Tap("位置の調整");
    ChooseAt(235, 215);
    Tap("着ける所");
    Tap("頭");
    Picture("bones");
    EXPECT_TRUE(IsShown("戻す"));
    GetInventory().bag.RemoveItem(wooden);
    driver->Skip(30);
    EXPECT_TRUE(IsShown("位置を変えたいものを選んでください"));
}

// Unequipping weapons also resets their appearance, if it is that of other items. To test both hands, a rune lets the
// partner wield two swords.
TEST_F(EquipMenu, WeaponsTakeTheirLooksAlong) {
    Walk();
    const std::int32_t partner = GetSave().GetPartner().id;
    const std::int64_t swords[] = {Find(world::WoodenSword)->uniqueId, Find(world::IronSword)->uniqueId},
                       looks[] = {777'001, 777'002};
    for (const std::int64_t look : looks)
        ChangeRecord(server::bagShelf, look, [=](ItemDataPacketParameter& item) {
            item.itemUniqueId = look;
            item.itemId = world::IronSword;
            item.itemStack = 1;
        });
    ChangeRecord(server::statusShelf, partner, [&](PlayerStatusPacket& status) {
        RuneParameter& rune = status.runeParam.emplace();
        rune.RuneId = world::OakRune;
        rune.Level = 1;
        rune.EquippedCharacterId = partner;
        rune.LearnSkillIds = {710, 711};
        for (std::size_t hand = 0; hand < 2; ++hand) {
            status.avatarEquipItemUniqueIds.resize(static_cast<std::size_t>(EquipsIndex::Max));
            status.equipItemUniqueIds[hand] = swords[hand];
            status.avatarEquipItemUniqueIds[hand] = looks[hand];
        }
    });
    ComeBack();
    OpenScreen("装備");
    ChooseAt(305, 100); // selects the partner
    driver->Skip(60);
    Picture("two_looks");
    Tap("はずす");
    EXPECT_TRUE(IsShown("武器をはずすと、見た目だけの武器もはずれます。よろしいですか？"));
    Tap("はい");
    Settle();
    const PlayerStatusPacket kept = GetStoredStatus(partner);
    const CharacterStatus& status = *GetSave().GetPartner().status;
    for (const EquipsIndex hand : {EquipsIndex::MainWeapon, EquipsIndex::SubWeapon}) {
        EXPECT_EQ(kept.equipItemUniqueIds.at(static_cast<std::size_t>(hand)), 0);
        EXPECT_EQ(kept.avatarEquipItemUniqueIds.at(static_cast<std::size_t>(hand)), 0);
        EXPECT_EQ(status.avatarData.GetItemUniqueId(hand), 0);
    }
    EXPECT_FALSE(IsShown("装備できません"));
}

TEST_F(EquipMenu, WhatTheServerRefusesIsTold) {
    Walk();
    server::Store(services / "characters.db")
        .Remove(server::bagShelf, GetSave().GetPlayer().id, Find(world::WoodenSword)->uniqueId);
    OpenScreen("装備");
    Tap("着ける");
    WaitFor([&] { return IsShown("装備できません"); });
    Picture("refused");
    Tap("OK");

    ChooseAt(930, 278);
    Tap("着ける");
    const std::int64_t sword = Find(world::IronSword)->uniqueId;
    WaitFor([&] { return GetWorn(EquipsIndex::MainWeapon) == sword && IsShown("はずす"); });
    Tap("くわしく");
    Tap("染める");
    server::Store(services / "characters.db")
        .Remove(server::bagShelf, GetSave().GetPlayer().id, Find(world::FirstDye)->uniqueId);
    ChooseAt(1175, 224);
    Tap("決定");
    Settle();
    ChooseAt(828, 687); // returns to the previous page
    WaitForRecord(server::bagShelf, sword, [](const ItemDataPacketParameter& item) {
        return !item.Custom.empty() && item.Custom[0].SubColor.at(0) != 0xD2;
    });
    EXPECT_NE(Find(world::IronSword)->dyeingColors[0].r, 0xD2);
}

TEST_F(EquipMenu, ALostConnectionKeepsWhatWasWorn) {
    Walk();
    OpenScreen("装備");
    Tap("着ける");
    const std::int64_t wooden = Find(world::WoodenSword)->uniqueId, iron = Find(world::IronSword)->uniqueId;
    WaitFor([&] { return GetWorn(EquipsIndex::MainWeapon) == wooden; });
    driver->Skip(60);
    ChooseAt(930, 278);
    EXPECT_EQ(GetWorn(EquipsIndex::MainWeapon), iron); // a preview that the server hasn't stored
    world.Disconnect(static_cast<std::int32_t>(engine::PeerStatus::DisconnectByServerLogic));
    WaitFor([&] { return main->field->GetState() == FieldState::ReconnectAlertMode; });
    Tap("OK");
    WaitFor([&] { return !IsWalking(); });
    Wait([&] { return IsWalking(); });
    EXPECT_EQ(GetWorn(EquipsIndex::MainWeapon), wooden);
    OpenScreen("装備");
    EXPECT_TRUE(IsShown("はずす"));
}

TEST_F(EquipMenu, OthersAreSeenAsTheyHaveDyedAndPlacedThings) {
    Walk();
    Guest tom(world, "tom");
    ItemDataPacketParameter blade;
    blade.itemUniqueId = 777'001;
    blade.itemId = Find(world::IronSword)->itemId;
    blade.itemStack = 1;
    server::Store(services / "characters.db").Put(server::bagShelf, tom.id, blade.itemUniqueId, blade);
    UniqueItemData sword;
    sword.FromPacket(blade);
    sword.dyeingColors[0] = {0xD2, 0x20, 0x20, 0xFF};
    sword.accessoryPosition = {0.1f, 0, 0};
    EquipData worn(static_cast<std::size_t>(EquipsIndex::Max));
    worn.ChangeEquip(EquipsIndex::MainWeapon, sword.uniqueId);
    tom->requests.SendChangeEquip(tom.id, worn, "", tom->config);
    tom->requests.SendCustomize(sword);
    tom->Finish();

    std::shared_ptr<Character> seen;
    WaitFor([&] {
        seen = main->field->fieldContext.characterManager->GetUserById(tom.id);
        return seen && seen->IsModelReady() &&
               seen->modelObject->HasWeapon(0) && // the sword appears later than the dye
               seen->avatarData->GetHumanAvatar()->mainWeapon.subColors[0] == sword.dyeingColors[0];
    });
    driver->Skip(60);
    Picture("other");
    EXPECT_FLOAT_EQ(seen->modelObject->GetWeapon(0).fieldSheatheWeapon.position.x, 0.1f);
}

} // namespace
} // namespace game
