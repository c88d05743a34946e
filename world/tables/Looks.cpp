/*
 * Fills the tables that give human characters their models, textures, colours and equipment, and
 * writes a file of ready-made characters. `AddLooks` starts with the body and clothes, then
 * defines the places where equipment is attached, and then adds the weapons that refer to these
 * places, the jewellery, and the options of character creation. Rows are linked by plain numbers:
 * an option names a face or hairstyle by ID, a weapon names two places, and jewellery names a
 * colour in the palette. `AddPresets` is independent of these tables, but its characters use the
 * same face and hair IDs.
 */
#include "data/master/avatar/MasterAvatarAccessoryData.h"
#include "data/master/avatar/MasterAvatarArmorData.h"
#include "data/master/avatar/MasterAvatarEquipData.h"
#include "data/master/avatar/MasterAvatarFaceData.h"
#include "data/master/avatar/MasterAvatarHairData.h"
#include "data/master/avatar/MasterAvatarWeaponData.h"
#include "data/master/avatar/MasterColorPaletteData.h"
#include "data/master/avatar/MasterFaceData.h"
#include "data/master/avatar/MasterHairData.h"
#include "data/master/avatar/MasterPresetCharacterData.h"
#include "engine/math/Matrix.h"
#include "world/tables/Tables.h"
#include "world/tools/Files.h"

#include <string_view>

