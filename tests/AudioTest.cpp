/*
 * Plays clips through SDL's mixer and checks what Audio and AudioManager report about them. Open
 * comes before the first Load in each test, because it chooses the driver and starts the device. A
 * file that can't be played shows itself by an entry in Log. The last test goes past Audio and
 * measures the decoded samples.
 */
#include "engine/Audio.h"
#include <SDL_mixer.h>
#include <gtest/gtest.h>
#include "engine/Log.h"
#include "game/data/TableManager.h"
#include "game/ui/AudioManager.h"
#include "tests/AssetFolder.h"

struct AudioTest : testing::Test {
	// Also runs after tests that have closed the device themselves, so a second Close must do no
	// harm.
	void TearDown() override { Audio::Close(); }
	// SDL's "dummy" plays in real time to nobody.
	void Open(const char* driver) {
		// Set before Audio::Open because SDL reads it when its audio starts; the 1 replaces what
		// an earlier test left.
		setenv("SDL_AUDIODRIVER", driver, 1);
		Audio::Open();
	}
};

TEST_F(AudioTest, ManySoundsAndOneMusic) {
	Open("dummy");
	auto click = Audio::Load("sounds/Sound_Button"), coin = Audio::Load("sounds/Collect_Coin");
	auto map = Audio::Load("sounds/Bg_Map"), level = Audio::Load("sounds/Bg_Gameplay");
	ASSERT_TRUE(click && coin && map && level);
	map->Play(true);
	click->Play(true);
	coin->SetVolume(.5f);
	coin->Play(true);
	EXPECT_TRUE(map->Playing() && click->Playing() && coin->Playing());
	for (auto& sound : {click, map}) {
		sound->Pause();
		EXPECT_FALSE(sound->Playing());
		sound->Resume();
		EXPECT_TRUE(sound->Playing());
		// Stop ends a sound for good: Resume continues only what was paused.
		sound->Stop();
		sound->Resume();
		EXPECT_FALSE(sound->Playing());
	}
	// One music replaces the other, while the looping coin goes on beside them.
	level->Play(true);
	map->Play(true);
	EXPECT_TRUE(map->Playing());
	EXPECT_FALSE(level->Playing());
	map = nullptr; // in the middle of playing
	level->Play();
	EXPECT_TRUE(level->Playing() && coin->Playing());
	Audio::Close();
	EXPECT_FALSE(level->Playing() || coin->Playing());
	coin->Play();
	level->Play();
}

TEST_F(AudioTest, TheGameEndsWhileMusicPlays) {
	auto playAndLeave = [this] {
		Open("dummy");
		TableManager::Get().Init();
		AudioManager::PlayAudio("Bg_Gameplay");
		AudioManager::PlayMusicMap();
		Audio::Close();
		// Ends only the child process of EXPECT_EXIT. Static objects are destroyed here after the
		// device is closed, and a crash in that would spoil the code 0.
		exit(0);
	};
	EXPECT_EXIT(playAndLeave(), testing::ExitedWithCode(0), "");
}

TEST_F(AudioTest, SilentWithoutDevice) {
	Open("there is none");
	auto map = Audio::Load("sounds/Bg_Map"), click = Audio::Load("sounds/Sound_Button");
	ASSERT_TRUE(map && click);
	map->Play(true);
	click->Play();
	// Without a device the looped music still counts as playing until Stop, but a click played
	// once does not.
	EXPECT_TRUE(map->Playing());
	EXPECT_FALSE(click->Playing());
	map->Stop();
	map->Resume();
	EXPECT_FALSE(map->Playing());
}

TEST_F(AudioTest, BadClipsAreNone) {
	AssetFolder assets;
	assets.Write({{"bad/broken.ogg", "OggS and then nothing"}, {"bad/long.ogg", std::string(300000, 'x')}});
	Open("dummy");
	for (const char* clip : {"bad/missing", "bad/broken", "bad/long"}) {
		Log::ClearErrors();
		EXPECT_FALSE(Audio::Load(clip));
		ASSERT_EQ(Log::Errors().size(), 1u);
		EXPECT_NE(Log::Errors()[0].find(clip), std::string::npos);
	}
}

TEST_F(AudioTest, AHotelHasMusicOfItsOwn) {
	AssetFolder assets;
	// A "?" can't be decoded, so an error with the hotel's path proves that its own file was
	// chosen.
	assets.Write({{"hotels/7/sounds/bg_map.ogg", "?"}, {"hotels/7/sounds/bg_gameplay.ogg", "?"}});
	Open("dummy");
	TableManager::Get().Init();
	Log::ClearErrors();
	AudioManager::SetHotel(1);
	AudioManager::PlayMusicMap();
	EXPECT_TRUE(Log::Errors().empty());
	AudioManager::SetHotel(7);
	AudioManager::PlayMusicMap();
	AudioManager::PlayAudio("Bg_Gameplay");
	ASSERT_EQ(Log::Errors().size(), 2u); // both were tried, and neither can be played
	EXPECT_NE(Log::Errors()[0].find("hotels/7/sounds/bg_map"), std::string::npos);
	EXPECT_NE(Log::Errors()[1].find("hotels/7/sounds/bg_gameplay"), std::string::npos);
	AudioManager::StopAll();
}

// What bake made of the scores.
TEST_F(AudioTest, ClipsAreHeardAtOnceAndDontClip) {
	Open("dummy");
	std::vector<std::string> files = Assets::Below("sounds");
	ASSERT_FALSE(files.empty());
	for (auto& file : Assets::Below("hotels"))
		if (file.ends_with(".ogg")) files.push_back(file);
	for (auto& file : files) {
		std::unique_ptr<Mix_Chunk, decltype(&Mix_FreeChunk)> chunk(Mix_LoadWAV(Assets::PathOnDisk(file).c_str()), Mix_FreeChunk);
		ASSERT_TRUE(chunk) << file;
		auto* samples = reinterpret_cast<int16_t*>(chunk->abuf);
		// While first equals count, no sample above 300 has been found; a long silent clip
		// therefore fails the last check too.
		size_t count = chunk->alen / sizeof *samples, loudest = 0, first = count;
		for (size_t i = 0; i < count; ++i) {
			loudest = std::max<size_t>(loudest, std::abs(samples[i]));
			if (first == count && std::abs(samples[i]) > 300) first = i;
		}
		EXPECT_GT(loudest, 3000u) << file;
		EXPECT_LT(loudest, 32767u) << file;
		// Samples of both channels alternate, so the limit is 2 * 44100 / 50 = 1764 of them.
		EXPECT_LT(first, 2 * 44100u / 50) << file; // a fiftieth of a second
	}
}
