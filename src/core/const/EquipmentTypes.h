/*
 * Numbers armor shapes, equipment slots and the bones that equipment refers to. EquipmentBoneType
 * doubles as the index into GameConstant::EquipmentAreaBoneNames, so its order and that table must
 * change together.
 */
#pragma once

namespace game {

enum class ArmorType {
    Top = 0,
    Bottom = 1,
    Helm = 2,
    Body = 3,
    HalfHelm = 4,
    FullFace = 5,
    Set = 6,
    FullSet = 7,
    Suits = 8,
    RightHand = 9,
    LeftHand = 10,
    Hands = 11,
    Max = 12,
};

enum class EquipmentBoneType {
    Root = 0,
    Hips = 1,
    LeftUpLeg = 2,
    RightUpLeg = 3,
    LeftLeg = 4,
    RightLeg = 5,
    LeftFoot = 6,
    RightFoot = 7,
    Spine = 8,
    Spine1 = 9,
    LeftShoulder = 10,
    RightShoulder = 11,
    LeftArm = 12,
    RightArm = 13,
    LeftForeArm = 14,
    RightForeArm = 15,
    LeftHand = 16,
    RightHand = 17,
    Head = 18,
    MainWeapon = 19,
    SubWeapon = 20,
    Neck = 21,
    LeftToeBase = 22,
    RightToeBase = 23,
    LeftFingerBase = 24,
    RightFingerBase = 25,
    LeftHandMiddle1 = 26,
    RightHandMiddle1 = 27,
    LeftHandThumb1 = 28,
    RightHandThumb1 = 29,
    // Size of the bone name table, whose valid indexes are 0 to 29.
    Max = 30,
    // This value and ForeArm lie beyond Max and have no entry in the name table, so handle them
    // before any lookup.
    Weapon = 51,
    ForeArm = 52,
};

enum class EquipsIndex {
    None = -1,
    MainWeapon = 0,
    SubWeapon = 1,
    Head = 2,
    Top = 3,
    Bottom = 4,
    Accessory1 = 5,
    Accessory2 = 6,
    Accessory3 = 7,
    Max = 8,
    // Equal to Max, so both bounds cover the slots 0 to 7.
    AvatarMax = 8,
};

enum class HeadColorType {
    None = 0,
    Skin = 1,
    Hair = 2,
};

enum class ItemEquipType {
    Equip = 0,
    Avatar = 1,
    SubEquip = 2,
};

enum class ItemIconType {
    None = -1,
};

} // namespace game
