#pragma once

#include "menus/webshop/gacha/GachaRewardView.h"

#include <cstddef>
#include <memory>
#include <vector>

namespace game {

class UIWrapButton;
class UIWrapImage;

// A card with one of several prizes. All cards fly out of the middle of the screen to their places, and then slowly
// show their prizes. A tap opens one in detail.
class ResultViewWindow final : public UIBase {
public:
    struct Slot {
        std::int32_t x = 0, y = 0; // measured from the middle of the screen, downwards
    };
    static std::vector<Slot> CalcSlots(std::size_t count, bool isLandscape);

    ResultViewWindow(UICanvas& canvas, const FieldContext& context, const GachaRewardParam& reward)
        : UIBase(canvas), _context(context), _reward(reward) {}

    void SetSlot(Slot slot) { _slot = slot; }
    void LocateObjects();
    bool GetPushedFlag() const; // false until the card has arrived
    void SetDetailMode(bool isDetail);
    GachaRewardView& GetView() const { return *_view; }

protected:
    void createObjects() override;
    void updateNormal() override;

private:
    const FieldContext& _context;
    const GachaRewardParam _reward;
    Slot _slot;
    float _moveCount = 0; // how much of its way is over; 1 when it has arrived
    float _fadeCount = 0; // how well the prize can be seen, from 0 to 1
    bool _isDetail = false;
    std::shared_ptr<UIWrapImage> _cardImage;
    std::shared_ptr<UIWrapButton> _detailButton;
    std::shared_ptr<GachaRewardView> _view;
};

} // namespace game
