#include "game/data/DataDecorate.h"

DecorateModel DataDecorate::GetModel(int id) {
	DecorateModel model = Find(id) ? *Find(id) : DecorateModel{.id = id};
	model.buy_item.resize(3); // what came from a server may be shorter
	model.watch_ads.resize(3);
	return model;
}
