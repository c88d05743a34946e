/*
 * Starts web requests for account data and polls them from the frame loop, writing the replies to
 * the save data, the field's UI and the inventory. Each request lives in its own pointer: starting
 * fills it, and handling the reply moves it out, which allows the next start. Update handles the
 * comeback and gacha replies, while StartGetCoin and UpdateGetCoin form a separate pair with a
 * timeout.
 */
#include "field/AccountRequests.h"

#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "engine/app/Time.h"
#include "field/FieldContext.h"
#include "field/hud/UIField.h"
#include "net/web/UrlConnectionFactory.h"
#include "net/web/WebAPIWrapper.h"

namespace game {
namespace {

constexpr float kCoinWaitTime = 10; // seconds

} // namespace

AccountRequests::AccountRequests(const FieldContext& context) : _context(context) {}
// Defined here because destroying the unique_ptr members needs the complete WebAPIWrapper, which
// the header only declares.
AccountRequests::~AccountRequests() = default;

void AccountRequests::StartCheckComebackCampain() {
    if (_comebackCheck)
        return;
    _comebackCheck = std::make_unique<WebAPIWrapper>();
    _comebackCheck->Start(eWebAPIName::CheckComeback, *_context.authenticate, *_context.gameConfigData);
}

void AccountRequests::StartGetFreeGachaNum() {
    if (_freeGachaNum)
        return;
    _freeGachaNum = std::make_unique<WebAPIWrapper>();
    _freeGachaNum->Start(eWebAPIName::getFreeGachaNumber, *_context.authenticate, *_context.gameConfigData,
                         {{"gacha_type_code", "free_each"}});
}

void AccountRequests::Update() {
    if (_comebackCheck && !_comebackCheck->IsWaiting()) {
        const std::unique_ptr<WebAPIWrapper> reply = std::move(_comebackCheck);
        ComebackTopicList& topics = _context.saveData->comebackTopicList;
        if (reply->IsSuccess())
            topics.SetTargetInfo(reply->getBool("target_flg"), reply->getInt("topic_id"),
                                 reply->getInt("elapsed_days"));
        else
            topics.SetTargetInfo(false, -1, -1);
    }
    // During a group battle the reply stays in the pointer and is handled in the first update
    // after it. Until then StartGetFreeGachaNum does nothing.
    if (_freeGachaNum && !_freeGachaNum->IsWaiting() && !_context.groupBattleInfo.IsActive()) {
        const std::unique_ptr<WebAPIWrapper> reply = std::move(_freeGachaNum);
        _context.uiField->SetFreeGachaCount(reply->IsSuccess() ? reply->getInt("gacha_number") : 0);
    }
}

bool AccountRequests::StartGetCoin() {
    if (_coinLoaded)
        return false;
    // Set at the start rather than on success, so a failed request isn't repeated until
    // OnChangedCoin clears it.
    _coinLoaded = true;
    _getCoinStartTime = engine::Time::GetUnscaled();
    _getCoin = std::make_unique<WebAPIWrapper>();
    _getCoin->Start(eWebAPIName::getCoin, *_context.authenticate, *_context.gameConfigData);
    return true;
}

// Must follow a StartGetCoin that returned true, and must not be called again after returning
// true, since _getCoin is null then. True means that the wait is over, even if the request failed.
bool AccountRequests::UpdateGetCoin() {
    const bool isLate = engine::Time::GetUnscaled() - _getCoinStartTime > kCoinWaitTime; // treated as an error
    if (!isLate && _getCoin->IsWaiting())
        return false;
    const std::unique_ptr<WebAPIWrapper> reply = std::move(_getCoin);
    // Failure counts as -1 and leaves the inventory as it was, while 0 is a valid number of gems.
    if (const std::int32_t gems = reply->IsSuccess() ? reply->getInt("coin") : -1; gems >= 0) {
        Inventory& inventory = _context.userData->inventory;
        inventory.gem.Set(gems);
        inventory.freeGem.Set(reply->getInt("free_coin"));
        inventory.paidGem.Set(reply->getInt("paid_coin"));
        inventory.gemSeparationFlag = true;
    }
    return true;
}

} // namespace game
