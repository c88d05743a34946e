/*
 * Builds the running field around a FieldMain and takes it down again. The constructor creates the
 * components, publishes their addresses in the shared context, then creates the scenes and the
 * HUD, and finally connects cameras, touch panel and leader input, which need the HUD or the
 * scenes. The context only borrows these components, so the destructor ends by replacing it with
 * one that keeps just what outlives the world. Much of the wiring is done with callbacks that
 * capture this object, so it must stay at one address for its whole life.
 */
#include "field/FieldWorld.h"

#include "app/GlobalData.h"
#include "battle/BattleMain.h"
#include "camera/CameraBattle.h"
#include "camera/CameraField.h"
#include "camera/CameraManager.h"
#include "camera/vrui/VRUIManager.h"
#include "character/runtime/Character.h"
#include "cutscene/CutscenePlayer.h"
#include "data/player/SaveData.h"
#include "engine/canvas/RectTransform.h"
#include "field/FieldMain.h"
#include "field/FieldResource.h"
#include "field/MapManager.h"
#include "field/fishing/FishingMain.h"
#include "field/housing/edit/HousingEditModeMain.h"
#include "field/hud/LegacyUIFieldTouchPanel.h"
#include "field/hud/UICommonField.h"
#include "field/hud/UIField.h"
#include "field/hud/UIFieldMiniMap.h"
#include "field/hud/UIInformationMessage.h"
#include "field/script/ActorScriptPlayer.h"
#include "menus/loginbonus/LoginBonusMain.h"
#include "ui/chat/UILogWindowController.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/menu/UIFade.h"
#include "ui/widgets/LegacyUICanvasAutorotation.h"

