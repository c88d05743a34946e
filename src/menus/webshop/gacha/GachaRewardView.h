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

// Shows a prize: a model if it can be worn, otherwise an image, and a star below it for each level of rarity.
class GachaRewardView final : public UIBase {
public:
    static constexpr std::int32_t DetailModelWidth = 560, DetailModelHeight = 350, SimpleModelSize = 180;
    static constexpr std::int32_t DetailIconSize = 256, SimpleIconSize = 140;

    GachaRewardView(UICanvas& canvas, const FieldContext& context) : UIBase(canvas), _context(context) {}

    static std::int32_t GetRareRankCount(RareClass rarity);

    // Call these after the view is instantiated.
    void SetReward(const GachaRewardParam& reward);
    bool IsLoading();
    const ItemData* GetItem() const { return _item; } // null for an unknown item

    void Place(std::int32_t newX, std::int32_t newY); // moves the prize to its card
    // Moves the prize to the centre of the screen, and its rarity stars near the lower edge.
    void PlaceInDetail(std::int32_t iconSize = DetailIconSize);
    void SetDetailWidth(std::int32_t newWidth); // call while the prize grows in the centre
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
    std::shared_ptr<UIWrapAlphaSplitImage> _rewardIcon; // null if the prize has a model
    std::shared_ptr<IResource> _loadingIcon;            // null once it is known whether the image exists
    std::string _fallbackFileName;                      // image for all languages, used if there is no localized one
    bool _hasModel = false;
    float _angle = 0; // current rotation of the model, in degrees
    std::vector<std::shared_ptr<UIWrapEffect>> _gachaRankEffects;
};

} // namespace game
