#include "battle/BattleLayout.h"
#include "battle/BattleMain.h"
#include "character/runtime/CharacterFixture.h"
#include "character/runtime/CharacterMoveCalculator.h"
#include "field/FieldContext.h"
#include "world/MapFiles.h"
#include "world/supply/Encounters.h"
#include "world/tables/Ids.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <queue>
#include <set>
#include <utility>
#include <vector>

namespace game {
namespace {

using engine::Vector3;

struct FightingGround {
    const char* scene;
    std::array<std::int32_t, 3> ids; // IDs of the maps that use this scene
    Vector3 entrance;
};

void PrintTo(const FightingGround& ground, std::ostream* stream) { *stream << ground.scene; }

constexpr float kBody = 0.25f;

// Moves one step, along walls and on the ground. Returns false if the step is impossible.
bool Step(Vector3& at, Vector3 way) {
    CharacterMoveCalculator::CollisionDetectionWall(kBody, at, at + way, at);
    engine::SurfaceHit ground;
    if (!CharacterMoveCalculator::IsGrounded(at, 1, ground, CharacterMoveCalculator::GroundStepOffset))
        return false;
    at.y = ground.point.y + CharacterMoveCalculator::GroundOffsetY;
    return true;
}

Vector3 GetSide(int eighth) {
    const float turn = static_cast<float>(eighth) * 0.7853982f;
    return {std::sin(turn), 0, std::cos(turn)};
}

class BattlePlaces : public CharacterFixture, public MapFiles, public testing::WithParamInterface<FightingGround> {
protected:
    static constexpr float Cell = 0.5f;
    using Place = std::pair<long, long>;
    static Place GetCell(Vector3 at) { return {std::lround(at.x / Cell), std::lround(at.z / Cell)}; }

    void WalkEverywhere() { // collects all positions that can be reached from the entrance
        std::queue<Vector3> open;
        for (open.push(GetParam().entrance); !open.empty(); open.pop())
            for (int side = 0; side < 8; side += 2)
                if (Vector3 at = open.front(); Step(at, GetSide(side) * Cell) && reached.emplace(GetCell(at)).second) {
                    open.push(at);
                    places.push_back(at);
                }
    }
    // Returns whether a player can walk from this position into the area that is reachable from the entrance.
    bool CanWalkOn(Vector3 from) const {
        for (int side = 0; side < 8; ++side) {
            Vector3 at = from;
            int steps = 0;
            while (steps < 10 && Step(at, GetSide(side) * 0.2f))
                ++steps;
            if (steps == 10 && std::hypot(at.x - from.x, at.z - from.z) > 1 && reached.contains(GetCell(at)))
                return true;
        }
        return false;
    }

    // Starts a battle around the centre. `before`: the player's previous position.
    void Fight(Vector3 before, Vector3 middle, std::int32_t layoutId) {
        battle.encountPosition = middle;
        battle.encountPlayerPosition = before == middle ? before + Vector3::Back() : before;
        layout.InitLayout(layoutId);
        const auto canWalkOn = [this](const auto& character) { return CanWalkOn(character->GetPosition()); };
        for (const auto& character : characters)
            character->SetPosition(layout.TakePlace(*character)->position);
        badPlaces += !std::ranges::all_of(characters, canWalkOn);
        BattleLayout::GoBack(*characters[0], characters[1].get(), before);
        EXPECT_TRUE(std::ranges::all_of(characters, canWalkOn))
            << "who fought at " << middle.x << ' ' << middle.z << ", from " << before.x << ' ' << before.z;
        ++fights;
    }

    std::set<Place> reached;
    std::vector<Vector3> places; // one position for each reached cell
    int fights = 0, badPlaces = 0;
    FieldContext context;
    BattleMain battle{context};
    BattleLayout layout{battle};
};

TEST_P(BattlePlaces, PlayersCanWalkAwayAfterAnyBattle) {
    LoadMap(engine, GetParam().scene);
    WalkEverywhere();
    ASSERT_GT(places.size(), 1000u);
    Add(CharacterType::Player, PlayerId);
    Add(CharacterType::FollowingCharacter, PartnerId);

    // Monsters move around, so a battle can start from any side of them.
    for (const world::SpawnPoint& spawnPoint : world::GetSpawnPoints()) {
        if (std::ranges::find(GetParam().ids, spawnPoint.mapId) == GetParam().ids.end())
            continue;
        Vector3 home{spawnPoint.x, 5, spawnPoint.z};
        home.y = CharacterMoveCalculator::GetGroundedY(home);
        for (int side = 0; side < 8; ++side) {
            Vector3 before = home;
            for (int step = 1; step <= 32; ++step) {
                ASSERT_TRUE(Step(before, GetSide(side) * 0.2f));
                if (step % 8 == 0)
                    Fight(before, home, world::FindEncounter(spawnPoint.encounter)->layout);
            }
        }
    }
    EXPECT_GT(fights, 0);
    RecordProperty("badPlacesOfMonsters", badPlaces);

    // A player who joins a friend's battle can be anywhere on the map.
    for (std::size_t i = 0; i < places.size(); i += 5)
        Fight(places[i], places[i], 0);
    EXPECT_GT(badPlaces, 0); // otherwise the test has covered no blocked position
    RecordProperty("badPlaces", badPlaces);
}

INSTANTIATE_TEST_SUITE_P(
    All, BattlePlaces,
    testing::Values(FightingGround{"meadow", {world::Meadow, world::Playground, world::PicnicMeadow}, {0, 0.02f, 25}},
                    FightingGround{"forest", {world::Forest, world::SleepersWood, world::LanternPath}, {0, 0.02f, 25}},
                    FightingGround{"cave", {world::Cave, world::GlitterCave, world::TeaCave}, {0, 0.02f, 25}},
                    FightingGround{"fairground", {world::CupGround}, {0, 0.02f, 25}}),
    [](const auto& info) { return info.param.scene; });

} // namespace
} // namespace game
