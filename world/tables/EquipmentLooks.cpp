// The appearance of equipment on characters and in its icon: a model and colours for each piece.

#include "data/master/avatar/MasterAvatarAccessoryData.h"
#include "data/master/avatar/MasterAvatarArmorData.h"
#include "data/master/avatar/MasterAvatarWeaponData.h"
#include "data/master/avatar/MasterColorPaletteData.h"
#include "data/master/item/MasterItemData.h"
#include "world/tables/Ids.h"
#include "world/tables/Prizes.h"
#include "world/tables/Tables.h"

#include <stdexcept>
#include <string>

namespace world {
namespace {

using namespace game;

// One piece of equipment with its look. The model is a name that a row of the matching appearance
// table must already have, because AddRow builds the new row from that one.
struct Outfit {
    // Serves three purposes: it finds the item, becomes the ID of its appearance, and is the
    // number from which AddColors derives the IDs of the colours.
    std::int32_t item;
    const char* model;
    // Written as 0xRRGGBB. A second colour of 0, as for BellCharm, isn't skipped: it gets a
    // palette row like any other, with black.
    std::uint32_t first, second; // colours
};

// Pieces may share a model and differ in their colours alone, like the swords with sword_1. An
// item should occur once, since its appearance and colour rows take their IDs from it.
constexpr Outfit outfits[] = {
    {WoodenSword, "sword_1", 0xC98F56, 0x8A5A38},
    {IronSword, "sword_1", 0xC6D0DA, 0xD04A40},
    {GarricksPride, "sword_1", 0xE6EEF6, 0xF08A2E},
    {MoonlitSword, "sword_1", 0x9CB4F4, 0xE8F0FF},
    {FullMoonSword, "sword_1", 0xFFF0B8, 0x7A8AF0},
    {StarSword, "sword_1", 0xFFD65A, 0x5AC8F0},
    {TinSword, "sword_2", 0x9CC8D8, 0xE0604A},
    {Greatsword, "greatsword_1", 0xB8C2CE, 0x4A86C8},
    {Dagger, "dagger_1", 0xD2DAE2, 0x58A868},
    {TwinKnives, "knives_1", 0xB8E0F0, 0xF4C0D0},
    {EastWindBlade, "blade_1", 0xDCE8F4, 0x8A3048},
    {WoodAxe, "axe_1", 0xBCC6D0, 0x8A5A38},
    {LoggersAxe, "axe_2", 0xA8B4C0, 0xC04A3A},
    {CarpentersMallet, "mallet_1", 0xC48A50, 0x6E4A30},
    {RiceMallet, "mallet_2", 0xE4BC84, 0xC8403A},
    {Harpoon, "harpoon_1", 0xC8D4DE, 0x3A7CB8},
    {Pitchfork, "fork_1", 0xA0AAB4, 0x6A4A34},
    {WillowRod, "rod_1", 0x9CD8F4, 0x6AA850},
    {CrystalRod, "rod_1", 0x5A9CF4, 0xE8F0FF},
    {SingingRod, "rod_1", 0xF49AC8, 0xF2CB6C},
    {MoonRod, "rod_2", 0xFFE9A0, 0x4A5AB0},
    {WishingRod, "rod_3", 0xFFD24A, 0xE0608A},
    {ShortBow, "bow_1", 0xB87C48, 0xC8483C},
    {LakeBow, "bow_1", 0x4C9CDC, 0xEAF6FF},
    {CometBow, "bow_1", 0x6A58C8, 0xFFD24A},
    {PotLid, "shield_2", 0xC2CAD2, 0x3A3A44},
    {OakShield, "shield_1", 0xB8824E, 0xE8B44C},
    {TurtleShield, "shield_3", 0x6AA85A, 0xC8A868},
    {MoonShield, "shield_4", 0x3E4E9C, 0xFFE08A},
    {BellCharm, "bell_1", 0xD8483C, 0},
    {CloverCharm, "clover_1", 0x58B050, 0xD8483C},
    {AmberRing, "ring_1", 0xF0982A, 0},
    {RoseBrooch, "rose_1", 0xF08AA8, 0x5AA050},
    {MoonEarring, "earring_1", 0xDCE6FF, 0x5A7AE8},
    {LakePendant, "pendant_1", 0x4FA8E0, 0},
    {StarPendant, "pendant_2", 0xFFD24A, 0},
    {MoonbellPin, "pin_1", 0xB8A0F0, 0},
    {TravelTunic, "top_1", 0x4C86C0, 0xE8B64C},
    {Waistcoat, "top_2", 0x9A6A42, 0xE8DCC0},
    {ApronDress, "top_3", 0xE89A8A, 0xF8F0E0},
    {GuardCoat, "top_4", 0x4A6A58, 0xC8A050},
    {ShawlBlouse, "top_5", 0xA878B8, 0xF0E0F0},
    {StarlightCoat, "top_4", 0x3A4694, 0xFFD65A},
    {TravelSkirt, "bottom_1", 0x4C86C0, 0xE8B64C},
    {WorkTrousers, "bottom_2", 0x7A6450, 0x8A5A38},
    {LongGown, "bottom_3", 0x7E6AA8, 0xF0E0F0},
    {FeltHat, "hat_1", 0x8A5A40, 0xE8B64C},
    {StrawHat, "hat_2", 0xD8483C, 0},
    {HeadScarf, "hat_3", 0xD8604E, 0xF8F0E0},
    {SleepyHat, "hat_1", 0x8C96E0, 0xFFF0B0},
    {PaperCrown, "hat_4", 0xFFD65A, 0xE0604A},
};

// The weapon of a job awakens in five steps, from grey to its final colours.
constexpr std::int32_t jobWeaponSteps = 5;
// Like Outfit, but for a job instead of an item, as AddEquipmentLooks computes the items of the
// five steps. The colours are those of the last step.
struct JobOutfit {
    Job job;
    const char* model;
    std::uint32_t first, second;
};
constexpr JobOutfit jobOutfits[] = {
    {Novice, "sword_1", 0x8CE07A, 0xF2CB6C},  {Warrior, "greatsword_1", 0xF0684A, 0xFFD65A},
    {Healer, "rod_2", 0x7AE0B0, 0xF8B0C8},    {Magician, "rod_3", 0xA070F0, 0x5AC8F0},
    {Archer, "bow_1", 0xF09A3A, 0x58A868},    {Bard, "sword_3", 0x6AA0F8, 0xF49AC8},
    {Guardian, "sword_1", 0x4A6AD0, 0xFFD65A}};

// Blends two colours channel by channel. Step 0 gives the first colour and step 4 exactly the
// second. From 0x98948E to 0x8CE07A, step 2 gives 0x92BA84: red falls from 152 to 146, green rises
// from 148 to 186, blue falls from 142 to 132. Steps outside 0 to 4 could push a channel out of
// its 8 bits and into its neighbour.
std::uint32_t Mix(std::uint32_t from, std::uint32_t to, std::int32_t step) {
    std::uint32_t mixed = 0;
    for (const int shift : {0, 8, 16}) {
        // Signed, because a channel may have to fall, and the difference is then negative.
        const auto get = [=](std::uint32_t color) { return static_cast<std::int32_t>(color >> shift & 255); };
        // Multiplies before it divides. The other way round, integer division would turn any
        // difference below 4 into 0 at every step.
        mixed |= static_cast<std::uint32_t>(get(from) + (get(to) - get(from)) * step / (jobWeaponSteps - 1)) << shift;
    }
    return mixed;
}

// Adds a palette row for each of the two colours and returns their IDs, the first colour first.
std::vector<std::int32_t> AddColors(Tables& tables, const Outfit& outfit) {
    std::vector<std::int32_t> ids;
    for (const std::uint32_t color : {outfit.first, outfit.second}) {
        // Gives each item two neighbouring negative IDs, away from any positive ones: item 100
        // would have -200 and -201, item 101 then -202 and -203. The size is read before the push,
        // so it is 0 for the first colour and 1 for the second.
        ids.push_back(-2 * outfit.item - static_cast<std::int32_t>(ids.size()));
        Add(*tables.masterColorPaletteData, ids.back()).color = {static_cast<std::uint8_t>(color >> 16),
                                                                 static_cast<std::uint8_t>(color >> 8),
                                                                 static_cast<std::uint8_t>(color), 0};
    }
    return ids;
}

// Copies the row that has the model already, with the item's ID and colours.
template <class Row>
void AddRow(Tables& tables, MasterTable<Row>& table, const Outfit& outfit) {
    // Takes the first row with the model. It may be one added here for an earlier piece, which
    // serves as well, since its ID, texture and colours are replaced.
    const auto model = std::ranges::find(table.records, outfit.model, &Row::modelName);
    // A misspelt model, or one that belongs to another kind of equipment, stops the building of
    // the tables here.
    if (model == table.records.end())
        throw std::runtime_error("No appearance has the model " + std::string(outfit.model));
    // A copy, so that the original keeps its look, and so that nothing refers into the records
    // while Add changes the table.
    Row row = *model;
    row.textureName = "human_c"; // without colours of its own
    row.subColorIds = AddColors(tables, outfit);
    Add(table, outfit.item, std::move(row));
}

// Points the item to its new appearance and adds that to the table for its category. The item's
// row must be in masterItemData by now.
void AddOutfit(Tables& tables, const Outfit& outfit) {
    ItemData& item = *std::ranges::find(tables.masterItemData->records, outfit.item, &ItemData::id);
    // The appearance has the ID of the item, and both sexes share it.
    item.maleEquipDisplayId = item.femaleEquipDisplayId = outfit.item;
    // Shields share a table with weapons. Any category that isn't named in this chain ends up in
    // the table for heads.
    if (item.IsWeapon() || item.itemCategory == ItemCategory::Shield)
        AddRow(tables, *tables.masterAvatarWeaponData, outfit);
    else if (item.itemCategory == ItemCategory::Accessory || item.itemCategory == ItemCategory::HeadAccessory)
        AddRow(tables, *tables.masterAvatarAccessoryData, outfit);
    else if (item.itemCategory == ItemCategory::Top)
        AddRow(tables, *tables.masterAvatarTopData, outfit);
    else if (item.itemCategory == ItemCategory::Bottom)
        AddRow(tables, *tables.masterAvatarBottomData, outfit);
    else
        AddRow(tables, *tables.masterAvatarHeadData, outfit);
}

} // namespace

// Needs the items, including those of the job weapons, and the rows with the original models, so
// both have to be in the tables before this runs.
void AddEquipmentLooks(Tables& tables) {
    for (const Outfit& outfit : outfits)
        AddOutfit(tables, outfit);
    // Each job has a block of ten IDs, of which its weapon uses 1 to 5: a job with the value 2
    // gets firstJobWeapon + 21 to + 25. At step 0 the colours are pure grey for every job, so that
    // only the model tells the weapons apart.
    for (const JobOutfit& outfit : jobOutfits)
        for (std::int32_t step = 0; step < jobWeaponSteps; ++step)
            AddOutfit(tables, {firstJobWeapon + 10 * outfit.job + step + 1, outfit.model,
                               Mix(0x98948E, outfit.first, step), Mix(0x6A6660, outfit.second, step)});
}

} // namespace world
