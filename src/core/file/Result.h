#pragma once

#include <cstdint>
#include <memory>
#include <utility>

namespace game {

// Only Success means success: the other failures than Failed are negative, so never test a code for non-zero.
enum class ResultCode : std::int32_t {
    Success = 1,
    Failed = 0,
    Cancel = -0x7FFFFFFF - 1, // 0x80000000 and up
    DiskFull = -0x7FFFFFFF,
    OutOfMemory = -0x7FFFFFFE,
    UnauthorizedAccess = -0x7FFFFFFD,
};

// What every file operation returns and every finished load reports.
class Result {
public:
    Result() = default;
    Result(ResultCode code, std::shared_ptr<void> userInfo = nullptr) : _code(code), _userInfo(std::move(userInfo)) {}

    bool operator==(ResultCode code) const { return _code == code; }

    void SetCode(ResultCode code) { _code = code; }
    ResultCode GetCode() const { return _code; }
    void SetUserInfo(std::shared_ptr<void> userInfo) { _userInfo = std::move(userInfo); }
    const std::shared_ptr<void>& GetUserInfo() const { return _userInfo; }

private:
    ResultCode _code = ResultCode::Failed;
    std::shared_ptr<void> _userInfo; // whatever the producer wants to add
};

} // namespace game
