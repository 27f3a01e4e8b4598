#pragma once
#include <optional>
#include "game/data/DataDecorate.h"
#include "game/decorate/pier/DecorateRecords.h"

struct LevelResult;

// The old pier, as far as the player has come with it. Won levels bring paint, paint does its things, and things bring gifts. When the
// last gift is claimed it is finished, and what is left of the paint becomes coins.
namespace DecorateManager {
bool IsUnlocked();
DataDecorate& Store();
bool IsDone(int itemId);
int GetLook(int itemId); // the number of its picture; 0: it isn't done

void AddCardWin(const LevelResult& won);
bool CheckCanDecoAnyItem(); // there is enough paint for something
void LoadSceneDecorate();   // goes there

// ---- looks. The skins are counted from 0.
struct SkinPrice { // of a look that isn't the player's yet
	int gems = 0, watched = 0, films = 0;
};
// None: it costs nothing, because it is his, or the thing isn't done yet.
std::optional<SkinPrice> GetPrice(const Decorate::ItemInfor& item, int skin);
// The player wants this look, and has paid for it if it cost something. The first one does the thing, for paint; false: there isn't enough.
bool UseSkin(const Decorate::ItemInfor& item, int skin);
bool BuySkin(const Decorate::ItemInfor& item, int skin);   // for gems; false: there aren't enough
void CountFilm(const Decorate::ItemInfor& item, int skin); // the last one brings the look

// ---- gifts
struct Gift {
	int stage = 0, index = 0;
	std::vector<GameRewardItem> rewards;
};
std::optional<Gift> ClaimGift(); // the next one, if it is reached. The player has it at once.
bool IsFinishDecor();            // the last one is claimed
bool IsLastGiftLeft();           // only that: nothing is left to do, which would lead the player there
void CacheCheckFullDecorate();   // tells those who ask DataDecorate::isFull

// ---- what is left
bool CanConvert();
GameRewardItem ConvertCards(); // into these coins, which the player has at once
}
