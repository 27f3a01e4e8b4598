/*
 * Compares encrypted texts and MD5 digests with fixed results, and expects damaged input to end in
 * an exception. The same text has to give the same Base64 each time, and decrypting has to put up
 * with a line break at the end.
 */
#include "game/data/FileCipher.h"
#include <gtest/gtest.h>
#include "game/base/Md5Utils.h"

// Made with other tools. Files that players downloaded have to stay readable.
TEST(FileCipher, MakesTheSameFilesAsEver) {
	struct {
		std::string text, base64;
	} cases[] = {
		{"", "iSVc11veCDM7Pt24ge954A=="},
		{"0123456789abcdef", "BTbiR3nDm97TZua+ae7wNSTJfaWe9ku/nc4VB3pIwK0="},
		{"{\"name\":\"Büro ☕\"}", "iMwqGawKaVJCdDCyWMsF4abEtnnDQN5hFyOzUbhg7kk="},
	};
	for (auto& c : cases) {
		EXPECT_EQ(FileCipher::Encrypt(c.text), c.base64);
		EXPECT_EQ(FileCipher::Decrypt(c.base64 + "\n"), c.text);
	}
}
TEST(FileCipher, RefusesDamage) {
	std::string good = FileCipher::Encrypt("a text of more than one block");
	// The whole is 44 characters for two blocks of 16 bytes; 24 of them give 18 bytes, which is no
	// whole number of blocks.
	std::string cut = good.substr(0, 24), changed = good;
	changed[30] ^= 1;
	for (auto& text :
		{std::string(), std::string("===="), std::string("{\"a\": 1}"), cut, changed, std::string("AAAA"), good.substr(1)})
		EXPECT_THROW(FileCipher::Decrypt(text), std::runtime_error) << text;
}

TEST(Md5Utils, GivesTheUsualDigits) {
	EXPECT_EQ(Md5Utils::CreateMD5Hash(""), "d41d8cd98f00b204e9800998ecf8427e");
	EXPECT_EQ(Md5Utils::CreateMD5Hash("Büro"), "63909e8219db0bcede147cb7926a07fa");
}
