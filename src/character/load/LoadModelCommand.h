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

// One that builds the whole model of a character, with its motions and with what it carries.
class LoadModelCommand : public LoadCommand {
public:
    void Start() override;

protected:
    LoadModelCommand(std::shared_ptr<Character> chara, CharacterLoader& characterLoader);

    bool IsReadyToApply() override;
    virtual void LoadAnimationResource() = 0; // once all files are there
    virtual bool IsAnimationReady();

    void LoadMotions(const std::string& motionPath); // with the groups of these, or of the look
    void ApplyMotions();

    void AddAccessories(const HumanAvatarData& look);
    void ApplyAccessories(const HumanAvatarData& look);
    void CreateWeapons(ModelWeaponData::AttachType attachType); // they load on their own
    void CreateWeapons(const CoordinateData& coordinate);       // if it shows them

    const std::shared_ptr<ICharacterAvatarData> _avatarData; // as it was when the command was made

private:
    std::array<Accessory, GameConstant::EquipmentAccessoryMax> _accessories;
    bool _isLoadingMotions = false, _hasAnimGroup = false;
};

} // namespace game
