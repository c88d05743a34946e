#pragma once

#include "engine/assets/Importer.h"

#include <atomic>
#include <cstddef>
#include <cstdint>
#include <map>
#include <stop_token>
#include <thread>
#include <vector>

namespace engine {

// Files of pictures and sounds that are decoded beside the frames. Their assets take what came of them from here if
// they are loaded while somebody holds this.
class FilesAhead {
public:
    using Files = std::map<std::size_t, std::vector<std::uint8_t>>; // by their places in a catalog

    explicit FilesAhead(Files files);

    const Files& GetFiles() const { return _files; }
    bool IsDone() const { return _done == _files.size(); }
    DecodedFile Take(std::size_t file); // once; waits for it

private:
    void Run(const std::stop_token& stop);

    const Files _files;
    std::vector<DecodedFile> _decoded; // in the same order
    std::atomic<std::size_t> _done = 0;
    std::jthread _thread;
};

} // namespace engine
