#pragma once

#include "engine/scene/Object.h"
#include "ui/widgets/LegacyUIObjectBase.h"
#include "ui/widgets/image/LegacyUIRawImage.h"

#include <cstdint>

namespace game {

class CasinoUIResourceCache;
class CustomText;
struct CasinoRoulettePlayerParameter;
struct FieldContext;

// A seat at the roulette table, with who sits there. It shows in turn, white and red, how many medals the player has
// left and how many lie on the table.
class LegacyUIRoulettePlayerInfo {
public:
    LegacyUIRoulettePlayerInfo(const FieldContext& context, const CasinoUIResourceCache& resources,
                               std::int32_t positionID); // from 0 to 3; each has a colour
    ~LegacyUIRoulettePlayerInfo() { _root.Destroy(); }
    LegacyUIRoulettePlayerInfo(const LegacyUIRoulettePlayerInfo&) = delete;

    void SetPlayerInfo(const CasinoRoulettePlayerParameter& playerInfo);
    void SetEmpty();
    void SetMedalNum(std::int32_t medalNum); // those that the player hasn't staked
    void ResetMedalUseNum() { _medalUseNum = 0; }
    void Update();
    void SetVisiable(bool visible) { _root.SetActive(visible); }
    void LocateObjects();

    std::int32_t GetCharacterID() const { return _characterID; } // 0 while the seat is free
    std::int32_t GetPositionID() const { return _positionID; }
    std::int32_t GetMedalNum() const { return _medalNum; }
    engine::Vector2 GetPosition() const { return _root.GetPosition(); } // from the upper left
    engine::Vector3 GetWorldPosition() const; // the point of the world that is seen behind the seat

private:
    void SetOccupied(bool isOccupied);

    const std::int32_t _positionID;
    LegacyUIObjectBase _root;
    LegacyUIRawImage _icon, _medalBack, _medalIcon;
    engine::Ref<CustomText> _medalNumText, _characterName;
    std::int32_t _characterID = 0, _medalNum = 0, _medalUseNum = 0;
    float _updateTimeCount = 0;
};

} // namespace game
