/*
 * Turns a text into its MD5 digest, written out in hexadecimal.
 */
#include "game/base/Md5Utils.h"
#include <openssl/evp.h>
#include <stdexcept>

std::string Md5Utils::CreateMD5Hash(const std::string& text) {
	unsigned char digest[EVP_MAX_MD_SIZE];
	unsigned int length = 0;
	if (!EVP_Digest(text.data(), text.size(), digest, &length, EVP_md5(), nullptr))
		throw std::runtime_error("MD5 isn't available");
	std::string digits;
	// The high half of a byte comes first: 0x3f becomes "3f".
	for (unsigned int i = 0; i < length; ++i)
		for (int half : {digest[i] >> 4, digest[i] & 15}) digits += "0123456789abcdef"[half];
	return digits;
}
