/*
 * Creates a harvest point of its own, keeps the player near it, and shows the find in a trade menu
 * when the point is activated. Accepting the menu starts the success title, after which the reward
 * is requested from the server. The tutorial then idles in its last step until the inventory event
 * arrives and finishes it.
 */
#include "field/tutorial/HarvestTutorialMain.h"

#include "character/input/CharacterInput.h"
#include "character/partner/PartnerAction.h"
#include "character/runtime/Character.h"
#include "core/const/CharacterTypes.h"
#include "core/const/ContentConstants.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "data/master/quest/MasterMissionAchievementData.h"
#include "data/player/item/TradeData.h"
#include "data/text/FieldMessageResource.h"
#include "engine/math/Matrix.h"
#include "field/FieldMain.h"
#include "field/hud/UIField.h"
#include "field/hud/UIFieldQuestTitle.h"
#include "field/hud/UIFieldTargetMenu.h"
#include "field/map/MapActionPoint.h"
#include "field/map/MapActionPointManager.h"
#include "field/quest/MissionAchievementManager.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/ConnectionMessages.h"
#include "net/message/item/InventoryMessages.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/menu/UIFade.h"
#include "ui/panel/message/UIPopupMessageManager.h"
#include "ui/panel/popup/UIFieldTrade.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace game {
namespace {

constexpr std::int32_t kHarvestPoint = 10001;
constexpr float kHarvestArea = 25; // maximum distance from Layout::start, along each axis

} // namespace

// `harvest` is where the point is created; `start` is both the centre of the permitted area and
// the place to which the player returns.
struct HarvestTutorialMain::Layout {
    engine::Vector3 harvest, start;
    float rotation; // the player's rotation at `start`, in degrees
};

// Forwards its activation to the tutorial through a plain reference, so it must not be activated
// after the tutorial is gone.
class HarvestTutorialMain::TutorialMapActionPoint final : public MapActionPoint {
public:
    TutorialMapActionPoint(HarvestTutorialMain& tutorial, engine::Vector3 position, std::string name)
        : MapActionPoint(kHarvestPoint, CharacterType::Harvest, position, std::move(name), RareClass::Normal),
          _tutorial(tutorial) {}

    void OnActivate() override { _tutorial.CreateTradeMenu(); }

private:
    HarvestTutorialMain& _tutorial;
};

HarvestTutorialMain::HarvestTutorialMain(FieldMain& field)
    : FieldTutorialMain(field, {.type = TutorialType::Harvest, .category = QuestCategory::Main}) {}

HarvestTutorialMain::~HarvestTutorialMain() {
    _field.fieldContext.actionPointManager->harvests.RemoveById(kHarvestPoint);
    // Still set if the tutorial ends before the player has accepted the items.
    if (_tradeMenu)
        _tradeMenu->setDestroyImmediately();
    _field.uiField->GetTargetMenu()->setTutorial(nullptr);
}

void HarvestTutorialMain::Start(std::int32_t tutorialId, std::int32_t harvestItemId, std::int32_t questRewardId) {
    static constexpr Layout first{{42.592f, 2.76f, 28.79f}, {42, 2.6f, 28}, 5},
        second{{80.04f, 2.21f, -3.75f}, {81.54f, 2.38f, -5.27f}, 300};
    // Any ID other than 2 selects the first location.
    _layout = tutorialId == 2 ? &second : &first;
    _harvestItemId = harvestItemId;
    _questRewardId = questRewardId;
    _field.fieldContext.actionPointManager->CreateHarvest(std::make_shared<TutorialMapActionPoint>(
        *this, _layout->harvest,
        _field.fieldContext.messageResource->fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_HARVEST_POINT_NAME)));
    FieldTutorialMain::Start("harvest_tutorial1");
}

void HarvestTutorialMain::UpdateStep() {
    switch (context.sequence) {
        case StepId::WaitQuestStart:
            if (!context.narrator.UpdateQuestTitle())
                StartMoving();
            return;
        case StepId::Move:
            return KeepInArea();
        case StepId::WaitTrade:
            return UpdateTrade();
        case StepId::WaitQuestEnd:
            if (!context.narrator.UpdateQuestTitle())
                QuestRewardInventory();
            return;
        default:
            return;
    }
}

void HarvestTutorialMain::StartMoving() {
    context.narrator.ShowTask(1);
    context.narrator.Speak(3);
    _field.leaderInput->SetEnabled(true);
    _field.uiField->GetTargetMenu()->setTutorial(&context);
    _field.SetUIFieldControlEnabled(true);
    context.sequence = StepId::Move;
}

