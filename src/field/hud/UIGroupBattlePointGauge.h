#pragma once

#include "ui/widgets/LegacyUIObjectBase.h"
#include "ui/widgets/image/LegacyUIRawImage.h"

#include <cstdint>

namespace game {

class NumberRawImage;
class UICanvas;
struct FieldContext;

// Shows the score of a group battle: both sides' points, which count up, and a bar divided between them.
class UIGroupBattlePointGauge {
public:
    UIGroupBattlePointGauge(UICanvas& canvas, const FieldContext& fieldContext);
    void Destroy() { _root.Destroy(); }

    void SetGauge(std::int32_t playerTotal, std::int32_t enemyTotal);
    void Update();                       // once a frame while it is active
    void SetActiveEnabled(bool enabled); // whether there is a score to show; initially false
    void SetActive(bool active);
    bool IsActive() const { return _root.IsActive(); }
    void LocateObjects();

private:
    struct Side {
        engine::Ref<NumberRawImage> total, added;
        std::int32_t target = 0, shown = 0;
        float delay = 0; // seconds until the displayed points begin to count up
    };

    LegacyUIRawImage CreatePart(LegacyUIRawImage::ImageType type, RectTransformAnchor anchor, float pivotX);
    Side CreateSide(float x);
    NumberRawImage& CreateNumber(float x, bool isTotal);
    void SetPoints(Side& side, std::int32_t points);
    static void ShowNumber(NumberRawImage& number, std::int32_t value);
    static void Count(Side& side);
    void SetBar(float enemyWidth);
    float GetBarTarget() const;

    const UICanvas& _uiCanvas;
    const FieldContext& _fieldContext;
    LegacyUIObjectBase _root;
    LegacyUIRawImage _player, _enemy, _leftFrame, _rightFrame, _cursor;
    Side _playerSide, _enemySide;
    float _enemyWidth = 0;
    bool _isActiveEnabled = false;
};

} // namespace game
