#pragma once

#include "engine/device/page/PageChannel.h"

#include <cstdint>
#include <optional>
#include <span>

namespace engine {

// The isolated process that shows a page, and the memory in which it leaves its pictures. Starts and ends with this
// object.
class PageProcess {
public:
    PageProcess();
    ~PageProcess();
    PageProcess(const PageProcess&) = delete;
    PageProcess& operator=(const PageProcess&) = delete;

    bool IsRunning() const { return _channel && _channel->IsOpen(); }
    void Send(const PageMessage& message) {
        if (_channel)
            _channel->Send(message);
    }
    std::optional<PageMessage> Receive() { return _channel ? _channel->Receive() : std::nullopt; }
    std::span<const std::uint8_t> GetPicture(std::size_t size); // empty when there isn't so much
    const char* GetFault() const { return _fault; }             // why a process that has sent nothing doesn't run

private:
    std::optional<PageChannel> _channel; // none when it can't be started
    int _process = 0, _pictureFile;
    void* _picture = nullptr;
    std::size_t _pictureSize = 0;
    const char* _fault = "their isolated process can't start; see the error before this line";
};

} // namespace engine
