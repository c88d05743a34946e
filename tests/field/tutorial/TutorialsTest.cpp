#include "character/runtime/Character.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/status/CharacterStatus.h"
#include "engine/net/RealtimePeer.h"
#include "field/Guest.h"
#include "field/hud/ImproveUISidePanelController.h"
#include "field/hud/UIField.h"
#include "field/tutorial/AvatarTutorialFieldMain.h"
#include "field/tutorial/ItemSynthesisTutorialMain.h"
#include "field/tutorial/TutorialFixture.h"
#include "net/NetworkCommandBuffer.h"
#include "ui/panel/message/UIPopupMessageManager.h"

namespace game {
namespace {

class Tutorials : public TutorialFixture {
protected:
    Tutorials() : TutorialFixture("lessons") {}

    void AwaitEnd(world::Lesson lesson) {
        AwaitVillage();
        EXPECT_TRUE(GetSave().IsQuestComplete(lesson < world::FirstPresent ? lesson - world::FirstSteps + 101
                                                                           : lesson - world::FirstPresent + 121));
    }
    void Read() { // reads the teacher's message by tapping the speech balloon
        Pass(30);
        TapAt(860, 560);
        Pass(30);
    }
    void MoveTo(engine::Vector3 place) { main->field->leaderCharacter->SetPosition(place); }
    const SaveData& GetSave() const { return *main->field->fieldContext.saveData; }

