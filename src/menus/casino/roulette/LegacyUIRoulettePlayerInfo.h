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

// A seat at the roulette table, and its player. It alternates between the player's remaining medals in white, and those
// on the table in red.
class LegacyUIRoulettePlayerInfo {
public:
    LegacyUIRoulettePlayerInfo(const FieldContext& context, const CasinoUIResourceCache& resources,
                               std::int32_t positionID); // positionID: a seat from 0 to 3, each with its own colour
    ~LegacyUIRoulettePlayerInfo() { _root.Destroy(); }
    LegacyUIRoulettePlayerInfo(const LegacyUIRoulettePlayerInfo&) = delete;

    void SetPlayerInfo(const CasinoRoulettePlayerParameter& playerInfo);
    void SetEmpty();
    void SetMedalNum(std::int32_t medalNum); // medalNum excludes the bets on the table
    void ResetMedalUseNum() { _medalUseNum = 0; }
    void Update();
    void SetVisiable(bool visible) { _root.SetActive(visible); }
    void LocateObjects();

    std::int32_t GetCharacterID() const { return _characterID; } // 0 while the seat is free
    std::int32_t GetPositionID() const { return _positionID; }
    std::int32_t GetMedalNum() const { return _medalNum; }
    engine::Vector2 GetPosition() const { return _root.GetPosition(); } // from the screen's top left
    engine::Vector3 GetWorldPosition() const; // the seat's screen position, in world coordinates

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
