#pragma once

#include <memory>

namespace game {

class WebAPIWrapper;
struct FieldContext;

// What the web service is asked about the player's account: how many gems there are, and free draws, and whether the
// player has come back after a long time. For the gems the field waits a moment, the rest comes while the player walks.
class AccountRequests {
public:
    explicit AccountRequests(const FieldContext& context);
    ~AccountRequests();

    void StartCheckComebackCampain();
    void StartGetFreeGachaNum();
    void Update(); // once a frame while the player walks: takes what has come

    void OnChangedCoin() { _coinLoaded = false; } // the gems are asked for again
    bool StartGetCoin();                          // false when the number of gems is known
    bool IsGetCoinFinished();                     // call it once a frame until it is true

private:
    const FieldContext& _context;
    std::unique_ptr<WebAPIWrapper> _getCoin, _comebackCheck, _freeGachaNum; // while they run
    bool _coinLoaded = false;
    float _getCoinStartTime = 0; // unscaled
};

} // namespace game
