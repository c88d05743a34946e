/*
 * Gathers the network, character, map, quest and interface parts of a running field in one object,
 * so that they come and go together. They are plain members that hold references to each other,
 * which makes the order of declaration part of the design: a member must stand below those its
 * constructor uses, and destruction runs the other way round. Reordering them can hand an unbuilt
 * object to a constructor without an error from the compiler.
 */
#pragma once

#include "character/avatar/UpdateAvatar.h"
#include "character/input/CharacterInput.h"
#include "character/load/CharacterLoader.h"
#include "character/navigate/NavigateArrow.h"
#include "character/navigate/NavigateManager.h"
#include "character/navigate/WayPointManager.h"
#include "character/partner/PartnerAction.h"
#include "character/runtime/CharacterManager.h"
#include "character/runtime/CharacterShadowManager.h"
#include "core/util/Notification.h"
#include "data/player/quest/QuestEventManager.h"
#include "field/AccountRequests.h"
#include "field/FieldAlert.h"
#include "field/FieldNews.h"
#include "field/LostConnection.h"
#include "field/PartnerTalks.h"
#include "field/RandomEventInfo.h"
#include "field/info/ServerMessenger.h"
#include "field/info/WarpMenuResult.h"
#include "field/map/MapActionPointManager.h"
#include "field/map/MapContents.h"
#include "field/map/MapMusic.h"
#include "field/map/MapObjectResource.h"
#include "field/map/TriggerManager.h"
#include "field/net/FieldNetworkReceiver.h"
#include "field/net/FieldNetworkUpdaters.h"
#include "field/quest/MissionAchievementManager.h"
#include "field/quest/PvPManager.h"
#include "field/quest/QuestManager.h"
#include "field/quest/TimedDungeon.h"
#include "field/script/MapScriptPlayer.h"
#include "field/script/ScriptEventPlayer.h"
#include "ui/widgets/image/LegacyUIConnectingIcon.h"

#include <memory>

namespace game {

// Declarations are enough here because these types are held through pointers and references. The
// unique_ptr to VRUIManager needs the full type when it is destroyed, which is one reason why the
// destructor is defined in the source file.
class FieldMain;
class LegacyUICanvasAutorotation;
class LegacyUIFieldTouchPanel;
class UIFade;
class VRUIManager;

// The player's idle time, and the number of times that the partner has reacted to it.
struct NeglectInfo {
    float neglectElapsedTime = 0; // seconds
    std::int32_t neglectCount = 0;
};

// The components that the field creates once its files have loaded, in the order of their dependencies. Registers
// itself with the field and its context, and removes itself from them when destroyed.
struct FieldWorld {
    FieldWorld(FieldMain& newField, const FieldServices& services, const ServerDestination& server);
    ~FieldWorld();
    // The context, the callbacks and the other members hold addresses inside this object, so a
    // copy would refer to the original. Deleting the copy constructor also prevents moves.
    FieldWorld(const FieldWorld&) = delete;

    FieldMain& field;
    // Stands before the updaters, which all receive it.
    FieldNetworkReceiver netReceiver;
    FieldNetworkChatUpdater netChatUpdater;
    FieldNetworkWalkUpdater netWalkUpdater;
    FieldNetworkPartyUpdater netPartyUpdater;
    FieldNetworkDealingUpdater netDealingUpdater;
    FieldNetworkDuelUpdater netPvPDuelUpdater;
    FieldNetworkGroupFinderUpdater netGroupFinderUpdater;

    CharacterManager characterManager;
    MapActionPointManager actionPointManager;
    NavigateArrow navigateArrow;
    TriggerManager triggerManager;
    MapObjectResource mapObjectResource;
    LegacyUIConnectingIcon connectingIcon;
    ServerMessenger serverMessenger;
    // Must precede the three script players, since their scripts refer to it.
    QuestManager questManager;
    MapScriptPlayer mapScriptPlayer;
    ScriptEventPlayer actorScript, housingScript;

    // The loader uses the shadow manager, and updateAvatar uses the loader, so these three keep
    // this order.
    CharacterShadowManager shadowManager;
    CharacterLoader characterLoader;
    UpdateAvatar updateAvatar;
    // The last of the components that navigateManager is built from; the others are declared
    // further up.
    WayPointManager wayPointManager;
    NavigateManager navigateManager;

    // PartnerAction is built from the talks, and RandomEventInfo from the action.
    PartnerTalks partnerTalks;
    PartnerAction partnerAction;
    RandomEventInfo randomEventInfo;
    MissionAchievementManager missionManager;
    // Passed to timedDungeon, so it has to come first.
    QuestEventManager questEventManager;
    TimedDungeon timedDungeon;
    PvPManager pvpManager;
    CharacterInput leaderInput;

    LostConnection lostConnection;
    AccountRequests accountRequests;
    FieldNews news;
    MapContents mapContents;
    MapMusic music;
    WarpMenuResult warpMenuResult;
    FieldAlert warpAlert; // confirms that the warp in warpMenuResult is complete
    NeglectInfo neglectInfo;
    static constexpr float PeaceTime = 3; // minimum seconds between two invitations from other players
    // Zero means that no waiting time is running, which is the state in a new world.
    float undisturbedTime = 0;            // remaining seconds of PeaceTime

    // Shared with the UI manager; the context holds only a plain pointer to it.
    std::shared_ptr<UIFade> fade;
    std::unique_ptr<VRUIManager> vrUIManager;
    // Tested before use in the destructor, as it may be empty.
    engine::Ref<LegacyUIFieldTouchPanel> touchPanel;
    Notification<LegacyUICanvasAutorotation&>::Listener resizeListener;

private:
    void EnterContext();
    void CreateTouchPanel();
    void SetUpLeaderInput();
};

} // namespace game
