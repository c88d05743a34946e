/*
 * Checks which icon the mini map shows for the goal of a quest or a map, and when navigation
 * starts, pauses and ends. The fixture builds the world in memory: rows for triggers and routes,
 * matching trigger volumes, and one quest row that is rewritten for each goal. `NavigateInfo`
 * turns this data into calls of the icon interface, and a recorder behind it keeps the latest
 * result as text for comparison.
 */
#include "character/navigate/NavigateArrow.h"
#include "character/navigate/NavigateManager.h"
#include "character/navigate/RouteTableManager.h"
#include "character/navigate/WayPointManager.h"
#include "character/runtime/CharacterFixture.h"
#include "character/runtime/CharacterManager.h"
#include "core/resource/LoadedFile.h"
#include "data/master/MasterDatas.h"
#include "data/master/quest/MasterQuestProgressData.h"
#include "engine/scene/Template.h"
#include "field/FieldContext.h"
#include "field/FieldResource.h"
#include "field/MapManager.h"
#include "field/NavigateInfo.h"
#include "field/map/MapObjectResource.h"
#include "field/map/TriggerManager.h"
#include "field/map/TriggerVolume.h"
#include "field/quest/QuestManager.h"

#include <sstream>

namespace game {
namespace {

// Records the icon on the mini map as text: its position or "#" and the character's ID, then its type.
struct Icon : AnnounceIcons {
    // Any count but 0 is recorded as "hidden" until an icon is placed, so this text remains if no
    // position or character follows.
    void SetAnnounceIconSize(std::int32_t count) override { shown = count ? "hidden" : ""; }
    void SetAnnounceIconByCharacterId(std::int32_t, std::int32_t id, QuestOutsideOption type) override {
        Show("#", id, "", type);
    }
    void SetAnnounceIconToPosition(std::int32_t, float x, float z, QuestOutsideOption type) override {
        Show("", x, z, type);
    }
    template <class First, class Second>
    void Show(const char* before, First first, Second second, QuestOutsideOption type) {
        // A position (2, 3) of type 1 gives "2 3 1". A character has no second part, so ID 30
        // gives "#30  1" with two spaces.
        std::ostringstream text;
        text << before << first << ' ' << second << ' ' << static_cast<int>(type);
        shown = text.str();
    }
    std::string shown;
};

// The player is on map 1, which leads to map 3 and from there to map 5.
class Navigating : public CharacterFixture {
protected:
    Navigating() {
        MapManager::CreateInstance();
        MapManager::GetInstance().mapId = 1;
        Add(CharacterType::Player, PlayerId);
        Add(CharacterType::FollowingCharacter, PartnerId);
        manager.characters = characters;
        context.characterManager = &manager;
        context.mapObjectResource = &objects;
        context.triggerManager = &triggers;
        for (const auto& [from, to] : {std::pair{1, 3}, {3, 5}, {5, 3}}) {
            RouteParameter& way = routes.records.emplace_back();
            way.id = from;
            way.nextMapID = to;
        }
        AddTrigger(1, MapTriggerType::Warp, {4, 0, 9}, 3);
        AddTrigger(2, MapTriggerType::Quest, {7, 0, 7});
        resources.questAnnounceEffectResource =
            std::make_shared<LoadedFile>(std::make_shared<engine::Template>("Announce"));
        resources.naviGuideEffectResource = resources.questAnnounceEffectResource;
        arrow.Init(resources);
        info.Init({context, resources, quests, navigation, routes, icon});
    }
    ~Navigating() override { MapManager::DestroyInstance(); }