    void OpenLooks() { // opens the cosmetic accessories
        TapAt(44, 312);
        Tap("キャラクター");
        WaitFor([&] { return IsShown("位置の調整"); });
        Pass(120);
        TapAt(80, 300);
        Pass();
        TapAt(655, 320);
        Pass();
    }
    void OpenSynthesis() {
        AwaitStep(1);
        TapAt(48, 408);
        Tap("アイテム合成");
    }
};

TEST_F(Tutorials, WalkingIsTakenUpAgainAfterABreak) {
    Walk();
    AskRowan("歩きかた");
    Tap("OK"); // closes the explanation
    AwaitState(FieldState::MovementTutorialMode);
    Pass(120);
    ComeBack(FieldState::MovementTutorialMode);
    Pass(180);
    Picture("begin");
    const auto drag = [&](int frames) { // drags forwards
        driver->Press({250, 160});
        driver->Skip(2);
        driver->Move({250, 320});
        driver->Skip(frames);
        driver->Release({250, 320});
    };
    const char* const call = "こっちだよ！\n小道をたどっておいで。\n先で待ってるよ！";
    LookAround(FieldState::MovementTutorialMode);
    EXPECT_FALSE(IsShown(call)) << "The player hasn't moved.";
    TapAt(44, 505); // opens the quest menu, to follow a quest during the tutorial
    TapRow("桟橋のあかり", 600);
    Tap("閉じる");
    AwaitState(FieldState::MovementTutorialMode);
    EXPECT_EQ(main->field->navigateInfo.GetNavigateQuestId(), world::LampOnThePier);
    drag(30);
    EXPECT_TRUE(IsShown(call));
    Picture("run");
    MoveTo({20, 2.1f, 50}); // the player runs in the wrong direction
    WaitFor([&] { return std::abs(GetPlace().x - 37.47f) < 0.1f; });
    Pass(60);
    MoveTo({0, 2.1f, 92});
    WaitFor([&] { return driver->FindText("歩くときにさわる所をダブルタップ").has_value(); });
    LookAround(FieldState::MovementTutorialMode);
    Picture("camera");
    driver->Tap({700, 470}); // a double tap in the right half only tilts the camera
    driver->Skip(3);
    driver->Tap({700, 470});
    Pass(60);
    WaitFor([&] { return IsShown("歩くときにさわる所をダブルタップ"); }); // the scrolling text appears after a while
    driver->Tap({400, 470});
    driver->Skip(3);
    driver->Tap({400, 470});
    driver->Skip(3);
    TapAt(44, 505); // opening a menu ends the tutorial, which doesn't restart afterwards
    WaitFor([&] { return main->field->GetState() != FieldState::MovementTutorialMode; });
    Pass(60);
    driver->PressKey(engine::KeyCode::Escape);
    AwaitEnd(world::FirstSteps);

    AskRowan("歩きかた");
    Pass(60);
    EXPECT_TRUE(IsWalking() && GetMap() == world::Village) << "It's given once.";
}

TEST_F(Tutorials, ApplesArePickedOnce) {
    Walk();
    const std::int32_t apples = Count(world::Apple);
    AskRowan("とりかた");
    AwaitState(FieldState::HarvestTutorialMode);
    AwaitStep(1);
    WaitFor([&] { return std::abs(GetPlace().z - 28) < 0.1f; }); // the apples are far from the starting position
    Pass(60);
    Picture("point");
    GoAstray();
    TapAt(100, 229);
    AwaitStep(2);
    GoAstray();
    Read();
    Picture("found");
    EXPECT_EQ(Count(world::Apple), apples) << "They come in the end.";
    TapText("決定");
    AwaitEnd(world::FirstApples);
    EXPECT_EQ(Count(world::Apple), apples + 3);

    main->field->fieldContext.sendBuffer->SendQuestRewardInventory(world::FirstApples,
                                                                   *main->field->fieldContext.gameConfigData);
    Pass(120);
    EXPECT_EQ(Count(world::Apple), apples + 3);
}

TEST_F(Tutorials, JuiceIsMadeInTheRealMenu) {
    using Lesson = ItemSynthesisTutorialMain;
    Walk();
    const std::int32_t apples = Count(world::Apple), juice = Count(world::AppleJuice);
    const std::int32_t gems = GetInventory().gem.money;
    AskRowan("作りかた");
    AwaitStep(1);
    GoAstray();
    OpenSynthesis();
    AwaitStep(Lesson::SequenceSelectEmptySlot);
    GoAstray();
    TapAt(230, 84);
    AwaitStep(Lesson::SequenceSelectRecipe);
    GoAstray();
    TapText("りんごジュース ×2");
    AwaitStep(Lesson::SequenceSelectComposeButton);
    GoAstray();
    TapText("合成する");
    AwaitStep(Lesson::SequenceSelectRecipeConfirm);
    GoAstray();
    Read();
    TapText("決定");
    AwaitStep(Lesson::SequenceComposeWait);
    EXPECT_EQ(Count(world::AppleJuice), juice + 2);
    Read();
    AwaitStep(Lesson::SequenceComposeWait2);
    Read();
    AwaitStep(Lesson::SequenceSelectItemSlot);
    GoAstray();
    TapAt(230, 84);
    AwaitStep(Lesson::SequenceSelectShortningButton);
    GoAstray();
    TapText("短縮する");
    AwaitStep(Lesson::SequenceSelectShortningTrade);
    GoAstray();
    Read();
    TapText("決定");
    AwaitStep(Lesson::SequenceSelectComposedItemSlot);
    GoAstray();
    TapAt(230, 84);
    AwaitStep(Lesson::SequenceSelectComposedButton);
    GoAstray();
    TapText("受け取る");
    AwaitStep(Lesson::SequenceSelectComposedTrade);
    GoAstray();
    TapText("決定");
    AwaitStep(Lesson::SequenceSelectBack);
    GoAstray();
    TapText("閉じる");
    AwaitEnd(world::FirstJuice);
    EXPECT_EQ(Count(world::Apple), apples - 3);
    EXPECT_EQ(Count(world::AppleJuice), juice + 2);
    EXPECT_EQ(GetInventory().gem.money, gems);
}

TEST_F(Tutorials, ACharmIsWornForItsLook) {
    Walk();
    AskRowan("着こなし");
    AwaitStep(1);
    GoAstray();
    TapAt(44, 312);
    Tap("キャラクター");
    WaitFor([&] { return IsShown("位置の調整"); });
    Pass(120);
    Picture("menu");
    GoAstray();
    TapAt(80, 300); // opens the cosmetic equipment
    Pass(60);
    Picture("parts");
    GoAstray();
    TapAt(655, 320); // opens the accessories
    Pass(60);
    Picture("charm");
    GoAstray();
    TapText("着ける");
    AwaitStep(AvatarTutorialFieldMain::SequenceEquippedItem);
    AwaitEnd(world::FirstFinery);
    const auto charm = main->field->fieldContext.userData->inventory.bag.GetItemDataByMstId(world::BellCharm);
    EXPECT_EQ(GetSave().GetPlayer().status->avatarData.GetItemUniqueId(EquipsIndex::Accessory1), charm->uniqueId);
}

TEST_F(Tutorials, ThePartnerGetsAPresent) {
    Walk();
    const std::int32_t flowers = Count(world::PressedFlower);
    AskRowan("贈りかた");
    AwaitStep(1);
    TapAt(48, 408);
    TapText("プレゼント");
    WaitFor([&] { return driver->FindText("選ぶ").has_value(); });
    ComeBack(FieldState::PresentTutorialMode);
    AwaitStep(1);
    GoAstray();
    TapAt(48, 408);
    TapText("プレゼント");
    WaitFor([&] { return driver->FindText("選ぶ").has_value(); });
    Pass(60);
    Picture("menu");
    GoAstray();
    TapText("選ぶ");
    Pass(60);
    Picture("chosen");
    GoAstray();
    TapText("贈る");
    TapText("はい"); // uses the paper that the tutorial provides
    Pass(60);
    Picture("paper");
    GoAstray();
    TapText("選ぶ");
    Pass(60);
    TapText("贈る");
    TapText("はい");
    Pass(60);
    Picture("trade");
    GoAstray();
    TapText("決定");
    AwaitState(FieldState::PresentTutorialMode);
    EXPECT_EQ(main->field->uiField->uiImproveSidePanel->GetPanelCount(), 0U) << "It would lie over the thanks.";
    AwaitEnd(world::FirstPresent);
    EXPECT_EQ(Count(world::PressedFlower), flowers - 1);
}

// The tutorial gives its apples only once, even if the connection is lost afterwards and the tutorial restarts.
TEST_F(Tutorials, ApplesAreNotGivenTwiceAfterABreak) {
    Walk();
    const std::int32_t apples = Count(world::Apple);
    AskRowan("とりかた");
    AwaitStep(1);
    Pass(60);
    TapAt(100, 229);
    AwaitStep(2);
    main->field->fieldContext.sendBuffer->SendQuestRewardInventory(world::FirstApples,
                                                                   *main->field->fieldContext.gameConfigData);
    WaitFor([&] { return Count(world::Apple) == apples + 3; });
    EXPECT_EQ(main->field->GetState(), FieldState::HarvestTutorialMode);
    ComeBack(FieldState::HarvestTutorialMode);
    AwaitStep(1);
    WaitFor([&] { return std::abs(GetPlace().z - 28) < 0.1f; });
    Pass(60);
    TapAt(100, 229);
    AwaitStep(2);
    Read();
    TapText("決定");
    AwaitEnd(world::FirstApples);
    EXPECT_EQ(Count(world::Apple), apples + 3);
}

TEST_F(Tutorials, JuiceIsTakenUpAgainAfterABreak) {
    using Lesson = ItemSynthesisTutorialMain;
    Walk();
    const std::int32_t juice = Count(world::AppleJuice);
    AskRowan("作りかた");
    const auto order = [&] {
        OpenSynthesis();
        AwaitStep(Lesson::SequenceSelectEmptySlot);
        TapAt(230, 84);
        AwaitStep(Lesson::SequenceSelectRecipe);
        TapText("りんごジュース ×2");
        AwaitStep(Lesson::SequenceSelectComposeButton);
        TapText("合成する");
        AwaitStep(Lesson::SequenceSelectRecipeConfirm);
        Read();
        TapText("決定");
        AwaitStep(Lesson::SequenceComposeWait);
    };
    order();
    EXPECT_EQ(Count(world::AppleJuice), juice + 2);
    world.Disconnect(static_cast<std::int32_t>(engine::PeerStatus::DisconnectByServerLogic));
    AwaitState(FieldState::ReconnectAlertMode);
    TapText("OK");
    AwaitState(FieldState::ItemSynthesisTutorialMode); // the server has already delivered the juice
    order();
    EXPECT_EQ(Count(world::AppleJuice), juice + 4);
}

TEST_F(Tutorials, WalkingCanBeLearntByKeysAlone) {
    Walk();
    AskRowan("歩きかた");
    Tap("OK"); // closes the explanation
    AwaitState(FieldState::MovementTutorialMode);
    Pass(240);
    const auto hold = [&](engine::KeyCode key) {
        driver->HoldKey(key);
        Pass(30);
        driver->ReleaseKey(key);
    };
    hold(engine::KeyCode::W);
    MoveTo({0, 2.1f, 92});
    WaitFor([&] { return driver->FindText("歩くときにさわる所をダブルタップ").has_value(); });
    hold(engine::KeyCode::LeftArrow);
    AwaitEnd(world::FirstSteps);
}

// An abandoned tutorial can be started again, and doesn't count as completed.
TEST_F(Tutorials, EachCanBeLeft) {
    const struct {
        const char* name;
        FieldState state;
        std::int32_t quest; // ID of the quest that the tutorial completes
    } lessons[] = {{"歩きかた", FieldState::MovementTutorialMode, 101},
                   {"とりかた", FieldState::HarvestTutorialMode, 102},
                   {"作りかた", FieldState::ItemSynthesisTutorialMode, 103},
                   {"着こなし", FieldState::AvatarTutorialMode, 104},
                   {"贈りかた", FieldState::PresentTutorialMode, 121},
                   {"友だちの作りかた", FieldState::LikeTutorialMode, 131}};
    Walk();
    for (const auto& [name, state, quest] : lessons) {
        SCOPED_TRACE(name);
        AskRowan(name);
        if (state == FieldState::MovementTutorialMode)
            Tap("OK"); // closes the explanation
        AwaitState(state);
        Pass(240);
        Leave();
        AwaitVillage();
        EXPECT_FALSE(GetSave().IsQuestComplete(quest));
    }
    AskRowan("作りかた"); // the tutorial can also be left from a menu
    OpenSynthesis();
    AwaitStep(ItemSynthesisTutorialMain::SequenceSelectEmptySlot);
    Leave();
    AwaitVillage();
    Picture("left");
    EXPECT_FALSE(GetSave().IsQuestComplete(103));
}

// The tutorial hides other players, but still handles events about the player's own warps.
TEST_F(Tutorials, WalkingKeepsNobodyInTheOrchard) {
    Walk();
    AskRowan("歩きかた");
    Tap("OK"); // closes the explanation
    AwaitState(FieldState::MovementTutorialMode);
    Pass(240);
    main->field->sceneDirector.TransitionChangePlayModeMenuMode(false);
    Tap("ひとりで");
    WaitFor([&] { return IsShown("ひとりで") && main->field->GetState() == FieldState::MovementTutorialMode; });
    Pass(240);

    TapAt(44, 505);
    Tap("グループ検索");
    Tap("ダンジョン");
    Tap("参加する");
    Tap("決定");
    Tap("行く！");
    WaitFor([&] { return IsWalking() && GetMap() == world::LanternPath; });
}

TEST_F(Tutorials, WhoWearsTheCharmAlreadyHasLearntIt) {
    Walk();
    AskRowan("着こなし");
    AwaitStep(1);
    OpenLooks();
    TapText("着ける");
    AwaitStep(AvatarTutorialFieldMain::SequenceEquippedItem);
    ComeBack(FieldState::AvatarTutorialMode);
    AwaitStep(1);
    OpenLooks();
    AwaitEnd(world::FirstFinery);
}

// The tutorial uses neither an equipped charm that adds strength nor the item that defines the current appearance.
TEST_F(Tutorials, CharmsThatAreNeededElsewhereStayThere) {
    constexpr auto jewellery = static_cast<std::size_t>(EquipsIndex::Accessory1);
    Walk();
    const std::int32_t player = GetSave().GetPlayer().id;
    const std::int64_t charm = Find(world::BellCharm)->uniqueId, pin = Find(world::MoonbellPin)->uniqueId;
    ChangeRecord(server::statusShelf, player, [&](PlayerStatusPacket& status) {
        status.equipItemUniqueIds.resize(std::max(status.equipItemUniqueIds.size(), jewellery + 1));
        status.avatarEquipItemUniqueIds.resize(std::max(status.avatarEquipItemUniqueIds.size(), jewellery + 1));
        status.equipItemUniqueIds[jewellery] = charm;
        status.avatarEquipItemUniqueIds[jewellery] = pin;
    });
    ComeBack();
    AskRowan("着こなし");
    AwaitStep(1);
    OpenLooks();
    WaitFor([&] { return IsShown("OK"); });
    Pass();
    Picture("needed");
    EXPECT_FALSE(main->field->fieldContext.uiPopupMessageManager->getNonSpeakerPopupMessage());
    Tap("OK");
    AwaitVillage();
    EXPECT_FALSE(GetSave().IsQuestComplete(104));
    EXPECT_EQ(GetPlayer().equipData.GetItemUniqueId(EquipsIndex::Accessory1), charm);

    const std::int64_t second = charm + 1'000'000;
    ItemDataPacketParameter item;
    ChangeRecord(server::bagShelf, charm, [&](const ItemDataPacketParameter& first) { item = first; });
    item.itemUniqueId = second;
    ChangeRecord(server::bagShelf, second, [&](ItemDataPacketParameter& record) { record = item; });
    ComeBack();
    AskRowan("着こなし");
    AwaitStep(1);
    OpenLooks();
    Picture("two");
    GoAstray();
    TapAt(930, 278); // selects an item that isn't equipped
    Pass();
    Tap("着ける");
    AwaitEnd(world::FirstFinery);
    EXPECT_EQ(GetPlayer().equipData.GetItemUniqueId(EquipsIndex::Accessory1), charm);
    EXPECT_EQ(GetPlayer().avatarData.GetItemUniqueId(EquipsIndex::Accessory1), second);
}

TEST_F(Tutorials, WaitUntilTheyCanBeHad) {
    Walk();
    constexpr std::int32_t salve = 1, slots = 3;
    for (std::int32_t slot = 0; slot < slots; ++slot)
        main->field->fieldContext.sendBuffer->SendComposeStart(salve, slot, 1, "",
                                                               *main->field->fieldContext.gameConfigData);
    AskRowan("作りかた");
    OpenSynthesis();
    Tap("OK");
    AwaitVillage();
    EXPECT_FALSE(GetSave().IsQuestComplete(103));

    ChangeRecord(server::walletShelf, 0, [](TradePacketParameter& wallet) { wallet.bagQuota = 10; });
    ComeBack();
    const std::uint32_t bag = GetInventory().bag.GetRevision();
    for (const char* const lesson : {"とりかた", "作りかた"}) {
        SCOPED_TRACE(lesson);
        AskRowan(lesson);
        WaitFor([&] { return GetMap() == world::Orchard; });
        WaitFor([&] { // reads the teacher's messages
            if (const auto ok = driver->FindText("OK"))
                driver->Tap(*ok);
            return IsWalking() && GetMap() == world::Village;
        });
        EXPECT_EQ(GetInventory().bag.GetRevision(), bag);
    }
}

TEST_F(Tutorials, LetInvitationsWait) {
    Walk();
    AskRowan("着こなし");
    AwaitStep(1);
    const std::int32_t id = GetSave().GetPlayer().id;
    Guest tom(world, "tom");
    tom->requests.SendPartyInvite(id);
    tom->Finish();
    Pass();
    OpenLooks();
    Guest lou(world, "lou");
    lou->requests.SendPartyInvite(id);
    lou->Finish();
    Pass();
    Picture("invited");
    Tap("着ける");
    for (const char* const friendly : {"tomが、パーティにさそっています。", "louが、パーティにさそっています。"}) {
        WaitFor([&] {
            if (main->field && main->field->GetState() == FieldState::Advertising)
                driver->PressKey(engine::KeyCode::Escape);
            return IsShown(friendly);
        });
        EXPECT_EQ(GetMap(), world::Village);
        Tap("いいえ");
        Tap("OK");
    }
    AwaitEnd(world::FirstFinery);
}

} // namespace
} // namespace game
