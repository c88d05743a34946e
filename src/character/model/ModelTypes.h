#pragma once

#include "core/const/CharacterTypes.h"

namespace game {

// The purpose of a model. ModelObject doesn't animate Default models automatically.
enum class ModelType { Default = 0, Human = 1, Actor = 2, Accessory = 3 };

// Frequently used bones.
enum class ModelBoneId {
    Hips = 0,
    LeftFoot = 1,
    RightFoot = 2,
    Spine1 = 3,
    LeftForeArm = 4,
    RightForeArm = 5,
    Head = 6,
    MainWeapon = 7,
    SubWeapon = 8,
    Max = 9,
};

// Parts of a model with physics. There is a controller for each value below Max, and a bone name for each in
// ModelConstant.
enum class PhysicsBoneType {
    Top = 0,
    Bottom = 1,
    Head = 2,
    Hair = 3,
    Hand = 4,
    FrontHair = 5,
    BackHair = 6,
    AddHair = 7,
    Accessory = 8, // for all physics bones of a model that isn't assembled from parts
    Max = 9,
    Breast = 9,
};

// Returns Max for parts without physics.
constexpr PhysicsBoneType GetPhysicsBoneType(BodyPartsType part) {
    using Type = PhysicsBoneType;
    constexpr Type types[] = {Type::Max,  Type::Hair, Type::Top,       Type::Bottom,   Type::Head,
                              Type::Hand, Type::Max,  Type::FrontHair, Type::BackHair, Type::AddHair};
    return types[static_cast<int>(part)];
}

} // namespace game
