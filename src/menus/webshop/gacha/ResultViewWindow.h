#pragma once

#include "menus/webshop/gacha/GachaRewardView.h"

#include <cstddef>
#include <memory>
#include <vector>

namespace game {

class UIWrapButton;
class UIWrapImage;

// A card with one of several things that were drawn. All cards fly out of the middle of the screen, each to its slot,
// and then slowly show what is on them. A tap opens one in detail.
class ResultViewWindow final : public UIBase {
public:
    struct Slot {
        std::int32_t x = 0, y = 0; // from the middle, down
    };
    static std::vector<Slot> CalcSlots(std::size_t count, bool isLandscape);

    ResultViewWindow(UICanvas& canvas, const FieldContext& context, const GachaRewardParam& reward)
        : UIBase(canvas), _context(context), _reward(reward) {}

    void SetSlot(Slot slot) { _slot = slot; }
    void LocateObjects();
    bool GetPushedFlag() const; // once it has arrived
    void SetDetailMode(bool isDetail);
    GachaRewardView& GetView() const { return *_view; }

protected:
    void createObjects() override;
    void updateNormal() override;

private:
    const FieldContext& _context;
    const GachaRewardParam _reward;
    Slot _slot;
    float _moveCount = 0; // of its way; 1: it is there
    float _fadeCount = 0; // then, of how well one sees what is on it
    bool _isDetail = false;
    std::shared_ptr<UIWrapImage> _cardImage;
    std::shared_ptr<UIWrapButton> _detailButton;
    std::shared_ptr<GachaRewardView> _view;
};

} // namespace game
