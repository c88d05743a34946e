#pragma once

#include "engine/device/page/PageChannel.h"

#include <cstdint>
#include <optional>
#include <span>
#include <string>

namespace engine {

// Runs the sandboxed process that renders a web page, and accesses the shared memory for its frames. The process runs
// for the lifetime of this object.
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
    std::span<const std::uint8_t> GetPicture(std::size_t size); // empty if the shared memory is smaller than `size`
    std::string GetFault() const;                               // reason why the process couldn't be started

private:
    std::optional<PageChannel> _channel; // empty if the process couldn't be started
    int _process = 0, _pictureFile, _outputFile;
    void* _picture = nullptr;
    std::size_t _pictureSize = 0;
    std::string _fault;
};

} // namespace engine