namespace world {
namespace {

using namespace game;

// Adds a row with the textures that most parts share, and returns it so that the caller can set
// what differs. Callers finish with the row before they add the next one to the same table.
template <class Row>
Row& AddPart(MasterTable<Row>& table, std::int32_t id, std::string model) {
    Row& row = Add(table, id);
    row.modelName = std::move(model);
    row.textureName = "human_c";
    row.utilityTextureName = "human_u";
    return row;
}

// Splits a colour written as 0xRRGGBB. Each cast keeps the lowest eight bits, so no mask is
// needed: 0xD8483C becomes 216, 72, 60. The fourth component stays 0.
void AddColor(Tables& tables, std::int32_t id, std::uint32_t color) {
    Add(*tables.masterColorPaletteData, id).color = {static_cast<std::uint8_t>(color >> 16),
                                                     static_cast<std::uint8_t>(color >> 8),
                                                     static_cast<std::uint8_t>(color), 0};
}

// The options of character creation. Each gender has separate faces, and one that both share.
void AddChoice(Tables& tables) {
    // Indexed by the value of the gender, so the men's row must come first. The order within a row
    // is the order on screen: for men, face 9 comes second. Face 1 is the shared one.
    constexpr std::int32_t faces[][5] = {{6, 9, 7, 8, 1}, {1, 2, 3, 4, 5}};
    // Hairstyle 6 is left out for women. Their sort IDs go from 5 to 7, and the gap doesn't change
    // the order.
    constexpr std::int32_t beard = 6;
    for (const GenderType gender : {GenderType::Male, GenderType::Female}) {
        std::int32_t place = 0;
        for (const std::int32_t face : faces[static_cast<std::size_t>(gender)])
            Add(*tables.masterFaceData, face,
                {.gender = gender, .faceId = face, .faceIconId = 10 * face, .faceSortId = ++place});
        for (std::int32_t hair = 1; hair <= 7; ++hair)
            if (gender == GenderType::Male || hair != beard)
                Add(*tables.masterHairData, hair,
                    {.gender = gender, .hairId = hair, .hairIconId = 10 * hair, .hairSortId = hair});
        // The row for "none" has hair ID 0, but needs a row ID that no real part uses, so it takes
        // the one after the last: 4 for a table with 3 parts. Its icon, 1, can't clash with the
        // others, which are multiples of ten.
        const auto addParts = [gender](auto& table, std::int32_t count) {
            Add(table, count + 1, {.gender = gender, .hairId = 0, .hairIconId = 1}); // "none", which sorts first
            for (std::int32_t hair = 1; hair <= count; ++hair)
                Add(table, hair, {.gender = gender, .hairId = hair, .hairIconId = 10 * hair, .hairSortId = hair});
        };
        // These counts must match those in `AddLooks`, which adds a model for each of these IDs.
        addParts(*tables.masterFrontHairData, 3);
        addParts(*tables.masterBackHairData, 3);
        addParts(*tables.masterAddHairData, 2);
    }
}

// One ready-made character in short form, with colours as 0xRRGGBB. `AddPresets` fills it by
// position, so swapping fields of the same type here would silently swap their values there.
struct Preset {
    GenderType gender;
    std::int32_t face, hair;
    std::int8_t age, weight, height;
    std::uint32_t skin, hairColor, eyes;
};

} // namespace

void AddLooks(Tables& tables) {
    // Most models are named after their part and ID, such as `face_1` to `face_9`. Tops, bottoms,
    // weapons and jewellery list their models instead, because their names don't follow from the
    // ID.
    const auto getName = [](const char* part, std::int32_t id) { return part + std::to_string(id); };
    const auto addAll = [&](auto& table, const char* part, std::int32_t count) {
        for (std::int32_t id = 1; id <= count; ++id)
            AddPart(table, id, getName(part, id));
    };
    // The tables need a row for each ID that character creation offers: faces up to 9 and
    // hairstyles up to 7.
    addAll(*tables.masterAvatarFaceData, "face_", 9);
    addAll(*tables.masterAvatarHairData, "hair_", 7);
    addAll(*tables.masterAvatarFrontHairData, "fronthair_", 3);
    addAll(*tables.masterAvatarBackHairData, "backhair_", 3);
    // Takes the first record for the row with ID 1, so nothing may be added to this table before
    // `addAll`.
    tables.masterAvatarBackHairData->records.front().colorBit = 2; // the ribbon of this hairstyle can be dyed
    addAll(*tables.masterAvatarAddHairData, "addhair_", 2);
    // New characters have tops 2 and 3 and bottoms 4 and 5; the first of each pair is for men. The figure in the first
    // settings has top 1. These clothes are coloured by their textures, and the others by dyes.
    const char* const travelClothes[] = {"travel_m", "travel_f"};
    // Entry `id - 1` is the model of a top, so that one model can serve several IDs: 1, 2 and 8
    // share `top_2` and differ in texture or dye.
    constexpr const char* tops[] = {"top_2", "top_2", "top_1", "top_4", "top_5", "top_3", "top_1", "top_2"};
    for (std::int32_t id = 1; id <= 8; ++id) {
        AvatarArmorData& top = AddPart(*tables.masterAvatarTopData, id, tops[id - 1]);
        // 6 sets two bits, 2 and 4, where bottoms and hats set only the first.
        top.colorBit = 6;
        // The division picks the texture: 1 / 3 and 2 / 3 are 0, for men, and 3 / 3 is 1, for
        // women.
        if (id <= 3)
            top.textureName = travelClothes[id / 3];
    }
    constexpr const char* bottoms[] = {"bottom_1", "bottom_2", "bottom_3", "bottom_2", "bottom_1"};
    for (std::int32_t id = 1; id <= 5; ++id) {
        AvatarArmorData& bottom = AddPart(*tables.masterAvatarBottomData, id, bottoms[id - 1]);
        // Tops, bottoms and hats share one row type. Tops keep its default armour type, so the
        // other two must set theirs.
        bottom.armorType = ArmorType::Bottom;
        bottom.colorBit = 2;
        if (id >= 4)
            bottom.textureName = travelClothes[id - 4];
    }
    for (std::int32_t id = 1; id <= 4; ++id) {
        AvatarArmorData& hat = AddPart(*tables.masterAvatarHeadData, id, getName("hat_", id));
        hat.armorType = ArmorType::Helm;
        hat.colorBit = 2;
        constexpr std::int32_t crown = 4; // this hat is open at the top
        hat.flags = id == crown ? 0 : static_cast<std::int32_t>(AvatarArmorFlag::HairHelmFit);
    }
    // Positions of equipment. On the back, equipment must stay clear of sleeves and skirts: blades are close to the
    // back, and shields cover the blades. The surface of the back is 0.08 behind its bone, or nearly 0.1 with a belt or
    // a shawl.
    enum Place { BladeDown = 1, InTheHand, ShieldOut, HeadUp, BowAcross, OnTheArm };
    constexpr engine::Vector3 pointing{0, 90, 90}; // rotates upright weapon models to point forward
    // The value of the `Place` is the row's ID, which weapons refer to. All entries of a row get
    // the same offset and rotation. The bone is in the upper back, as these places are for
    // equipment that is put away.
    const auto addPlace = [&](Place place, engine::Vector3 offset, engine::Vector3 rotation) {
        AvatarEquipData& row = Add(*tables.masterAvatarEquipData, place);
        row.equipmentBoneType = EquipmentBoneType::Spine1;
        row.offsets.fill(offset);
        row.rotations.fill(rotation);
    };
    // Combines two rotations: `pointing` is the right-hand factor and acts first, turning the
    // upright model forward, and then `rotation` tilts it into place. They are multiplied as
    // quaternions because Euler angles can't simply be added. The table stores angles, so the
    // product is converted back.
    const auto addWeaponPlace = [&](Place place, engine::Vector3 offset, engine::Vector3 rotation) {
        addPlace(place, offset,
                 (engine::Quaternion::Euler(rotation) * engine::Quaternion::Euler(pointing)).EulerAngles());
    };
    // The depths keep the layers apart: blades are 0.1 behind the bone, long weapons and bows
    // 0.115, and shields 0.13. Shields use `addPlace`, since their models don't need turning
    // forward.
    addWeaponPlace(BladeDown, {-0.16f, 0.15f, -0.1f}, {45, 90, 0});
    addPlace(ShieldOut, {0, 0.02f, -0.13f}, {0, 180, 0});
    addWeaponPlace(HeadUp, {-0.12f, -0.1f, -0.115f}, {-52, 90, 0});
    addWeaponPlace(BowAcross, {0, 0.02f, -0.115f}, {0, 0, 35});
    AvatarEquipData& hand = Add(*tables.masterAvatarEquipData, InTheHand);
    hand.equipmentBoneType = EquipmentBoneType::Weapon;
    hand.rotations.fill(pointing);
    // Uses the same bone as the hand, but without `pointing`, which is meant for weapon models and
    // would turn a shield the wrong way.
    Add(*tables.masterAvatarEquipData, OnTheArm).equipmentBoneType = EquipmentBoneType::Weapon;
    constexpr auto moves = static_cast<std::int32_t>(AvatarAccessoryFlag::HasMotion);
    // Weapons of all kinds use the same animations.
    const auto addWeapon = [&](std::int32_t id, const char* model, Place place) {
        AvatarWeaponData& weapon = AddPart(*tables.masterAvatarWeaponData, id, model);
        weapon.sheatheId = place;
        weapon.drawId = place == ShieldOut ? OnTheArm : InTheHand;
        weapon.motionType = 1;
        weapon.motionName = "fight";
        weapon.colorBit = 2;
        weapon.flags = std::string_view(model).starts_with("rod") ? moves : 0;
    };
    // IDs follow from the position in this list: `sword_1` is 1 and `shield_4` is 21. New weapons
    // belong at the end, since one in the middle would shift the IDs of all that follow.
    for (std::int32_t id = 1; const auto& [model, place] : {std::pair{"sword_1", BladeDown},
                                                            {"rod_1", HeadUp},
                                                            {"bow_1", BowAcross},
                                                            {"shield_1", ShieldOut},
                                                            {"sword_2", BladeDown},
                                                            {"sword_3", BladeDown},
                                                            {"greatsword_1", BladeDown},
                                                            {"dagger_1", BladeDown},
                                                            {"knives_1", BladeDown},
                                                            {"blade_1", BladeDown},
                                                            {"axe_1", HeadUp},
                                                            {"axe_2", HeadUp},
                                                            {"mallet_1", HeadUp},
                                                            {"mallet_2", HeadUp},
                                                            {"harpoon_1", HeadUp},
                                                            {"fork_1", HeadUp},
                                                            {"rod_2", HeadUp},
                                                            {"rod_3", HeadUp},
                                                            {"shield_2", ShieldOut},
                                                            {"shield_3", ShieldOut},
                                                            {"shield_4", ShieldOut}})
        addWeapon(id++, model, place);
    constexpr std::int32_t bareHands = 35, oneInEach = 597; // the client expects these IDs
    addWeapon(bareHands, "", InTheHand);
    addWeapon(oneInEach, "", InTheHand);
    // `place` is the offset from the bone. The ring leaves it empty and sits at the bone itself.
    struct Jewellery {
        std::int32_t id;
        const char* model;
        EquipmentBoneType bone;
        engine::Vector3 place;
        std::uint32_t color;
    };
    for (const auto& [id, model, bone, place, color] :
         {Jewellery{1, "bell_1", EquipmentBoneType::Hips, {0.09f, 0.02f, 0.11f}, 0xD8483C},
          {2, "pendant_1", EquipmentBoneType::Spine1, {0, 0.05f, 0.105f}, 0x4FA8E0},
          {3, "pin_1", EquipmentBoneType::Head, {0.1f, 0.2f, 0.1f}, 0xD8C4F4},
          {4, "clover_1", EquipmentBoneType::Hips, {0.09f, 0.02f, 0.11f}, 0x58B050},
          {5, "ring_1", EquipmentBoneType::LeftHand, {}, 0xF0982A},
          {6, "rose_1", EquipmentBoneType::Spine1, {0.05f, 0.06f, 0.1f}, 0xF08AA8},
          {7, "earring_1", EquipmentBoneType::Head, {0.15f, 0.02f, 0.01f}, 0xDCE6FF},
          {8, "pendant_2", EquipmentBoneType::Spine1, {0, 0.05f, 0.105f}, 0xFFD24A}}) {
        AvatarAccessoryData& thing = AddPart(*tables.masterAvatarAccessoryData, id, model);
        thing.equipmentBoneType = bone;
        thing.offsets = {place, place};
        thing.colorBit = 2;
        thing.flags = id == 1 || id == 3 ? moves : 0;
        // Each piece has its own colour, stored under its negated ID: the bell, 1, uses colour -1.
        // Negative IDs stay clear of any positive ones in the palette.
        thing.subColorIds = {-id}; // IDs of colours in the palette
        AddColor(tables, -id, color);
    }
    AddChoice(tables);
}

// Builds a table of its own and saves it as a file, instead of adding rows to `Tables`.
void AddPresets(Files& files) {
    MasterPresetCharacterData presets;
    const auto add = [&](std::int32_t id, const Preset& preset) {
        // Splits colours like `AddColor`, but also sets the fourth component. Only skin has a
        // gloss other than 0.
        const auto dye = [](std::uint32_t color, std::uint8_t gloss) {
            return engine::Color32(static_cast<std::uint8_t>(color >> 16), static_cast<std::uint8_t>(color >> 8),
                                   static_cast<std::uint8_t>(color), gloss);
        };
        HumanAvatarData& look = Add(presets, id).humanAvatar;
        look.gender = preset.gender;
        look.faceId = preset.face;
        look.hairId = preset.hair;
        look.age = preset.age;
        look.weight = preset.weight;
        look.height = preset.height;
        look.skinColor = dye(preset.skin, 7);
        look.hairColor = dye(preset.hairColor, 0);
        // All presets share this red, 194, 70, 60, as the first extra colour of the hair and the
        // back hair.
        look.hairSubColors[0] = look.backHairSubColors[0] = dye(0xC2463C, 0);
        look.hairShadeAddColor = dye(0, 0);
        look.eyebrowColor = dye(preset.hairColor, 0);
        look.leftEyeColor = look.rightEyeColor = dye(preset.eyes, 0);
    };
    // Presets 1 to 4 are men and 5 to 8 women. Their faces follow the order in `AddChoice`, 6, 9,
    // 7, 8 and 1, 2, 3, 4, and no woman has hairstyle 6, so the player could choose each of these
    // looks by hand.
    constexpr GenderType male = GenderType::Male, female = GenderType::Female;
    // None is so small that the buttons beside the third character would cover its face.
    add(1, {male, 6, 3, 0, 0, 0, 0xFFEAD3, 0x8C5A38, 0x4A7A5A});
    add(2, {male, 9, 3, -8, 5, 0, 0xFCD9C2, 0x5C7894, 0x3D7CC9});
    add(3, {male, 7, 4, 60, -5, 30, 0x8F6048, 0x3A3440, 0x7A5A3A});
    add(4, {male, 8, 7, 20, 10, 10, 0xD1A282, 0xB4483A, 0xC08A2E});
    add(5, {female, 1, 2, 0, 0, 0, 0xFFEAD3, 0xC98A4B, 0x3FA08A});
    add(6, {female, 2, 1, -8, 0, 0, 0xFCD9C2, 0xE8C6D8, 0x8A6AC8});
    add(7, {female, 3, 4, 50, -5, 20, 0xF9C7A4, 0x4A4A78, 0xB85A6A});
    add(8, {female, 4, 5, 0, 5, 0, 0x8F6048, 0x5A3A2A, 0x5A8A3A});
    // Must come after the last `add`, because the file contains only the rows present at this
    // moment.
    files.Add("system/character_preset.bin/presets.bytes", presets.SaveBinary());
}

} // namespace world
