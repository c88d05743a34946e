#pragma once

#include <cstdint>
#include <memory>
#include <utility>

namespace game {

// Compare with Success: most failures are negative, so never test for non-zero.
enum class ResultCode : std::int32_t {
    Success = 1,
    Failed = 0,
    Cancel = -0x7FFFFFFF - 1, // 0x80000000
    DiskFull = -0x7FFFFFFF,
    OutOfMemory = -0x7FFFFFFE,
    UnauthorizedAccess = -0x7FFFFFFD,
};

// The result of a file operation or a load.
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
    std::shared_ptr<void> _userInfo; // optional data from the operation
};

} // namespace game
