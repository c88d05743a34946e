#pragma once

#include "engine/assets/Importer.h"

#include <atomic>
#include <cstddef>
#include <cstdint>
#include <functional>
#include <future>
#include <map>
#include <memory>
#include <stop_token>
#include <string>
#include <thread>
#include <utility>
#include <vector>

namespace engine {

// Reads and decodes files on a background thread. While this object exists, loading an asset uses its decoded file, and
// the asset stays loaded: importing it again would take long if several files use it, one after the other.
class FilePrefetcher {
public:
    using Files = std::map<std::size_t, std::string>;                        // paths by index in a catalog
    using Read = std::function<std::vector<std::uint8_t>(std::size_t file)>; // runs on the background thread

    // `budget`: for all files together.
    FilePrefetcher(Files files, Read read, std::shared_ptr<DecodingBudget> budget);

    const Files& GetFiles() const { return _files; }
    // Headless runs always return true, and Take() then waits, so that runs are deterministic.
    bool IsDone() const;
    // Waits for the file. Call it once per file. Throws std::exception if the file couldn't be read or decoded.
    DecodedFile Take(std::size_t file);
    void Keep(std::shared_ptr<Asset> asset) { _loaded.push_back(std::move(asset)); }

private:
    void Run(const std::stop_token& stop);

    const Files _files;
    const Read _read;
    const std::shared_ptr<DecodingBudget> _budget;
    std::vector<std::shared_ptr<Asset>> _loaded;
    std::vector<std::promise<DecodedFile>> _decoded; // in the order of `_files`
    std::atomic<std::size_t> _done = 0;
    std::jthread _thread;
};

} // namespace engine
