/*
 * Plays Rowan's tutorials as a new player and checks that the expected action advances them, while
 * other taps, drags, scrolls and keys change neither the step nor the bag. Tests start with Walk()
 * and AskRowan(), follow the tutorial's sequence number with AwaitStep(), and finish with
 * AwaitEnd() if the quest must be complete, or with AwaitVillage() if the tutorial was left or
 * ended early. Some tests reconnect halfway, change the server's records before a new login, or
 * have other players send invitations. The results are read from the save data, the inventory and
 * the equipment.
 */
#include "character/runtime/Character.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/GroupFinderMenuMsgNo.h"
#include "core/const/msgno/ItemMenuMsgNo.h"
#include "core/const/msgno/ItemSynthesisMenuMsgNo.h"
#include "core/const/msgno/PartyMenuMsgNo.h"
#include "core/const/msgno/PresentMenuMsgNo.h"
#include "core/const/msgno/QuestMenuMsgNo.h"
#include "core/const/msgno/StatusMenuMsgNo.h"
#include "core/const/msgno/SystemMenuMsgNo.h"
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

    // AwaitVillage() comes first because the save data is reached through the loaded field. The
    // quest IDs form two runs: FirstSteps gives 101 and FirstPresent gives 121, the same numbers
    // as in the table of CanBeAbandonedAndRestarted.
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
    // Sets the position directly, which serves both to shorten the way and to put the player where
    // the tutorial doesn't want them.
    void MoveTo(engine::Vector3 place) { main->field->leaderCharacter->SetPosition(place); }
    const SaveData& GetSave() const { return *main->field->fieldContext.saveData; }

    // Waits for an entry of the status menu before tapping fixed places in it, as these taps would
    // otherwise hit whatever is still on the screen. It stops at the list of accessories without
    // equipping anything, so the caller decides what happens next.
    void OpenLooks() { // opens the cosmetic accessories
        TapAt(44, 312);
        Tap(FieldMsgNo::SIDE_MENU_MAIN_CHARACTER);
        Await(StatusMenuMsgNo::STATUS_SIDE_MENU_AVATAR_ADJUST);
        Pass(120);
        TapAt(80, 300);
        Pass();
        TapAt(655, 320);
        Pass();
    }
    // Takes the wording from the game's own text table. The tests use ID 1 for the call that
    // appears once the player moves, and ID 4 for the request to turn the camera.
    std::string GetWalkingText(std::int32_t id) { return ReadText("movement_tutorial1", id); }
    // Works only while the tutorial is at step 1, so it must follow the start of the tutorial
    // directly. After a reconnection, this wait also proves that the tutorial began again from the
    // first step.
    void OpenSynthesis() {
        AwaitStep(1);
        TapAt(48, 408);
        Tap(SystemMenuMsgNo::SYSTEM_MENU_MSG_SIDE_MENU_ITEM_SYNTHESIS);
    }
};

