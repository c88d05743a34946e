#pragma once

#include "data/rules/casino/BlackjackHandSum.h"
#include "engine/scene/Object.h"
#include "net/message/activity/CasinoMessages.h"
#include "ui/widgets/LegacyUIObjectBase.h"
#include "ui/widgets/image/LegacyUIRawImage.h"

#include <memory>
#include <vector>

namespace game {

class BlackjackCard;
class CasinoCardResourceCache;
class CustomText;
struct FieldContext;

// The cards of the player or the dealer, with their total on a label beside them.
class BlackjackHand {
public:
    BlackjackHand(const FieldContext& context, const CasinoCardResourceCache& resource,
                  CasinoBlackjackActionType holder);
    ~BlackjackHand();
    BlackjackHand(const BlackjackHand&) = delete;

    void AddCard(const CasinoCardParameter& card, bool isOpened = true, float delay = 0.1f); // delay in seconds
    void OpenTopCard();
    bool IsTopCardAnimation() const; // whether the last card is moving or being turned over
    BlackjackHandSum GetHandSum() const { return BlackjackHandSum(_hand); }
    void ShowHandSum();
    void Update(); // call once per frame
    void Clear();

private:
    void LocateObjects();
    void RefleshHandSum();

    const FieldContext& _context;
    const CasinoCardResourceCache& _resource;
    const CasinoBlackjackActionType _holder;
    std::vector<CasinoCardParameter> _hand;
    std::vector<std::unique_ptr<BlackjackCard>> _cardList;
    engine::Ref<engine::SceneObject> _rootObject;
    LegacyUIObjectBase _label;
    LegacyUIRawImage _baseImage;
    engine::Ref<CustomText> _handSumText;
};

} // namespace game
