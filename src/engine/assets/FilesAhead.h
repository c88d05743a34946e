#pragma once

#include "engine/assets/Importer.h"

#include <atomic>
#include <cstddef>
#include <cstdint>
#include <functional>
#include <map>
#include <stop_token>
#include <string>
#include <thread>
#include <vector>

namespace engine {

// Files that are read and decoded on a thread beside the frames. While somebody holds this, loading an asset takes its
// decoded file from here.
class FilesAhead {
public:
    using Files = std::map<std::size_t, std::string>;                        // paths, by their places in a catalog
    using Read = std::function<std::vector<std::uint8_t>(std::size_t file)>; // on another thread

    FilesAhead(Files files, Read read);

    const Files& GetFiles() const { return _files; }
    // Without a window they count as done at once, and whoever takes them waits, so that a run repeats exactly.
    bool IsDone() const;
    DecodedFile Take(std::size_t file); // once; waits for it

private:
    void Run(const std::stop_token& stop);

    const Files _files;
    const Read _read;
    std::vector<DecodedFile> _decoded; // in the same order
    std::atomic<std::size_t> _done = 0;
    std::jthread _thread;
};

} // namespace engine
