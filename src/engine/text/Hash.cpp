#include "engine/text/Hash.h"

#include <stdexcept>

#include <openssl/evp.h>
#include <zlib.h>

namespace engine {

std::uint32_t Crc32(std::span<const std::uint8_t> data, std::uint32_t crc) {
    // For a null pointer, zlib returns its initial value instead of `crc`.
    return data.data() ? static_cast<std::uint32_t>(crc32_z(crc, data.data(), data.size())) : crc;
}

std::array<std::uint8_t, 16> Md5(std::span<const std::uint8_t> data) {
    std::array<std::uint8_t, 16> digest;
    if (!EVP_Digest(data.data(), data.size(), digest.data(), nullptr, EVP_md5(), nullptr))
        throw std::runtime_error("OpenSSL on this system has MD5 disabled, which asset downloads need");
    return digest;
}

} // namespace engine
