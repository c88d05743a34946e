/*
 * Defines the result codes that the events for gacha draws, store purchases and bag extensions
 * share. The numbers differ from those of GachaResult, so a value can't be cast from one to the
 * other: NotEnoughGem is 24 here but 1 there.
 */
#pragma once

namespace game {

// The result of a purchase. Values from 0 to 15 are full or partial successes, except for InvalidId.
enum class WebApiResponse {
    // Result{} also yields 0, so a new event reads as Success until its result is filled in.
    Success = 0,
    SucceedsPartially1 = 1,
    SucceedsPartially2 = 2,
    SucceedsPartially3 = 3,
    SucceedsPartially4 = 4,
    SucceedsPartially5 = 5,
    SucceedsPartially6 = 6,
    SucceedsPartially7 = 7,
    // A plain check for values up to 15 would count this 8 as a success.
    InvalidId = 8,
    SucceedsPartially9 = 9,
    SucceedsPartially10 = 10,
    SucceedsPartially11 = 11,
    SucceedsPartially12 = 12,
    SucceedsPartially13 = 13,
    SucceedsPartially14 = 14,
    SucceedsPartially15 = 15,
    Failure = 16,
    Busy = 17,
    NoResponse = 18,
    // 19 has no enumerator.
    BagIsFull = 20,
    FieldLeaving = 21,
    ImpossibleToAcquire = 22,
    AcquisitionUpperLimit = 23,
    NotEnoughGem = 24,
    TicketRestriction = 25,
    NotEnoughTicket = 26,
    FreeRestriction = 27,
    NotEnoughFree = 28,
    InvalidDiscountId = 29,
    ExceededRevolving = 30,
    InvalidQuantity = 31,
    NotRunning = 32,
    AlreadyCompleted = 33,
    NotExtendable = 34,
    NotEnoughGold = 35,
    NotFoundBuildupPart = 36,
    IsNotEnoughBuildupItem = 37,
    NotFoundBuildupEquip = 38,
    BadDesignationOfGem = 39,
    FailByProbability = 40,
};

} // namespace game
