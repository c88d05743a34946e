#pragma once

#include "core/const/CharacterTypes.h"
#include "data/master/avatar/MasterCoordinateData.h"
#include "data/player/HumanAvatarData.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace game {

class MasterDatas;
struct AvatarRideData;
struct EnemyData;

enum class CharacterAvatarType { None = 0, Human = 1, Coordinate = 2, Npc = 3, Enemy = 4, Gimmick = 5 };

// The type and appearance of a character's model. The appearance of a human is shared, for example with UpdateAvatar,
// which modifies it in place.
class ICharacterAvatarData {
public:
    virtual ~ICharacterAvatarData() = default;

    virtual CharacterAvatarType GetAvatarType() const { return CharacterAvatarType::None; }
    virtual const AvatarWeaponInfo& GetMainWeapon() const; // ID 0 if there is none
    virtual const AvatarWeaponInfo& GetSubWeapon() const;
    virtual GenderType GetGender() const { return GenderType::Male; }
    virtual std::int32_t GetId() const { return -1; }
    virtual bool IsHuman() const { return false; } // whether the model is assembled from parts
    virtual bool IsRide() const { return false; }
    virtual const CoordinateData* GetCoordinate() const { return nullptr; }
    virtual HumanAvatarData* GetHumanAvatar() const { return nullptr; }
};

// A human appearance that is assembled from parts, such as that of a player.
class CharacterHumanAvatarData : public ICharacterAvatarData {
public:
    explicit CharacterHumanAvatarData(std::shared_ptr<HumanAvatarData> look) : humanAvatar(std::move(look)) {}

    CharacterAvatarType GetAvatarType() const override { return CharacterAvatarType::Human; }
    const AvatarWeaponInfo& GetMainWeapon() const override { return humanAvatar->mainWeapon; }
    const AvatarWeaponInfo& GetSubWeapon() const override { return humanAvatar->subWeapon; }
    GenderType GetGender() const override { return humanAvatar->gender; }
    bool IsHuman() const override { return true; }
    HumanAvatarData* GetHumanAvatar() const override { return humanAvatar.get(); }

    std::shared_ptr<HumanAvatarData> humanAvatar;
};

// An appearance from MasterCoordinateData: a ready-made model, or a human who isn't a player. `coordinateData` must
// outlive this object, as master data does.
class CharacterCoordinateAvatarData : public CharacterHumanAvatarData {
public:
    CharacterCoordinateAvatarData(std::int32_t id, std::shared_ptr<HumanAvatarData> humanAvatar,
                                  const CoordinateData& coordinateData);
    CharacterCoordinateAvatarData(std::int32_t id, const MasterDatas& masterDatas); // looks up the appearance by its ID

    CharacterAvatarType GetAvatarType() const override { return CharacterAvatarType::Coordinate; }
    std::int32_t GetId() const override { return _id; }
    bool IsHuman() const override { return _coordinateData->IsHuman(); }
    const CoordinateData* GetCoordinate() const override { return _coordinateData; }

private:
    std::int32_t _id;
    const CoordinateData* _coordinateData;
};

class CharacterNpcAvatarData : public CharacterCoordinateAvatarData {
public:
    CharacterNpcAvatarData(std::int32_t id, std::shared_ptr<HumanAvatarData> humanAvatar,
                           const CoordinateData& coordinateData, const MasterDatas& masterDatas);

    CharacterAvatarType GetAvatarType() const override { return CharacterAvatarType::Npc; }
};

class CharacterRideAvatarData : public CharacterCoordinateAvatarData {
public:
    explicit CharacterRideAvatarData(const AvatarRideData& avatarRideData);

    bool IsRide() const override { return true; }

private:
    explicit CharacterRideAvatarData(std::unique_ptr<CoordinateData> coordinate);

    std::unique_ptr<CoordinateData> _ownCoordinate;
};

// An enemy. Its appearance is determined when its model is loaded.
class CharacterEnemyAvatarData : public ICharacterAvatarData {
public:
    CharacterEnemyAvatarData(const EnemyData& enemyData, std::vector<std::int32_t> individuals,
                             const MasterDatas& masterDatas);
    void SetCoordinate(const CoordinateData& coordinateData, const MasterDatas& masterDatas);

    CharacterAvatarType GetAvatarType() const override { return CharacterAvatarType::Enemy; }
    const AvatarWeaponInfo& GetMainWeapon() const override { return _mainWeapon; }
    const AvatarWeaponInfo& GetSubWeapon() const override { return _subWeapon; }
    GenderType GetGender() const override { return _humanAvatar ? _humanAvatar->gender : GenderType::Male; }
    std::int32_t GetId() const override;
    bool IsHuman() const override { return _coordinateData && _coordinateData->IsHuman(); }
    const CoordinateData* GetCoordinate() const override { return _coordinateData; }
    HumanAvatarData* GetHumanAvatar() const override { return _humanAvatar.get(); }

    std::vector<std::int32_t> individuals; // values of the model's morphs, see MonsterCustom; if empty, they are random
    const EnemyData& data;

private:
    const CoordinateData* _coordinateData = nullptr;
    std::unique_ptr<HumanAvatarData> _humanAvatar;
    AvatarWeaponInfo _mainWeapon, _subWeapon;
};

class CharacterGimmickAvatarData : public ICharacterAvatarData {
public:
    CharacterGimmickAvatarData(std::int32_t gimmickId, std::string path, ModelCategory category)
        : id(gimmickId), modelPath(std::move(path)), modelCategory(category) {}

    CharacterAvatarType GetAvatarType() const override { return CharacterAvatarType::Gimmick; }
    std::int32_t GetId() const override { return id; }

    std::int32_t id;
    std::string modelPath;
    ModelCategory modelCategory;
};

} // namespace game
