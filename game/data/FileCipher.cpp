/*
 * Turns text into AES-256-CBC bytes and those into Base64, and back again. Both directions go
 * through Run, which shares one key and start block, derived from the build's password and salt at
 * first use.
 */
#include "game/data/FileCipher.h"
#include <cstring>
#include <memory>
#include <openssl/crypto.h>
#include <openssl/evp.h>
#include <stdexcept>

static void Check(bool worked, const char* problem) {
	if (!worked) throw std::runtime_error(problem);
}

namespace {
struct Key {
	unsigned char key[32], start[16];
};
}
static Key Derive() {
	unsigned char salt[8], password[32], derived[48];
	size_t saltLength = 0;
	// A shorter salt would parse as well but leave the array partly unset, so the length is
	// checked too.
	Check(OPENSSL_hexstr2buf_ex(salt, sizeof salt, &saltLength, FILE_SALT, '\0') && saltLength == sizeof salt,
		"FILE_SALT must be 16 hexadecimal digits");
	// SHA-256 makes 32 bytes of the password, and PBKDF2 stretches them to 48: 32 for the key, 16
	// for the start block. Changing any of this makes files already enciphered unreadable.
	Check(EVP_Digest(FILE_PASSWORD, strlen(FILE_PASSWORD), password, nullptr, EVP_sha256(), nullptr) &&
			PKCS5_PBKDF2_HMAC(
				reinterpret_cast<char*>(password), sizeof password, salt, sizeof salt, 1000, EVP_sha1(), sizeof derived, derived),
		"the file cipher isn't available");
	Key key;
	memcpy(key.key, derived, sizeof key.key);
	memcpy(key.start, derived + sizeof key.key, sizeof key.start);
	return key;
}

static std::string Run(std::string_view text, bool encrypt) {
	static const Key key = Derive(); // a thousand rounds: only once
	std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> context(EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free);
	// Padding adds 1 to 16 bytes, so 20 bytes become 32, and 16 become 32 too.
	std::string result(text.size() + 16, '\0');
	auto out = reinterpret_cast<unsigned char*>(result.data());
	auto in = reinterpret_cast<const unsigned char*>(text.data());
	int length = 0, rest = 0;
	Check(EVP_CipherInit_ex(context.get(), EVP_aes_256_cbc(), nullptr, key.key, key.start, encrypt) &&
			EVP_CipherUpdate(context.get(), out, &length, in, static_cast<int>(text.size())) &&
			EVP_CipherFinal_ex(context.get(), out + length, &rest),
		"damaged, or enciphered with another password");
	result.resize(length + rest);
	return result;
}

std::string FileCipher::Encrypt(std::string_view text) {
	std::string bytes = Run(text, true);
	// 32 bytes make 11 groups of four, 44 characters; EVP_EncodeBlock writes the zero after them.
	std::string base64((bytes.size() + 2) / 3 * 4 + 1, '\0'); // and a zero at its end
	EVP_EncodeBlock(reinterpret_cast<unsigned char*>(base64.data()), reinterpret_cast<unsigned char*>(bytes.data()),
		static_cast<int>(bytes.size()));
	base64.pop_back();
	return base64;
}

std::string FileCipher::Decrypt(std::string_view base64) {
	base64 = base64.substr(0, base64.find_last_not_of(" \r\n") + 1); // an editor may have added a line's end
	std::string bytes(base64.size() / 4 * 3 + 3, '\0');
	int length = EVP_DecodeBlock(reinterpret_cast<unsigned char*>(bytes.data()),
		reinterpret_cast<const unsigned char*>(base64.data()), static_cast<int>(base64.size()));
	// EVP_DecodeBlock counts padding as zero bytes: 44 characters give 33, and one "=" leaves 32.
	int padding = base64.ends_with("==") ? 2 : base64.ends_with('=');
	// Invalid Base64 gives -1 and empty text 0, so both stop here before the resize.
	Check(length > padding, "no enciphered text");
	bytes.resize(length - padding);
	return Run(bytes, false);
}
