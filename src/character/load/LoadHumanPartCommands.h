#pragma once

#include "character/load/LoadCommand.h"
#include "core/const/CharacterTypes.h"

namespace game {

struct AvatarArmorData;
struct AvatarFaceData;

// These commands replace a part of a human. They have no effect if the part's master table has no row with the ID.
class LoadHumanPartCommand : public LoadPartCommand {
public:
    LoadHumanPartCommand(std::shared_ptr<Character> chara, std::int32_t id, BodyPartsType partsType,
                         CharacterLoader& characterLoader);

protected:
    bool IsReadyToLoad() override; // ends the command if the model isn't human
    void ChangePart(const AvatarArmorData* armor = nullptr, const AvatarSubColors& dyeingColors = {});

    BodyPartsType GetPartsType() const { return static_cast<BodyPartsType>(_slot.index); }

    const std::int32_t _id;
};

class LoadHumanArmorCommand : public LoadHumanPartCommand {
public:
    LoadHumanArmorCommand(std::shared_ptr<Character> chara, std::int32_t id, BodyPartsType partsType,
                          const AvatarSubColors& dyeingColors, CharacterLoader& characterLoader);
    void Start() override;

private:
    void Apply() override;

    const AvatarSubColors _dyeingColors;
    const AvatarArmorData* _armorData = nullptr;
    const AvatarArmorEffectData* _avatarEffectData = nullptr;
};

class LoadHumanHairCommand : public LoadHumanPartCommand {
public:
    using LoadHumanPartCommand::LoadHumanPartCommand;
    void Start() override;

private:
    void Apply() override { ChangePart(); }
};

class LoadHumanFaceCommand : public LoadHumanPartCommand {
public:
    LoadHumanFaceCommand(std::shared_ptr<Character> chara, std::int32_t id, CharacterLoader& characterLoader);
    void Start() override;

private:
    void Apply() override;

    const AvatarFaceData* _faceData = nullptr;
};

} // namespace game
