#pragma once

#include "character/load/LoadModelCommand.h"
#include "character/load/LoadModelSetting.h"

#include <vector>

namespace game {

enum class HeadColorType;

// Dresses a human as its look says: body, hair, armour and accessories, each with its colours and its shape.
class LoadHumanCommand : public LoadModelCommand {
public:
    // An empty path stands for the players' own, by gender.
    LoadHumanCommand(std::shared_ptr<Character> chara, std::string skeletonPath, std::string motionPath,
                     CharacterLoader& characterLoader, const LoadModelSetting& setting = {});

    void Start() override;

protected:
    bool LoadsAllAtOnce() const override;
    bool IsReadyToLoad() override; // begins anew when it has changed its clothes
    void LoadAnimationResource() override;
    void Apply() override;

private:
    struct Part {
        BodyPartsType type;
        std::size_t first; // of its files; those of the effects follow
        const AvatarArmorEffectData* effects;
    };
    std::vector<std::int32_t> GetIds() const; // of all that it wears but its weapons
    void AddFaceAndHair();
    void AddArmor(BodyPartsType type);
    bool HasMapActionMotion() const;

    ModelObject* CreateModel();
    void ApplyParts(ModelObject& model);
    void ApplyLook(ModelObject& model);
    void ApplyWeapons();

    const std::string _skeletonPath, _motionPath;
    const LoadModelSetting _setting;

    std::vector<std::int32_t> _ids; // that were found at the start
    std::vector<Part> _parts;       // that it has
    const AvatarFaceData* _faceData = nullptr;
    std::size_t _faceFiles = 0, _skeletonFile = 0;
    Accessory _headAccessory;

    // What its armour does to it.
    float _heightOffset = 0;
    bool _hairFixedColorEnabled = false;
    HeadColorType _headColorType{};
};

} // namespace game
