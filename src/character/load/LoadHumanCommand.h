#pragma once

#include "character/load/LoadModelCommand.h"
#include "character/load/LoadModelSetting.h"

#include <vector>

namespace game {

enum class HeadColorType;

// Loads a human model from avatar data: body, hair, armour and accessories, with their colours and shape.
class LoadHumanCommand : public LoadModelCommand {
public:
    // Empty paths select the players' default files by gender.
    LoadHumanCommand(std::shared_ptr<Character> chara, std::string skeletonPath, std::string motionPath,
                     CharacterLoader& characterLoader, const LoadModelSetting& setting = {});

    void Start() override;

protected:
    bool LoadsAllAtOnce() const override;
    bool IsReadyToLoad() override; // restarts if the character's parts have changed
    void LoadAnimationResource() override;
    void Apply() override;

private:
    struct Part {
        BodyPartsType type;
        std::size_t first; // index of its first file; those of the effects follow
        const AvatarArmorEffectData* effects;
    };
    std::vector<std::int32_t> GetIds() const; // of everything that the character wears, except for weapons
    void AddFaceAndHair();
    void AddArmor(BodyPartsType type);
    bool HasMapActionMotion() const;

    ModelObject* CreateModel();
    void ApplyParts(ModelObject& model);
    void ApplyLook(ModelObject& model);
    void ApplyWeapons();

    const std::string _skeletonPath, _motionPath;
    const LoadModelSetting _setting;

    std::vector<std::int32_t> _ids; // IDs of the parts when loading started
    std::vector<Part> _parts;
    const AvatarFaceData* _faceData = nullptr;
    std::size_t _faceFiles = 0, _skeletonFile = 0;
    Accessory _headAccessory;

    // Changes that the character's armour causes.
    float _heightOffset = 0;
    bool _hairFixedColorEnabled = false;
    HeadColorType _headColorType{};
};

} // namespace game
