/*
 * Has OpenSSL digest the bytes in one call and spells each byte of the result as two digits.
 */
#include "engine/formats/Md5.h"

#include <array>
#include <stdexcept>

#include <openssl/evp.h>

namespace engine {

std::string md5(ByteView data) {
    std::array<unsigned char, EVP_MAX_MD_SIZE> digest;
    unsigned int size = 0;
    if (!EVP_Digest(data.data(), data.size(), digest.data(), &size, EVP_md5(), nullptr))
        throw std::runtime_error("MD5 is not available");
    constexpr std::string_view digits = "0123456789abcdef";
    std::string text;
    // The high half comes first: 0x3F gives "3f", and 16 bytes give 32 characters.
    for (unsigned int i = 0; i < size; ++i) {
        text += digits[digest[i] >> 4];
        text += digits[digest[i] & 15];
    }
    return text;
}

}
