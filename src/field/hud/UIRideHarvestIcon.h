#pragma once

#include "ui/widgets/button/LegacyUIRawImageButton.h"

#include <memory>

namespace game {

class Character;
class FieldResource;
class IResource;
class UICanvas;
class UIWrapEffect;
struct FieldContext;
struct RideHarvestInfo;

// The icon over the player's head while the mount offers an item that it has found; a touch takes the item. The owner
// must call Destroy.
class UIRideHarvestIcon {
public:
    UIRideHarvestIcon(UICanvas& canvas, RideHarvestInfo& info, const FieldContext& context,
                      const LegacyUICreator& uiCreator, FieldResource& resource);

    void Destroy(); // without an animation
    void SetCharacter(const std::shared_ptr<Character>& newCharacter) { character = newCharacter; }
    void LoadEffect(FieldResource& resource); // loads the effects for an item that is taken or expires

    void Update();               // once a frame while it is active
    void SetActive(bool active); // shows the icon whenever the mount has found an item
    bool CanActivate() const { return canActivate; }
    bool IsActive() const; // true until the icon's last effect has ended
    bool GetPushedFlag() const { return uiHarvestButton.IsActive() && uiHarvestButton.GetPushedFlag(); }
    void PlaySuccessEffect() { Play(uiSuccessEffect, successEffectRes); }

private:
    using Effect = std::shared_ptr<UIWrapEffect>;
    using Resource = std::shared_ptr<IResource>;

    bool IsIconActive() const;
    bool IsEnding() const;
    void SetActiveInternal(bool active);
    void LocateObjects();
    void Create(Effect& effect, const Resource& resource); // call once the resource is loaded
    void Play(Effect& effect, const Resource& resource);   // at the icon's position

    UICanvas& uiCanvas;
    RideHarvestInfo& rideHarvestInfo;
    const FieldContext& fieldContext;
    LegacyUIRawImageButton uiHarvestButton;
    Effect uiIconEffect, uiEndEffect, uiSuccessEffect;
    Resource iconEffectRes, endEffectRes, successEffectRes;
    std::weak_ptr<Character> character;
    bool canActivate = true;
};

} // namespace game