TEST_F(Tutorials, WalkingContinuesAfterAReconnection) {
    Walk();
    AskRowan(Walking);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK); // closes the explanation
    AwaitState(FieldState::MovementTutorialMode);
    Pass(120);
    // Logs in again before the player has moved, and expects to land in the tutorial instead of
    // the village.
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
    const std::string call = GetWalkingText(1);
    // Opening and closing every menu mustn't count as movement, which is why the call must still
    // be missing afterwards.
    LookAround(FieldState::MovementTutorialMode);
    EXPECT_FALSE(IsShown(call)) << "The player hasn't moved.";
    TapAt(44, 505); // opens the quest menu, to follow a quest during the tutorial
    TapRow(world::LampOnThePier, 600);
    Tap(closeText);
    AwaitState(FieldState::MovementTutorialMode);
    // Choosing a quest to follow must work during the tutorial and must not end it.
    EXPECT_EQ(main->field->navigateInfo.GetNavigateQuestId(), world::LampOnThePier);
    drag(30);
    EXPECT_TRUE(IsShown(call));
    Picture("run");
    MoveTo({20, 2.1f, 50}); // the player runs in the wrong direction
    // The test doesn't move the player here. The tutorial has to bring them back from x = 20 to
    // about 37.47 on its own.
    Wait([&] { return std::abs(GetPlace().x - 37.47f) < 0.1f; });
    Pass(60);
    MoveTo({0, 2.1f, 92});
    Await(GetWalkingText(4));
    LookAround(FieldState::MovementTutorialMode);
    Picture("camera");
    driver->Tap({700, 470}); // a double tap in the right half only tilts the camera
    driver->Skip(3);
    driver->Tap({700, 470});
    Pass(60);
    // Finding the same request again shows that the double tap on the right (x = 700, with the
    // middle at 640) didn't complete the step.
    Await(GetWalkingText(4)); // the scrolling text appears after a while
    driver->Tap({400, 470});
    driver->Skip(3);
    driver->Tap({400, 470});
    driver->Skip(3);
    // The menu opens only 3 frames after the double tap that completes the last step, so the end
    // of the tutorial and the menu overlap. The tutorial must still finish, and Escape then closes
    // the menu so that the player can get back to the village.
    TapAt(44, 505); // opening a menu ends the tutorial, which doesn't restart afterwards
    Wait([&] { return main->field->GetState() != FieldState::MovementTutorialMode; });
    Pass(60);
    driver->PressKey(engine::KeyCode::Escape);
    AwaitEnd(world::FirstSteps);

    // The quest is complete now, so Rowan's answer must leave the player walking in the village.
    AskRowan(Walking);
    Pass(60);
    EXPECT_TRUE(IsWalking() && GetMap() == world::Village) << "It's given once.";
}