    // Writes the row and the volume under the same ID. The volume gets no position, so the
    // coordinates the icon shows come from the row, while enabling and disabling acts on the
    // volume.
    void AddTrigger(std::int32_t id, MapTriggerType type, engine::Vector3 position, std::int32_t warpMapId = 0) {
        MapTriggerData& row = objects.masterTriggerData.records.emplace_back();
        row.triggerId = id;
        row.triggerType = type;
        row.position = position;
        row.warpMapId = warpMapId;
        auto volume = std::make_unique<TriggerVolume>(type);
        volume->SetTriggerId(id);
        volume->SetEnabled(true);
        triggers.Add(std::move(volume));
    }
    void SetGoal(QuestProgressGoalType type, std::int32_t map, std::int32_t object = 0) {
        auto& rows = masterDatas.masterQuestProgressData->records;
        rows.clear();
        QuestProgressData& goal = rows.emplace_back();
        goal.id = 8;
        goal.sequence = -1; // the quest isn't accepted yet
        goal.mapGoalId = map;
        goal.goalType = type;
        goal.goalObjectId = object;
        goal.goalOffset = {2, 0, 3};
        info.StartNavigateByQuestId(8);
    }

    MasterDatas masterDatas;
    FieldContext context;
    CharacterManager manager;
    MapObjectResource objects;
    TriggerManager triggers;
    FieldResource resources;
    RouteTableManager routes;
    WayPointManager wayPoints;
    NavigateArrow arrow;
    // Members are initialized in the order of declaration, so the objects this one refers to have
    // to stand above it.
    NavigateManager navigation{arrow, wayPoints, triggers, objects, manager};
    Icon icon;
    NavigateInfo info;
    QuestManager quests{context, info, masterDatas, *GlobalData::saveData};
};

TEST_F(Navigating, MarksTheDestination) {
    using Goal = QuestProgressGoalType;
    const auto villager = Add(CharacterType::NonPlayer, 30);
    // `manager` got its list in the constructor, so a character added later has to be entered
    // there as well.
    manager.characters.push_back(villager);
    SetGoal(Goal::Npc, 1, 30);
    EXPECT_EQ(icon.shown, "#30  1");
    EXPECT_TRUE(villager->questAnnounceEffect);
    EXPECT_TRUE(navigation.IsNavigate());
    SetGoal(Goal::World, 1);
    EXPECT_EQ(icon.shown, "2 3 1");
    EXPECT_FALSE(villager->questAnnounceEffect);
    SetGoal(Goal::Trigger, 1, 2);
    EXPECT_EQ(icon.shown, "7 7 1");
    SetGoal(Goal::World, 5); // map 5 is two maps away
    // The route leads from 1 over 3 to 5, so the next step is map 3, and the icon marks the warp
    // to it at (4, 9).
    EXPECT_EQ(icon.shown, "4 9 1");
    // With its only warp disabled, map 1 has no way towards map 5, so creating the icon again
    // finds no place to mark.
    triggers.SetEnabled(1, false);
    info.CreateAnnounceIcon();
    EXPECT_EQ(icon.shown, "hidden");

    info.ClearNavigateByQuestId(9); // the player doesn't follow quest 9
    EXPECT_EQ(info.GetNavigateQuestId(), 8);
    // Suspending stops the guidance but keeps the goal, so the two objects now differ.
    info.SuspendNavigate();
    EXPECT_TRUE(info.IsNavigate() && !navigation.IsNavigate());
    info.ClearNavigateByQuestId(8);
    EXPECT_FALSE(info.IsNavigate());
    EXPECT_EQ(icon.shown, "");

    SetGoal(Goal::World, 0); // no destination
    EXPECT_TRUE(info.IsNavigate() && !navigation.IsNavigate());
    EXPECT_EQ(icon.shown, "");
    // The warp was disabled above and has to work again, or the icon for map 3 would have no
    // place. Navigation to a map shows type 0 and has no quest ID.
    triggers.SetEnabled(1, true);
    info.StartNavigateByMapId(3);
    EXPECT_EQ(icon.shown, "4 9 0");
    EXPECT_EQ(info.GetNavigateQuestId(), 0);
    info.ClearNavigateByMapId(3);
    EXPECT_FALSE(info.IsNavigate());
}

} // namespace
} // namespace game
