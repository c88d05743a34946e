/*
 * Times the game's CRC-32 and MD5 against zlib and OpenSSL over the same buffer. Each benchmark
 * hands MeasureHash a small function, whose result is kept alive so that the compiler can't drop
 * the work.
 */
#include "core/hash/Crc32.h"
#include "core/hash/MD5Hash.h"

#include <vector>

#include <benchmark/benchmark.h>
#include <openssl/evp.h>
#include <zlib.h>

namespace {

// A buffer as large as an asset bundle. The hash functions of zlib and OpenSSL are timed for comparison.
const std::vector<std::uint8_t> kBundle(16 << 20, 'x');

template <class Work>
void MeasureHash(benchmark::State& state, Work work) {
    for (auto _ : state)
        benchmark::DoNotOptimize(work());
    // Each iteration hashes the whole buffer, 16 MiB, so the library can report bytes per second.
    state.SetBytesProcessed(static_cast<std::int64_t>(state.iterations() * kBundle.size()));
}

void Crc32Game(benchmark::State& state) {
    MeasureHash(state, [] { return game::Crc32::GetCrc32(0, kBundle); });
}
void Crc32Zlib(benchmark::State& state) {
    MeasureHash(state, [] { return crc32(0, kBundle.data(), static_cast<uInt>(kBundle.size())); });
}
void Md5Game(benchmark::State& state) {
    MeasureHash(state, [] { return game::MD5Hash::GetHexHash(kBundle); });
}
void Md5OpenSsl(benchmark::State& state) {
    MeasureHash(state, [] {
        unsigned char digest[EVP_MAX_MD_SIZE];
        EVP_Digest(kBundle.data(), kBundle.size(), digest, nullptr, EVP_md5(), nullptr);
        // One byte of the digest is enough to give MeasureHash a result to keep.
        return digest[0];
    });
}

BENCHMARK(Crc32Game);
BENCHMARK(Crc32Zlib);
BENCHMARK(Md5Game);
BENCHMARK(Md5OpenSsl);

} // namespace
