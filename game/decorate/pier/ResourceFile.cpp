#include "game/decorate/pier/ResourceFile.h"
#include "engine/Painter.h"
#include "game/decorate/pier/DecorateDataManager.h"
#include "game/decorate/pier/DecorateManager.h"
#include "game/eventbus/EventManager.h"

using namespace Decorate;

constexpr Colour Glow{255, 214, 150}; // of the evening sun

void ResourceFile::Created() {
	EventManager::Subscribe<&ResourceFile::OnChangeItemDeco>(this);
	EventManager::Subscribe<&ResourceFile::OnCancelChooseItem>(this);
	EventManager::Subscribe<&ResourceFile::OnSaveItem>(this);
	EventManager::Subscribe<&ResourceFile::SetUnlock>(this);
	EventManager::Subscribe<&ResourceFile::PointerUpFx>(this);
	LoadDataItem(id);
}

void ResourceFile::LoadDataItem(int changed) {
	if (changed != id) return;
	KillFx();
	unlock = DecorateManager::IsDone(id);
	ShowLook(DecorateManager::GetLook(id));
}
void ResourceFile::ShowLook(int number) {
	const ItemInfor* item = DecorateDataManager::GetItemInfor(id);
	std::string name = imgNameOverride.empty() && item ? item->img_load : imgNameOverride;
	imgItem->sprite = name + "-" + std::to_string(number);
	imgItem->object->SetActive(Painter::Has(imgItem->sprite));
}

void ResourceFile::OnChangeItemDeco(DecorateChangeEvent event) {
	if (event.id != id) return;
	ShowLook(event.indexUse + 1);
	if (effectDecoType == DecoEffectType::Zoom) ZoomFx();
	if (effectDecoType == DecoEffectType::Fade) FadeFx(.8f).Loop();
}
void ResourceFile::PointerUpFx(DecoratePointerUpEvent event) {
	if (event.id != id) return;
	if (effectDecoType == DecoEffectType::Zoom) ZoomFx();
	if (effectDecoType == DecoEffectType::Fade) FadeFx(.16f);
}

void ResourceFile::ZoomFx() {
	KillFx();
	effect = Animate(this);
	for (float size : {1.03f, .985f, 1.f}) effect.ScaleTo(imgItem->object, size, .16f);
}
Tween ResourceFile::FadeFx(float seconds) {
	KillFx();
	auto shine = [this](float part) {
		auto mix = [part](uint8_t glow) { return static_cast<uint8_t>(std::lerp(255.f, static_cast<float>(glow), part)); };
		imgItem->colour = {mix(Glow.r), mix(Glow.g), mix(Glow.b)};
	};
	return effect = Animate(this).Count(0.f, 1.f, seconds, shine).Count(1.f, 0.f, seconds, shine);
}
void ResourceFile::KillFx() {
	effect.Kill();
	imgItem->object->scale = {1, 1};
	imgItem->colour = {};
}
