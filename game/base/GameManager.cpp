/*
 * Hands the app's pause, resume and quit signals on to the steps that features registered, and
 * starts the half-second tick once Init is called.
 */
#include "game/base/GameManager.h"
#include "engine/App.h"
#include "game/base/ComponentExtensions.h"

constexpr float TickTime = 0.5f;

void GameManager::Created() {
	SingletonPersistent::Created();
	App::Paused().Add<&GameManager::OnPaused>(this);
	App::Resumed().Add<&GameManager::OnResumed>(this);
	App::Quitting().Add<&GameManager::OnQuitting>(this);
}
// Mirrors Created, so that no signal calls a manager that is gone.
void GameManager::Destroyed() {
	App::Paused().Remove<&GameManager::OnPaused>(this);
	App::Resumed().Remove<&GameManager::OnResumed>(this);
	App::Quitting().Remove<&GameManager::OnQuitting>(this);
}
void GameManager::Init() {
	ComponentExtensions::InvokeRepeatingSafe(
		*this, [] { tick.Run(); }, 0, TickTime);
}
