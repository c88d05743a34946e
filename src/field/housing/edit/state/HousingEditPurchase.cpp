/*
 * Leads the player through a purchase with housing coins: a check of the coins, a yes/no question
 * with the price, then a trade window that receives the callback. With too few coins, only a
 * notice appears and the callback is dropped.
 */
#include "field/housing/edit/state/HousingEditPurchase.h"

#include "core/const/ContentConstants.h"
#include "core/const/msgno/HousingNpcuiMsgNo.h"
#include "data/player/UserData.h"
#include "data/player/item/MaterialUtil.h"
#include "data/player/item/TradeData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "field/housing/edit/HousingGeneralParameter.h"
#include "menus/MenuOverlay.h"
#include "ui/panel/popup/UIFieldTrade.h"

namespace game {

void HousingEditPurchase::ShowConfirm(const HousingGeneralParameter& room, std::function<void()> buy) const {
    const FieldContext& context = room.fieldContext;
    const std::int32_t coins =
        MaterialUtil::CountFree(ItemConstant::ITEM_HOUSING_COIN, context.userData->inventory.bag);
    const std::string price = TextUtil::GetNumberTextWithComma(cost), owned = TextUtil::GetNumberTextWithComma(coins);
    // Having exactly the price is enough. With 900 coins and a cost of 1200 the notice appears.
    if (coins < cost)
        return room.overlay->ShowPopupOk(
            title, TextUtil::Replace(context.messageResource->housingNpcuiMessage.GetMessage(
                                         HousingNpcuiMsgNo::HOUSING_EDIT_ALERT_MESSAGE_COIN_NOT_ENOUGH),
                                     name, price, owned));
    // Title and cost are copied, since the dialogs are answered later, when this purchase may no
    // longer exist. The overlay is held by pointer and has to outlive them.
    const auto askTrade = [overlay = room.overlay, title = title, cost = cost, buy = std::move(buy)] {
        TradeData lost;
        lost.AddItem(ItemConstant::ITEM_HOUSING_COIN, cost);
        overlay->ShowTradeWindow(TradeType::HousingUnlock, {}, lost, buy).setTitle(title);
    };
    room.overlay->ShowPopupYesNo(title, TextUtil::Replace(question, price, owned), askTrade);
}

} // namespace game
