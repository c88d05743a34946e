#pragma once

#include "menus/webshop/gacha/GachaRewardView.h"

#include <cstddef>
#include <memory>
#include <vector>

namespace game {

class UIWrapButton;
class UIWrapImage;

// A card with one of several prizes. All cards fly from the centre of the screen to their positions, and then gradually
// reveal their prizes. Tapping a card opens its prize.
class ResultViewWindow final : public UIBase {
public:
    struct Slot {
        std::int32_t x = 0, y = 0; // relative to the centre of the screen; y points down
    };
    static std::vector<Slot> CalcSlots(std::size_t count, bool isLandscape);

    ResultViewWindow(UICanvas& canvas, const FieldContext& context, const GachaRewardParam& reward)
        : UIBase(canvas), _context(context), _reward(reward) {}

    void SetSlot(Slot slot) { _slot = slot; }
    void LocateObjects();
    bool GetPushedFlag() const; // false until the card has reached its position
    void SetDetailMode(bool isDetail);
    GachaRewardView& GetView() const { return *_view; }

protected:
    void createObjects() override;
    void updateNormal() override;

private:
    const FieldContext& _context;
    const GachaRewardParam _reward;
    Slot _slot;
    float _moveCount = 0; // progress of the movement, from 0 to 1
    float _fadeCount = 0; // opacity of the prize, from 0 to 1
    bool _isDetail = false;
    std::shared_ptr<UIWrapImage> _cardImage;
    std::shared_ptr<UIWrapButton> _detailButton;
    std::shared_ptr<GachaRewardView> _view;
};

} // namespace game
