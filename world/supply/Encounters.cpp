/*
 * Holds the fixed tables of monsters, of the groups they fight in and of the places where these
 * groups stand, with lookups by ID. The tables are linked by IDs: a spawn point names an
 * encounter, and an encounter names its monsters and perhaps a reinforcement. The lookups return
 * pointers into the tables, or null for an unknown ID. Some callers use the result without a
 * check, so an encounter at a spawn point, and each of its monsters, needs a row here.
 */
#include "world/supply/Encounters.h"

#include "core/const/BattleTypes.h"
#include "world/tables/Ids.h"

#include <algorithm>

namespace world {
namespace {

constexpr std::int32_t lesson = 1, largeBoss = 100; // battle layout IDs; a large boss needs more space
constexpr auto raid = static_cast<std::int32_t>(game::BattleRegulationFlag::RaidBattle);
// Flags are combined as integers, because Encounter stores its regulation as a plain number.
constexpr auto duel = static_cast<std::int32_t>(game::BattleRegulationFlag::PvPBattle) |
                      static_cast<std::int32_t>(game::BattleRegulationFlag::ReviveDisabled);
constexpr auto fixedOrder = static_cast<std::int32_t>(game::BattleRegulationFlag::SkillPalleteFixedOrder);

// Names the five numbers by position, so that the rows below stay short. The last two members of
// the parameter are left empty.
game::CharacterStatusEquipParameter Be(std::int32_t hitPoints, std::int32_t attack, std::int32_t defense,
                                       std::int32_t magicAttack, std::int32_t magicDefense) {
    return {hitPoints, attack, defense, magicAttack, magicDefense, {}, {}};
}

// Fields that a row omits keep the defaults of MonsterKind, such as a pause of 3 seconds, and
// those it has must follow the order of declaration. Weights of skills are relative: with 4 and 1,
// Puffling's Bonk has four fifths of the total. Drop rates aren't shares of a whole: Barkbit's add
// up to 170. The rows contain vectors, so the table is filled when the program starts, and static
// initialisers elsewhere can't count on it.
const MonsterKind monsters[] = {
    {.id = Puffling,
     .level = 1,
     .strength = Be(22, 9, 4, 7, 4),
     .skills = {{Bonk, 4}, {PollenSneeze, 1}},
     .experience = 12,
     .gold = 6,
     .drops = {{DandelionFluff, 60}}},
    {.id = Dewdrop,
     .level = 2,
     .strength = Be(26, 8, 5, 11, 8),
     .skills = {{DewShot, 3}, {DewKiss, 2}},
     .experience = 16,
     .gold = 8,
     .drops = {{MorningDew, 60}, {GlassBottle, 15}, {DragonflyWing, 10}}},
    {.id = Capnap,
     .level = 5,
     .strength = Be(52, 14, 9, 14, 9),
     .skills = {{CapToss, 3}, {SleepySpores, 2}},
     .experience = 34,
     .gold = 15,
     .drops = {{OldButton, 25}, {SoftHide, 30}}},
    {.id = Barkbit,
     .level = 6,
     .strength = Be(64, 18, 13, 8, 8),
     .pause = 3.6f,
     .skills = {{Nibble, 4}, {RootTangle, 2}},
     .experience = 40,
     .gold = 18,
     .drops = {{OakTwig, 60}, {BarkLeather, 40}, {BeetleShell, 40}, {TreeSap, 30}}},
    {.id = Glimmerbat,
     .level = 10,
     .strength = Be(120, 32, 18, 30, 24),
     .pause = 2.6f,
     .skills = {{WingFlurry, 4}, {Shimmer, 1}},
     .experience = 74,
     .gold = 30,
     .drops = {{EtherShard, 80}, {BlueCrystal, 10}, {GlowingInk, 20}, {OldFang, 15}}},
    {.id = OldQuartz,
     .level = 14,
     .strength = Be(1400, 44, 34, 38, 30),
     .pause = 3.2f,
     .skills = {{StoneFist, 4}, {CrystalRain, 2}, {HardenUp, 1}, {CallFriends, 1}},
     .experience = 900,
     .gold = 400,
     .drops = {{BlueCrystal, 100}, {EtherShard, 100}, {StarSand, 60}, {MoonlitMap, 40}, {MoonShield, 10}}},
};

// A monster that is listed twice appears twice. `strength` and `hitPointPercent` multiply: in
// FirstLesson, a Puffling's 22 hit points become 13.2 at 60%, and 33 at 250% of that, while its
// attack of 9 falls to 5.4. An encounter with `friends` needs a monster that calls them, as
// OldQuartz does with CallFriends. DuelParty has no monsters because its regulation is that of a
// battle between players.
const Encounter encounters[] = {
    {.id = AlonePuffling, .monsters = {Puffling}},
    {.id = Pufflings, .monsters = {Puffling, Puffling}},
    {.id = Dewdrops, .monsters = {Dewdrop}},
    {.id = MeadowParty, .monsters = {Puffling, Dewdrop, Puffling}},
    {.id = Capnaps, .monsters = {Capnap, Capnap}},
    {.id = Barkbits, .monsters = {Barkbit}},
    {.id = ForestParty, .monsters = {Capnap, Barkbit, Capnap}},
    {.id = Glimmerbats, .monsters = {Glimmerbat, Glimmerbat}},
    {.id = StrayGlimmerbat, .monsters = {Glimmerbat}, .strength = 55}, // for players who have just left the forest
    {.id = CaveParty, .monsters = {Glimmerbat, Barkbit}},
    {.id = QuartzRaid,
     .monsters = {OldQuartz},
     .layout = largeBoss,
     .regulation = raid,
     .seconds = 600,
     .wait = 20,
     .friends = Glimmerbat},
    {.id = FirstRound, .monsters = {Puffling}},
    {.id = SecondRound, .monsters = {Puffling, Dewdrop}},
    {.id = ThirdRound, .monsters = {Capnap}, .reward = AldosThanks},
    {.id = FirstLesson,
     .monsters = {Puffling, Puffling, Puffling},
     .layout = lesson,
     .regulation = fixedOrder,
     .strength = 60,
     .hitPointPercent = 250, // the monsters have to survive the whole tutorial
     .isTutorial = true},
    {.id = SecondLesson, .monsters = {Dewdrop}, .layout = lesson, .regulation = fixedOrder, .isTutorial = true},
    {.id = LanternThieves, .monsters = {Barkbit, Capnap, Barkbit}, .strength = 80},
    {.id = TeaGuests, .monsters = {OldQuartz}, .layout = largeBoss, .friends = Glimmerbat, .strength = 60},
    {.id = DewDance, .monsters = {Dewdrop, Dewdrop, Dewdrop}},
    {.id = DuelParty, .monsters = {}, .regulation = duel},
};

// Positions where no scenery hides the battle, neither from the camera behind players who arrive by the road, nor from
// the fixed battle camera, which looks down from the south. See docs/world.md for the locations.
constexpr SpawnPoint spawnPoints[] = {
    {Meadow, -20, 12, AlonePuffling},
    {Meadow, 18, 17, Dewdrops},
    {Meadow, -7, -21, Pufflings},
    {Meadow, 3.5f, 6, AlonePuffling},
    {Meadow, 10.5f, 2, AlonePuffling},
    {Meadow, 5.5f, 13, AlonePuffling},
    {Meadow, -10.5f, 5.5f, MeadowParty},
    {Forest, -8.5f, 13.5f, Capnaps},
    {Forest, -1.5f, 14, Capnaps},
    {Forest, 14.5f, 5, Barkbits},
    {Forest, -14, -13, ForestParty},
    {Cave, 10.5f, -0.5f, StrayGlimmerbat},
    {Cave, -14, 6, CaveParty},
    {Cave, 16, 3.5f, StrayGlimmerbat},
    {Cave, -15, -9, QuartzRaid},
    {Playground, -6, 12, Pufflings},
    {Playground, 5, 14, Dewdrops},
    {Playground, 10.5f, 2, Pufflings},
    {Playground, -10.5f, 5.5f, AlonePuffling},
    {SleepersWood, -8.5f, 13.5f, Capnaps},
    {SleepersWood, 14.5f, 5, Capnaps},
    {SleepersWood, 14, -11, Capnaps},
    {GlitterCave, -14, 6, Glimmerbats},
    {GlitterCave, 12, 2, Glimmerbats},
    {GlitterCave, -15, -9, Glimmerbats},
    {CupGround, -12, 12, AlonePuffling},
    {CupGround, 12, 12, AlonePuffling},
    {CupGround, -12, -12, AlonePuffling},
    {CupGround, 12, -12, AlonePuffling},
    {CupGround, -14, 0, Pufflings},
    {CupGround, 14, 0, Pufflings},
    {CupGround, -4, 2, Dewdrops},
    {CupGround, 4, -2, Dewdrops},
    {LanternPath, -8.5f, 13.5f, Capnaps},
    {LanternPath, 4, 9, Barkbits},
    {LanternPath, -2, -3, LanternThieves},
    {TeaCave, -14, 6, Glimmerbats},
    {TeaCave, -1.5f, 1.5f, TeaGuests},
    {PicnicMeadow, -7, 9, AlonePuffling},
    {PicnicMeadow, 0, 2, DewDance},
};

// Searches from the front, so of two rows with the same ID the first one counts. The pointer stays
// valid as long as the program runs, because the rows are in static arrays that don't change.
template <class Row>
const Row* FindById(std::span<const Row> rows, std::int32_t id) {
    const auto found = std::ranges::find(rows, id, &Row::id);
    return found == rows.end() ? nullptr : &*found;
}

} // namespace

// The row type has to be written out, since the compiler can't deduce it from an array where a
// span is expected.
const MonsterKind* FindMonster(std::int32_t id) { return FindById<MonsterKind>(monsters, id); }
const Encounter* FindEncounter(std::int32_t id) { return FindById<Encounter>(encounters, id); }
std::span<const SpawnPoint> GetSpawnPoints() { return spawnPoints; }

} // namespace world
