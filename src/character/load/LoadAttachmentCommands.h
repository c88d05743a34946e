/*
 * Declares two commands built on LoadPartCommand, one for a weapon and one for an accessory, so
 * both wait until the character has a model and end if that model goes away. Each supplies its own
 * Start and Apply and leaves the frame-by-frame loading between them to LoadCommand::Update.
 */
#pragma once

#include "character/load/LoadCommand.h"
#include "character/model/ModelAttachments.h"

namespace game {

struct AvatarWeaponData;

// These commands replace an attachment of a model. If the ID has no row, they have no effect.

class LoadWeaponCommand : public LoadPartCommand {
public:
    LoadWeaponCommand(std::shared_ptr<Character> chara, std::int32_t weaponIndex,
                      ModelWeaponData::AttachType attachType, const AvatarWeaponInfo& info,
                      CharacterLoader& characterLoader);
    void Start() override;

private:
    void Apply() override;

    const ModelWeaponData::AttachType _attachType;
    // Held by value, so a command that is still waiting doesn't depend on the caller's object.
    const AvatarWeaponInfo _info;
    const AvatarWeaponData* _weaponData = nullptr;
    const AvatarAttachmentEffectData* _avatarEffectData = nullptr;
};

class LoadAccessoryCommand : public LoadPartCommand {
public:
    LoadAccessoryCommand(std::shared_ptr<Character> chara, std::int32_t accessoryIndex, const AvatarAccessoryInfo& info,
                         CharacterLoader& characterLoader);
    void Start() override;

private:
    void Apply() override;

    const AvatarAccessoryInfo _info;
    Accessory _accessory;
};

} // namespace game