TEST_F(Tutorials, HarvestingGivesApplesOnce) {
    Walk();
    const std::int32_t apples = Count(world::Apple);
    AskRowan(Harvesting);
    AwaitState(FieldState::HarvestTutorialMode);
    AwaitStep(1);
    Wait([&] { return std::abs(GetPlace().z - 28) < 0.1f; }); // the apples are far from the starting position
    Pass(60);
    Picture("point");
    TapEverythingElse();
    TapAt(100, 229);
    AwaitStep(2);
    TapEverythingElse();
    Read();
    Picture("found");
    // Finding the apples isn't enough to get them; the bag changes when the player confirms.
    EXPECT_EQ(Count(world::Apple), apples) << "They come in the end.";
    TapText(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    AwaitEnd(world::FirstApples);
    EXPECT_EQ(Count(world::Apple), apples + 3);

    // Requests the same reward again without the tutorial. The count must remain at 3 more than at
    // the start, not 6.
    main->field->fieldContext.sendBuffer->SendQuestRewardInventory(world::FirstApples,
                                                                   *main->field->fieldContext.gameConfigData);
    // The expected result is that nothing changes, which can't be waited for, so the test allows a
    // fixed time for a reply.
    Pass(120);
    EXPECT_EQ(Count(world::Apple), apples + 3);
}

TEST_F(Tutorials, SynthesisUsesTheRealMenu) {
    using Lesson = ItemSynthesisTutorialMain;
    Walk();
    // The starting amounts are kept because the checks below are about differences, whatever a new
    // player owns.
    const std::int32_t apples = Count(world::Apple), juice = Count(world::AppleJuice);
    const std::int32_t gems = GetInventory().gem.money;
    AskRowan(Synthesis);
    AwaitStep(1);
    TapEverythingElse();
    OpenSynthesis();
    AwaitStep(Lesson::SequenceSelectEmptySlot);
    TapEverythingElse();
    TapAt(230, 84);
    AwaitStep(Lesson::SequenceSelectRecipe);
    TapEverythingElse();
    // The row of the recipe is found by the item's name together with the amount it yields, here
    // 2.
    TapText(GetText(world::AppleJuice, 2));
    AwaitStep(Lesson::SequenceSelectComposeButton);
    TapEverythingElse();
    TapText(ItemSynthesisMenuMsgNo::ITEM_SYNTHESIS_MENU_MSG_RECIPE_INFO_BUTTON_CREATE);
    AwaitStep(Lesson::SequenceSelectRecipeConfirm);
    TapEverythingElse();
    Read();
    TapText(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    AwaitStep(Lesson::SequenceComposeWait);
    // The juice is already counted when the order is placed, several steps before the player
    // receives it. The same check at the end shows that receiving it doesn't add another 2.
    EXPECT_EQ(Count(world::AppleJuice), juice + 2);
    // The two waiting steps are passed by reading messages, without a control to choose.
    Read();
    AwaitStep(Lesson::SequenceComposeWait2);
    Read();
    AwaitStep(Lesson::SequenceSelectItemSlot);
    TapEverythingElse();
    TapAt(230, 84);
    AwaitStep(Lesson::SequenceSelectShortningButton);
    TapEverythingElse();
    TapText(ItemSynthesisMenuMsgNo::ITEM_SYNTHESIS_MENU_MSG_RECIPE_INFO_BUTTON_SHORTENING);
    AwaitStep(Lesson::SequenceSelectShortningTrade);
    TapEverythingElse();
    Read();
    TapText(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    AwaitStep(Lesson::SequenceSelectComposedItemSlot);
    TapEverythingElse();
    TapAt(230, 84);
    AwaitStep(Lesson::SequenceSelectComposedButton);
    TapEverythingElse();
    TapText(ItemSynthesisMenuMsgNo::ITEM_SYNTHESIS_MENU_MSG_RECIPE_INFO_BUTTON_GET);
    AwaitStep(Lesson::SequenceSelectComposedTrade);
    TapEverythingElse();
    TapText(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    AwaitStep(Lesson::SequenceSelectBack);
    TapEverythingElse();
    TapText(closeText);
    AwaitEnd(world::FirstJuice);
    EXPECT_EQ(Count(world::Apple), apples - 3);
    EXPECT_EQ(Count(world::AppleJuice), juice + 2);
    // The player confirms a trade to shorten the wait, but the tutorial must leave the number of
    // gems as it was.
    EXPECT_EQ(GetInventory().gem.money, gems);
}

TEST_F(Tutorials, DressingEquipsAnAppearanceItem) {
    Walk();
    AskRowan(Dressing);
    AwaitStep(1);
    TapEverythingElse();
    TapAt(44, 312);
    Tap(FieldMsgNo::SIDE_MENU_MAIN_CHARACTER);
    Await(StatusMenuMsgNo::STATUS_SIDE_MENU_AVATAR_ADJUST);
    Pass(120);
    Picture("menu");
    // The step number isn't awaited at each level of this menu. TapEverythingElse() reads the
    // current step itself and checks that it stays the same, so it can be repeated on each page.
    TapEverythingElse();
    TapAt(80, 300); // opens the cosmetic equipment
    Pass(60);
    Picture("parts");
    TapEverythingElse();
    TapAt(655, 320); // opens the accessories
    Pass(60);
    Picture("charm");
    TapEverythingElse();
    TapText(StatusMenuMsgNo::EQUIP_DETAIL_MENU_ATTACH_BUTTON);
    AwaitStep(AvatarTutorialFieldMain::SequenceEquippedItem);
    AwaitEnd(world::FirstFinery);
    const auto charm = main->field->fieldContext.userData->inventory.bag.GetItemDataByMstId(world::BellCharm);
    // The charm must be in the slot for appearance, which is separate from the equipment that
    // DressingKeepsEquipmentInUse checks. Comparing unique IDs makes sure that it is this very
    // item.
    EXPECT_EQ(GetSave().GetPlayer().status->avatarData.GetItemUniqueId(EquipsIndex::Accessory1), charm->uniqueId);
}

TEST_F(Tutorials, GivingAPresentToThePartnerUsesOneItem) {
    Walk();
    const std::int32_t flowers = Count(world::PressedFlower);
    AskRowan(Giving);
    AwaitStep(1);
    TapAt(48, 408);
    TapText(SystemMenuMsgNo::SYSTEM_MENU_MSG_SIDE_MENU_PRESENT);
    Wait([&] { return FindText(ItemMenuMsgNo::ITEM_MENU_MSG_BUTTON_SELECT).has_value(); });
    // Interrupts the tutorial while the list of presents is open. It must resume at step 1 with
    // the menu closed, so the test opens the menu again.
    ComeBack(FieldState::PresentTutorialMode);
    AwaitStep(1);
    TapEverythingElse();
    TapAt(48, 408);
    TapText(SystemMenuMsgNo::SYSTEM_MENU_MSG_SIDE_MENU_PRESENT);
    Wait([&] { return FindText(ItemMenuMsgNo::ITEM_MENU_MSG_BUTTON_SELECT).has_value(); });
    Pass(60);
    Picture("menu");
    TapEverythingElse();
    TapText(ItemMenuMsgNo::ITEM_MENU_MSG_BUTTON_SELECT);
    Pass(60);
    Picture("chosen");
    TapEverythingElse();
    TapText(PresentMenuMsgNo::PRESENT_MENU_MSG_LIST_BUTTON_PRESENT);
    TapText(CommonMsgNo::COMMON_MSG_ALERT_YES); // uses the paper that the tutorial provides
    Pass(60);
    Picture("paper");
    TapEverythingElse();
    TapText(ItemMenuMsgNo::ITEM_MENU_MSG_BUTTON_SELECT);
    Pass(60);
    TapText(PresentMenuMsgNo::PRESENT_MENU_MSG_LIST_BUTTON_PRESENT);
    TapText(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Pass(60);
    Picture("trade");
    TapEverythingElse();
    TapText(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    // The thanks are shown after the trade while the tutorial is still running, so the side panels
    // must be checked before AwaitEnd().
    AwaitState(FieldState::PresentTutorialMode);
    EXPECT_EQ(main->field->uiField->uiImproveSidePanel->GetPanelCount(), 0U) << "It would lie over the thanks.";
    AwaitEnd(world::FirstPresent);
    // One flower is used in total, although the tutorial was started twice.
    EXPECT_EQ(Count(world::PressedFlower), flowers - 1);
}

// The tutorial gives its apples only once, even if the connection is lost afterwards and the tutorial restarts.
TEST_F(Tutorials, HarvestingGivesNoSecondApplesAfterAReconnection) {
    Walk();
    const std::int32_t apples = Count(world::Apple);
    AskRowan(Harvesting);
    AwaitStep(1);
    Pass(60);
    TapAt(100, 229);
    AwaitStep(2);
    // Delivers the reward while the tutorial is still at step 2, to get the state in which the
    // apples have arrived but the quest isn't complete.
    main->field->fieldContext.sendBuffer->SendQuestRewardInventory(world::FirstApples,
                                                                   *main->field->fieldContext.gameConfigData);
    Wait([&] { return Count(world::Apple) == apples + 3; });
    // The arrival of the apples alone must not end the tutorial.
    EXPECT_EQ(main->field->GetState(), FieldState::HarvestTutorialMode);
    ComeBack(FieldState::HarvestTutorialMode);
    AwaitStep(1);
    Wait([&] { return std::abs(GetPlace().z - 28) < 0.1f; });
    Pass(60);
    TapAt(100, 229);
    AwaitStep(2);
    Read();
    TapText(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    AwaitEnd(world::FirstApples);
    // The repeated tutorial completes the quest, but the count stays at the 3 apples that were
    // delivered before the reconnection.
    EXPECT_EQ(Count(world::Apple), apples + 3);
}

TEST_F(Tutorials, SynthesisContinuesAfterAReconnection) {
    using Lesson = ItemSynthesisTutorialMain;
    Walk();
    const std::int32_t juice = Count(world::AppleJuice);
    AskRowan(Synthesis);
    // Covers the way from step 1 to the placed order, and runs once before and once after the lost
    // connection.
    const auto order = [&] {
        OpenSynthesis();
        AwaitStep(Lesson::SequenceSelectEmptySlot);
        TapAt(230, 84);
        AwaitStep(Lesson::SequenceSelectRecipe);
        TapText(GetText(world::AppleJuice, 2));
        AwaitStep(Lesson::SequenceSelectComposeButton);
        TapText(ItemSynthesisMenuMsgNo::ITEM_SYNTHESIS_MENU_MSG_RECIPE_INFO_BUTTON_CREATE);
        AwaitStep(Lesson::SequenceSelectRecipeConfirm);
        Read();
        TapText(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
        AwaitStep(Lesson::SequenceComposeWait);
    };
    order();
    EXPECT_EQ(Count(world::AppleJuice), juice + 2);
    // Ends the connection from the server's side, so the client shows an alert that the player
    // must confirm before it reconnects.
    world.Disconnect(static_cast<std::int32_t>(engine::PeerStatus::DisconnectByServerLogic));
    AwaitState(FieldState::ReconnectAlertMode);
    TapText(CommonMsgNo::COMMON_MSG_ALERT_OK);
    AwaitState(FieldState::ItemSynthesisTutorialMode); // the server has already delivered the juice
    order();
    // Both orders are real ones, so they add up to 2 + 2. Unlike the reward of apples, the juice
    // isn't limited to one delivery.
    EXPECT_EQ(Count(world::AppleJuice), juice + 4);
}

TEST_F(Tutorials, WalkingCanBeCompletedWithKeyboard) {
    Walk();
    AskRowan(Walking);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK); // closes the explanation
    AwaitState(FieldState::MovementTutorialMode);
    Pass(240);
    // Keeps the key down for a while, because a short press would hardly move the player or the
    // camera.
    const auto hold = [&](engine::KeyCode key) {
        driver->HoldKey(key);
        Pass(30);
        driver->ReleaseKey(key);
    };
    hold(engine::KeyCode::W);
    MoveTo({0, 2.1f, 92});
    Await(GetWalkingText(4));
    // The arrow key takes the place of the double tap on the left half, as W above takes the place
    // of the drag.
    hold(engine::KeyCode::LeftArrow);
    AwaitEnd(world::FirstSteps);
}

// An abandoned tutorial can be started again, and doesn't count as completed.
TEST_F(Tutorials, CanBeAbandonedAndRestarted) {
    const struct {
        Lesson lesson;
        FieldState state;
        std::int32_t quest; // ID of the quest that the tutorial completes
    } lessons[] = {
        {Walking, FieldState::MovementTutorialMode, 101},        {Harvesting, FieldState::HarvestTutorialMode, 102},
        {Synthesis, FieldState::ItemSynthesisTutorialMode, 103}, {Dressing, FieldState::AvatarTutorialMode, 104},
        {Giving, FieldState::PresentTutorialMode, 121},          {Friendship, FieldState::LikeTutorialMode, 131}};
    Walk();
    // All tutorials run in one session, so each round also shows that the one abandoned before it
    // doesn't block the next. SCOPED_TRACE names the tutorial in a failure message.
    for (const auto& [lesson, state, quest] : lessons) {
        SCOPED_TRACE(lesson);
        AskRowan(lesson);
        // Only the walking tutorial shows an explanation that must be closed before its state is
        // reached.
        if (state == FieldState::MovementTutorialMode)
            Tap(CommonMsgNo::COMMON_MSG_ALERT_OK); // closes the explanation
        AwaitState(state);
        Pass(240);
        Leave();
        AwaitVillage();
        EXPECT_FALSE(GetSave().IsQuestComplete(quest));
    }
    // This tutorial was already abandoned in the loop, so starting it again also proves that it
    // can be repeated.
    AskRowan(Synthesis); // the tutorial can also be left from a menu
    OpenSynthesis();
    AwaitStep(ItemSynthesisTutorialMain::SequenceSelectEmptySlot);
    Leave();
    AwaitVillage();
    Picture("left");
    EXPECT_FALSE(GetSave().IsQuestComplete(103));
}

// The tutorial hides other players, but still handles events about the player's own warps.
TEST_F(Tutorials, WalkingAllowsWarpsToOtherMaps) {
    Walk();
    AskRowan(Walking);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK); // closes the explanation
    AwaitState(FieldState::MovementTutorialMode);
    Pass(240);
    main->field->sceneDirector.TransitionChangePlayModeMenuMode(false);
    Tap(SystemMenuMsgNo::SYSTEM_MENU_MSG_SIDE_MENU_SOLOMODE);
    // Both conditions are needed: the label shows that the change to solo mode has happened, and
    // the state shows that the tutorial has resumed after it.
    Wait([&] {
        return IsShown(FieldMsgNo::FIELD_MSG_CHANNEL_SOLO) &&
               main->field->GetState() == FieldState::MovementTutorialMode;
    });
    Pass(240);

    TapAt(44, 505);
    Tap(QuestMenuMsgNo::QUEST_MENU_MSG_SIDE_MENU_GROUP_FINDER);
    Tap(GroupFinderMenuMsgNo::GROUP_FINDER_MENU_ROOT_DUNGEON);
    Tap(GroupFinderMenuMsgNo::GROUP_FINDER_LIST_BUTTON_ENTRY_APPLY);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Tap(GroupFinderMenuMsgNo::GROUP_FINDER_CONFIRM_BUTTON_ENTRY);
    // This warp leads out of the tutorial to a dungeon, so the test ends there and doesn't expect
    // a completed quest.
    Wait([&] { return IsWalking() && GetMap() == world::LanternPath; });
}

TEST_F(Tutorials, DressingEndsIfTheCharmIsAlreadyEquipped) {
    Walk();
    AskRowan(Dressing);
    AwaitStep(1);
    OpenLooks();
    TapText(StatusMenuMsgNo::EQUIP_DETAIL_MENU_ATTACH_BUTTON);
    AwaitStep(AvatarTutorialFieldMain::SequenceEquippedItem);
    // Reconnects after the charm is equipped but before the quest is complete.
    ComeBack(FieldState::AvatarTutorialMode);
    AwaitStep(1);
    // The attach button isn't tapped again. Opening the list with the charm in place must be
    // enough to complete the tutorial.
    OpenLooks();
    AwaitEnd(world::FirstFinery);
}

// The tutorial uses neither an equipped charm that adds strength nor the item that defines the current appearance.
TEST_F(Tutorials, DressingKeepsEquipmentInUse) {
    constexpr auto jewellery = static_cast<std::size_t>(EquipsIndex::Accessory1);
    Walk();
    const std::int32_t player = GetSave().GetPlayer().id;
    const std::int64_t charm = Find(world::BellCharm)->uniqueId, pin = Find(world::MoonbellPin)->uniqueId;
    ChangeRecord(server::statusShelf, player, [&](PlayerStatusPacket& status) {
        // The lists may be too short to have this slot. Taking the larger of the two sizes extends
        // them without ever cutting entries off: for a slot with index 5, a list of 3 grows to 6
        // and a list of 8 stays at 8.
        status.equipItemUniqueIds.resize(std::max(status.equipItemUniqueIds.size(), jewellery + 1));
        status.avatarEquipItemUniqueIds.resize(std::max(status.avatarEquipItemUniqueIds.size(), jewellery + 1));
        // Puts the only charm into the slot that adds strength and the pin into the slot for
        // appearance, so that neither is free for the tutorial.
        status.equipItemUniqueIds[jewellery] = charm;
        status.avatarEquipItemUniqueIds[jewellery] = pin;
    });
    // The record was changed on the server, so the client needs a new login to load it.
    ComeBack();
    AskRowan(Dressing);
    AwaitStep(1);
    OpenLooks();
    Await(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Pass();
    Picture("needed");
    // The alert must stand alone, without a message of the tutorial on the screen at the same
    // time.
    EXPECT_FALSE(main->field->fieldContext.uiPopupMessageManager->getNonSpeakerPopupMessage());
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    AwaitVillage();
    // Ending for lack of a free charm doesn't count as completing the tutorial, so it can be tried
    // again below.
    EXPECT_FALSE(GetSave().IsQuestComplete(104));
    EXPECT_EQ(GetPlayer().equipData.GetItemUniqueId(EquipsIndex::Accessory1), charm);

    const std::int64_t second = charm + 1'000'000;
    ItemDataPacketParameter item;
    // Only reads here: the callback copies the first charm's record and leaves it as it is.
    ChangeRecord(server::bagShelf, charm, [&](const ItemDataPacketParameter& first) { item = first; });
    // The copy needs a unique ID of its own, and this must equal the key under which the record is
    // stored.
    item.itemUniqueId = second;
    ChangeRecord(server::bagShelf, second, [&](ItemDataPacketParameter& record) { record = item; });
    ComeBack();
    AskRowan(Dressing);
    AwaitStep(1);
    OpenLooks();
    Picture("two");
    TapEverythingElse();
    TapAt(930, 278); // selects an item that isn't equipped
    Pass();
    Tap(StatusMenuMsgNo::EQUIP_DETAIL_MENU_ATTACH_BUTTON);
    AwaitEnd(world::FirstFinery);
    // The charm that adds strength stays where it was, and the second one replaces the pin as the
    // visible item.
    EXPECT_EQ(GetPlayer().equipData.GetItemUniqueId(EquipsIndex::Accessory1), charm);
    EXPECT_EQ(GetPlayer().avatarData.GetItemUniqueId(EquipsIndex::Accessory1), second);
}

TEST_F(Tutorials, EndEarlyWithoutFreeSlots) {
    Walk();
    constexpr std::int32_t salve = 1, slots = 3;
    // Starts an order in each of the slots 0, 1 and 2, so that the tutorial finds none empty.
    for (std::int32_t slot = 0; slot < slots; ++slot)
        main->field->fieldContext.sendBuffer->SendComposeStart(salve, slot, 1, "",
                                                               *main->field->fieldContext.gameConfigData);
    AskRowan(Synthesis);
    OpenSynthesis();
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    AwaitVillage();
    EXPECT_FALSE(GetSave().IsQuestComplete(103));

    // Lowers the quota of the bag so that there is no room for what the two tutorials below would
    // give.
    ChangeRecord(server::walletShelf, 0, [](TradePacketParameter& wallet) { wallet.bagQuota = 10; });
    ComeBack();
    // Read after the new login, so that loading the inventory doesn't count as a change.
    const std::uint32_t bag = GetInventory().bag.GetRevision();
    for (const Lesson lesson : {Harvesting, Synthesis}) {
        SCOPED_TRACE(lesson);
        AskRowan(lesson);
        // The player is still walking in the village right after asking. Without waiting for the
        // orchard first, the next wait would be over before the tutorial had begun.
        Wait([&] { return GetMap() == world::Orchard; });
        // The condition taps OK each time it finds one, so it gets through any number of messages
        // until the player is back.
        Wait([&] { // reads the teacher's messages
            if (const auto ok = FindText(CommonMsgNo::COMMON_MSG_ALERT_OK))
                driver->Tap(*ok);
            return IsWalking() && GetMap() == world::Village;
        });
        EXPECT_EQ(GetInventory().bag.GetRevision(), bag);
    }
}

TEST_F(Tutorials, InvitationsWaitUntilTheEnd) {
    Walk();
    AskRowan(Dressing);
    AwaitStep(1);
    const std::int32_t id = GetSave().GetPlayer().id;
    // One invitation arrives before the menu is opened and one while it is open, as the tutorial
    // must hold back both.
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
    // The button can be reached only if no invitation covers the menu.
    Tap(StatusMenuMsgNo::EQUIP_DETAIL_MENU_ATTACH_BUTTON);
    // The invitations must appear in the order in which they were sent, and only back in the
    // village. Each is declined and its notice closed, since the next one can't be answered before
    // that.
    for (const char* const leader : {"tom", "lou"}) {
        Wait([&] {
            if (main->field && main->field->GetState() == FieldState::Advertising)
                driver->PressKey(engine::KeyCode::Escape);
            return IsShown(GetText(PartyMenuMsgNo::PARTY_JOIN_MENU_MSG_CONFIRM_CONTENT, leader));
        });
        EXPECT_EQ(GetMap(), world::Village);
        Tap(CommonMsgNo::COMMON_MSG_ALERT_NO);
        Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    }
    // Comes last because it waits until the player can walk, which requires that both invitations
    // have been dealt with.
    AwaitEnd(world::FirstFinery);
}

} // namespace
} // namespace game
