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

// Reads and decodes files on a background thread. While this object exists, loading an asset uses its decoded file.
class FilePrefetcher {
public:
    using Files = std::map<std::size_t, std::string>;                        // paths by index in a catalog
    using Read = std::function<std::vector<std::uint8_t>(std::size_t file)>; // runs on the background thread

    FilePrefetcher(Files files, Read read);

    const Files& GetFiles() const { return _files; }
    // Headless runs always return true, and Take() then waits, so that runs are deterministic.
    bool IsDone() const;
    DecodedFile Take(std::size_t file); // waits for the file; call it once per file

private:
    void Run(const std::stop_token& stop);

    const Files _files;
    const Read _read;
    std::vector<DecodedFile> _decoded; // in the order of `_files`
    std::atomic<std::size_t> _done = 0;
    std::jthread _thread;
};

} // namespace engine