// Moving the player back takes several frames. Leaving the area sets _warpFlag and starts the
// fade-out; the calls during the fade return early. The first call after it moves the player while
// the screen is dark and starts the fade-in, and the distance is checked again once that has
// ended.
void HarvestTutorialMain::KeepInArea() {
    UIFade& fade = *_field.fieldContext.fade;
    if (fade.IsPlaying())
        return;
    Character& player = *_field.leaderCharacter;
    // Clears the flag while reading it, so that the player is moved once per fade-out.
    if (std::exchange(_warpFlag, false)) {
        player.SetPosition(_layout->start);
        player.SetRotation(engine::Quaternion::Euler({0, _layout->rotation, 0}));
        _field.leaderInput->SetEnabled(true);
        return fade.FadeIn();
    }
    const engine::Vector3 way = player.GetPosition() - _layout->start;
    // The area is a box, not a sphere. In the first location, x = 60 and z = 50 are 18 and 22 from
    // the start and thus inside, although the straight distance is about 28. At x = 68 the player
    // is 26 away and is moved back.
    if (std::max({std::abs(way.x), std::abs(way.y), std::abs(way.z)}) <= kHarvestArea)
        return;
    _field.StartLeaderIdle();
    _warpFlag = true;
    fade.FadeOut();
}

// Displays the found items. QuestRewardInventory requests them from the server afterwards.
void HarvestTutorialMain::CreateTradeMenu() {
    const FieldContext& fieldContext = _field.fieldContext;
    // Removed on activation, so the items can be found only once.
    fieldContext.actionPointManager->harvests.RemoveById(kHarvestPoint);
    TradeData found;
    found.AddItem(_harvestItemId, TutorialConstant::LessonHarvests);
    _tradeMenu = UIGlobal::uiManager->instantiateAndAdd(
        std::make_shared<UIFieldTrade>(UICanvasManager::getCanvas(UICanvasList::UICANVAS_HALFFULLSCREEN_MENU),
                                       *fieldContext.messageResource, *fieldContext.masterDatas));
    _tradeMenu->setTradeData(TradeType::Harvest, &found, nullptr);
    _tradeMenu->SetEnableCancelButton(false);
    _field.uiField->GetTargetMenu()->setTutorial(nullptr);
    context.DetachGuide();
    context.LockOthers();
    context.narrator.Speak(4, [this] {
        // The player may accept before the message ends, and UpdateTrade then has already cleared
        // the menu.
        if (_tradeMenu)
            context.AttachGuide(_tradeMenu->getSharedButton(UIFieldTrade::YES));
    });
    _field.StartLeaderIdle();
    // Leaving Move also stops KeepInArea, so the player isn't moved while the menu is open.
    context.sequence = StepId::WaitTrade;
}

void HarvestTutorialMain::UpdateTrade() {
    if (_tradeMenu->getResult() != UIFieldTrade::YES)
        return;
    _field.fieldContext.uiPopupMessageManager->deleteAll();
    // Clears the member first, so that the message callback and the destructor no longer touch
    // this menu.
    std::exchange(_tradeMenu, nullptr)->setDestroy();
    _field.fieldContext.partnerAction->Action(PartnerActionTrigger::GetItemHarvest);
    context.DetachGuide();
    // Succeed would not work here: it ends the calls to UpdateStep, and the reward would never be
    // requested.
    CreateQuestTitle(UIFieldQuestTitleType::Clear);
    context.sequence = StepId::WaitQuestEnd;
}

void HarvestTutorialMain::QuestRewardInventory() {
    context.narrator.ShowTask(0);
    _field.fieldContext.sendBuffer->SendQuestRewardInventory(_questRewardId, *_field.fieldContext.gameConfigData);
    // UpdateStep has no case for End, so only the server's response finishes the tutorial.
    context.sequence = StepId::End;
}

void HarvestTutorialMain::OnRecvEvent(const EventPacketBase& event) {
    Receive<&HarvestTutorialMain::OnRecvInventoryUpdateEventForQuestReward>(event);
}

// Players who have already received the reward get nothing, but can still finish the tutorial.
void HarvestTutorialMain::OnRecvInventoryUpdateEventForQuestReward(const InventoryUpdateEvent& event) {
    // Inventory updates in earlier steps can't be the response to the reward request.
    if (context.sequence != StepId::End)
        return;
    // Counts the same number of harvests as the trade menu displayed, and only if the items were
    // granted.
    if (event.responseCode == InventoryUpdateResponseCode::Success)
        _field.fieldContext.missionManager->CountProgress(MissionAchievementMissionCategory::HarvestCount,
                                                          TutorialConstant::LessonHarvests);
    Finish();
}

} // namespace game
