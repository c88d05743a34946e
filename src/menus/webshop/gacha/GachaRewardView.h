#pragma once

#include "net/message/shop/GachaMessages.h"
#include "ui/panel/UIBase.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace game {

class IResource;
class UIWrap3DModel;
class UIWrapAlphaSplitImage;
class UIWrapEffect;
struct FieldContext;
struct ItemData;

// Something that was drawn: the model of what can be worn, a picture of anything else, and below it a star for each
// point that it is rare.
class GachaRewardView final : public UIBase {
public:
    static constexpr std::int32_t DetailModelWidth = 560, DetailModelHeight = 350, SimpleModelSize = 180;
    static constexpr std::int32_t DetailIconSize = 256, SimpleIconSize = 140;

    GachaRewardView(UICanvas& canvas, const FieldContext& context) : UIBase(canvas), _context(context) {}

    static std::int32_t GetRareRankCount(RareClass rarity);

    // ---- once it is instantiated
    void SetReward(const GachaRewardParam& reward);
    bool IsLoading();
    const ItemData* GetItem() const { return _item; } // null for one that isn't known

    void Place(std::int32_t newX, std::int32_t newY);           // on its card
    void PlaceInDetail(std::int32_t iconSize = DetailIconSize); // in the middle of the screen, its stars far below
    void SetDetailWidth(std::int32_t newWidth);                 // while it grows there
    void RotateModel(float angle);
    void ResetRotation() { RotateModel(-_angle); }

protected:
    void createObjects() override;
    void updateNormal() override { IsLoading(); }

private:
    void LocateContent(std::int32_t newX, std::int32_t newY, std::int32_t newWidth, std::int32_t newHeight,
                       std::int32_t iconSize);
    void LocateRankEffects(std::int32_t middleX, std::int32_t effectY, std::int32_t step, float scale);

    const FieldContext& _context;
    const ItemData* _item = nullptr;
    std::shared_ptr<UIWrap3DModel> _rewardModel;
    std::shared_ptr<UIWrapAlphaSplitImage> _rewardIcon; // null with a model
    std::shared_ptr<IResource> _loadingIcon;            // while it may turn out to be missing
    std::string _fallbackFileName;                      // of a picture for all languages
    bool _hasModel = false;
    float _angle = 0; // by which it was rotated
    std::vector<std::shared_ptr<UIWrapEffect>> _gachaRankEffects;
};

} // namespace game
