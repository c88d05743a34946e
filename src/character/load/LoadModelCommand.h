#pragma once

#include "character/load/LoadCommand.h"
#include "character/model/ModelAttachments.h"
#include "core/const/GameConstant.h"

#include <array>
#include <string>
#include <string_view>

namespace game {

class ICharacterAvatarData;
struct CoordinateData;

// Base class for commands that load the whole model of a character, with its motions and attachments.
class LoadModelCommand : public LoadCommand {
public:
    void Start() override;

protected:
    LoadModelCommand(std::shared_ptr<Character> chara, CharacterLoader& characterLoader);

    bool IsReadyToApply() override;
    virtual void LoadAnimationResource() = 0; // called when all files are loaded
    virtual bool IsAnimationReady();

    // Loads the motions and animation groups in `motionPath`. NPCs and enemies use the animation groups in
    // CoordinateData::animationGroupPath instead, or none if it is empty.
    void LoadMotions(const std::string& motionPath);
    void ApplyMotions();

    void AddAccessories(const HumanAvatarData& look);
    void ApplyAccessories(const HumanAvatarData& look);
    void CreateWeapons(ModelWeaponData::AttachType attachType); // starts a separate command for each weapon
    void CreateWeapons(const CoordinateData& coordinate);       // if its flags make weapons visible

    const std::shared_ptr<ICharacterAvatarData> _avatarData; // as of the creation of this command

private:
    std::array<Accessory, GameConstant::EquipmentAccessoryMax> _accessories;
    bool _isLoadingMotions = false, _hasAnimGroup = false;
};

} // namespace game