namespace game {
namespace {

// Called from the constructor's initializer list, where questManager is already built because it
// is declared before the script players.
ScriptEventPlayer MakeScript(FieldWorld& world, FieldContext& context) {
    return {context, world.questManager, *context.masterDatas, *context.saveData};
}

} // namespace

// Members are built in the order of their declaration in the header, whatever the order of this
// list, so the two should be kept alike. EnterContext hasn't run yet at this stage: a component
// may store the context it is given, but can't find its siblings there from its own constructor.
FieldWorld::FieldWorld(FieldMain& newField, const FieldServices& services, const ServerDestination& server)
    : field(newField),
      netReceiver(field, *field.fieldContext.masterDatas, *field.fieldContext.saveData, *field.fieldContext.userData,
                  *field.fieldContext.gameConfigData),
      netChatUpdater(field, netReceiver),
      netWalkUpdater(field, netReceiver),
      netPartyUpdater(field, netReceiver),
      netDealingUpdater(field, netReceiver),
      netPvPDuelUpdater(field, netReceiver),
      netGroupFinderUpdater(field, netReceiver),
      connectingIcon(UICanvasManager::getCanvas(UICanvasList::UICANVAS_LOADINGSCREEN).getTransform(),
                     *field.fieldContext.uiCreator),
      serverMessenger(*field.uiCommon->uiInformationMessage),
      questManager(field.fieldContext, field.navigateInfo, *field.fieldContext.masterDatas,
                   *field.fieldContext.saveData),
      mapScriptPlayer(std::make_unique<ScriptEventPlayer>(MakeScript(*this, field.fieldContext))),
      actorScript(MakeScript(*this, field.fieldContext)),
      housingScript(MakeScript(*this, field.fieldContext)),
      characterLoader(shadowManager, MapManager::GetInstance(), *field.fieldContext.masterDatas,
                      *field.fieldContext.saveData),
      updateAvatar(characterLoader),
      navigateManager(navigateArrow, wayPointManager, triggerManager, mapObjectResource, characterManager),
      partnerTalks(field),
      partnerAction(partnerTalks, field.fieldContext, questManager, field.emotionController),
      randomEventInfo(field, field.fieldContext, partnerAction),
      missionManager(field.fieldContext, *field.fieldContext.masterDatas, *field.fieldContext.saveData),
      timedDungeon(field, questEventManager),
      pvpManager(field.fieldContext, *field.fieldContext.saveData),
      leaderInput(field.fieldContext.saveData->configData),
      lostConnection(field, services, server),
      accountRequests(field.fieldContext),
      news(field),
      mapContents(field) {
    characterManager.visibleLimitFlag = true;
    // The shared resources are dereferenced here and below, so GlobalData::fieldResource must
    // exist before a world is created.
    actionPointManager.Init(*GlobalData::fieldResource);
    navigateArrow.Init(*GlobalData::fieldResource);
    // The UI manager and this object share the fade. It has to exist before EnterContext, which
    // stores its plain pointer in the context.
    fade = UIGlobal::uiManager->instantiateAndAdd(
        std::make_shared<UIFade>(UICanvasManager::getCanvas(UICanvasList::UICANVAS_CHAT_FADE)));
    fade->ForceFadeIn();
    vrUIManager =
        std::make_unique<VRUIManager>(characterManager, *field.fieldContext.masterDatas, *field.fieldContext.saveData,
                                      *field.fieldContext.userData, field.emotionController);
    // Comes before the scenes and the HUD, because they are handed the field or its context and
    // may look for the components there.
    EnterContext();
    field.sceneList.actorScriptPlayer = std::make_unique<ActorScriptPlayer>(actorScript);
    // Housing events get a player of their own with a separate script, so they don't share one
    // with the actor scripts.
    field.sceneList.housingScriptPlayer = std::make_unique<ActorScriptPlayer>(housingScript, ScriptEventType::Housing);
    field.sceneList.battle.Set(std::make_unique<BattleMain>(field.fieldContext, &netReceiver));
    field.sceneList.cutscenePlayer.Set(std::make_unique<CutscenePlayer>(field));

    field.uiField = UIGlobal::uiManager->instantiateAndAdd(std::make_shared<UIField>(field));
    // The HUD starts suspended. It didn't exist yet when EnterContext ran, so its pointer is added
    // to the context separately.
    field.uiField->setSuspendImmediately();
    field.fieldContext.uiField = field.uiField.get();
    field.fieldContext.uiLogWindowController->SetField(field);
    // Needs the HUD's minimap, so it can't move above the creation of UIField.
    field.navigateInfo.Init({field.fieldContext, *GlobalData::fieldResource, questManager, navigateManager,
                             *field.fieldContext.routeTableManager, *field.uiField->uiMiniMap});
    CameraManager::GetCameraField().vrUI = vrUIManager.get();
    // The player is looked up at each call, so the camera follows a replaced character too. During
    // a battle it gets null, and so has no player to follow.
    CameraManager::GetCameraField().findPlayer = [this] {
        return field.sceneList.IsBattleRun() ? nullptr : characterManager.GetPlayer();
    };
    // Both this call and the battle camera need the battle scene that was set above.
    field.sceneList.battle->CreateBattleUI();
    CameraManager::GetCameraBattle().battle = field.sceneList.battle.get();
    // This and SetUpLeaderInput read parts of the HUD, so they must follow its creation.
    CreateTouchPanel();
    SetUpLeaderInput();
    vrUIManager->autoRunCallback = [this] {
        // There may be no player character when the button is pressed; the press then has no
        // effect.
        if (const auto player = characterManager.GetPlayer()) {
            player->isAutoRun = !player->isAutoRun;
            field.CheckAutoButtonView();
        }
    };
    vrUIManager->StartMenu();
}

// Lends the components to the context as plain pointers. A pointer added here needs no matching
// line in the destructor, since the context is rebuilt there from an empty one.
void FieldWorld::EnterContext() {
    FieldContext& context = field.fieldContext;
    context.characterManager = &characterManager;
    context.actionPointManager = &actionPointManager;
    context.triggerManager = &triggerManager;
    context.mapObjectResource = &mapObjectResource;
    context.mapManager = &MapManager::GetInstance();
    context.connectingIcon = &connectingIcon;
    context.mapScriptPlayer = &mapScriptPlayer;
    context.shadowManager = &shadowManager;
    context.characterLoader = &characterLoader;
    context.navigateManager = &navigateManager;
    context.missionManager = &missionManager;
    context.questManager = &questManager;
    context.questEventManager = &questEventManager;
    context.timedDungeon = &timedDungeon;
    context.pvpManager = &pvpManager;
    context.fade = fade.get();
    context.serverMessenger = &serverMessenger;
    context.updateAvatar = &updateAvatar;
    context.partnerTalks = &partnerTalks;
    context.partnerAction = &partnerAction;
    context.wayPointManager = &wayPointManager;
    context.news = &news;
    context.accountRequests = &accountRequests;
    // The leader input is registered with the field itself, not with the context.
    field.leaderInput = &leaderInput;
}

// The touch panel is behind all menus, and receives the touches that they don't handle.
void FieldWorld::CreateTouchPanel() {
    LegacyUIFieldTouchPanel& panel = LegacyUIFieldTouchPanel::Create(UICanvasManager::getCanvas(0).getTransform());
    LegacyUICanvasAutorotation& canvas = *field.fieldContext.canvasOrientation;
    // The callback holds a reference to the panel, and the listener is kept in a member so that
    // the subscription lasts beyond this function.
    resizeListener =
        canvas.didChangeNotification.Add([&panel](LegacyUICanvasAutorotation& sender) { panel.Resize(sender); });
    // The notification only reports later changes, so the panel gets its first size from this
    // direct call.
    panel.Resize(canvas);
    panel.inputController = &leaderInput;
    // The panel exists whether or not these scenes are running. The handlers for login bonus,
    // housing and fishing therefore test for their scene first; the short circuit keeps them from
    // touching a missing one, and the result is then false.
    panel.loginBonusController = [this](engine::Vector2) {
        return field.sceneList.IsLoginBonusRun() && field.sceneList.loginBonus->OnPointerClickField();
    };
    panel.uiFieldTargetMenu = field.uiField->GetTargetMenu();
    panel.uiHousingTargetMenu = [this](engine::Vector2 position) {
        return field.sceneList.IsHousingEditModeRun() && field.sceneList.housingEditMode->OnPointerClickField(position);
    };
    panel.uiPopupMessageManager = field.fieldContext.uiPopupMessageManager;
    panel.fishing = [this](engine::Vector2 position) {
        return field.sceneList.fishing && field.sceneList.fishing->OnPointerClick(position);
    };
    // Unlike the handlers above, this one reports no result to the panel.
    panel.field = [this](engine::Vector2 position) { partnerTalks.OnPointerClick(position); };
    touchPanel = panel;
}

void FieldWorld::SetUpLeaderInput() {
    leaderInput.uiControlStick = field.uiField->uiControlStick;
    leaderInput.navigateManager = &navigateManager;
    leaderInput.characterManager = &characterManager;
    leaderInput.IsKeyControlEnabled = [this] { return field.IsKeyControlEnabled(); };
    // Starting and finishing an auto run need the same refresh of the button, so both share one
    // callback.
    leaderInput.OnStartAutoRun = leaderInput.OnFinishAutoRun = [this] { field.CheckAutoButtonView(); };
    // Moving counts as activity, so it restarts the player's idle time.
    leaderInput.OnMove = [this] { field.ResetNeglectTime(); };
    leaderInput.IsBattleRun = [this] { return field.sceneList.IsBattleRun(); };
    leaderInput.OnClickFieldCallBack = [this] { field.OnClickLeaderInput(); };
    // Initialized only after the callbacks and managers are set. The input is then left disabled,
    // so the leader can't be controlled until other code enables it.
    leaderInput.Init();
    leaderInput.SetEnabled(false);
}

// The members still exist while this body runs and are destroyed after it, in reverse order of
// declaration. The UI goes first because it refers to the managers; the context is replaced last.
FieldWorld::~FieldWorld() {
    // The panel's callbacks capture this object and it points to leaderInput, so it must not
    // outlive them.
    if (touchPanel)
        touchPanel->GetObject().DestroyImmediate();
    if (field.uiField)
        field.uiField->setDestroyImmediately();
    // Drops the field's own share of the HUD, after the UI has been told to destroy it.
    field.uiField.reset();
    fade->setDestroyImmediately();
    navigateArrow.Destroy();
    actionPointManager.Destroy();
    mapObjectResource.Destroy();
    mapScriptPlayer.Destroy();
    questManager.Destroy();
    triggerManager.RemoveAll();
    characterLoader.StopAll();
    // The map manager is a singleton that outlives the world, so its map has to be released
    // explicitly.
    MapManager::GetInstance().Destroy();
    music.UnloadBgm();
    connectingIcon.Destroy();

    // Clear all pointers to destroyed objects in the context.
    FieldContext left;
    left.field = &field;
    left.authenticate = field.fieldContext.authenticate;
    left.scriptField = &field;
    left.sceneDirector = &field.sceneDirector;
    left.sceneList = &field.sceneList;
    left.navigateInfo = &field.navigateInfo;
    // Read from the field, which owns the housing manager, and not from the old context.
    left.housingManager = field.housingManager.get();
    left.masterDatas = field.fieldContext.masterDatas;
    left.saveData = field.fieldContext.saveData;
    left.userData = field.fieldContext.userData;
    left.gameConfigData = field.fieldContext.gameConfigData;
    left.messageResource = field.fieldContext.messageResource;
    left.uiCreator = field.fieldContext.uiCreator;
    left.canvasOrientation = field.fieldContext.canvasOrientation;
    left.routeTableManager = field.fieldContext.routeTableManager;
    field.fieldContext = std::move(left);
}

} // namespace game
