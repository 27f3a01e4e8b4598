/*
 * Keeps one scene at a time under the world's root and replaces it as a frame begins. Load only
 * queues a request; each frame then drops what was called off, switches to at most one scene that
 * is built and allowed, and builds at most one more. So a scene appears at the earliest in the
 * frame after it was built. Caller and queue share the SceneLoad, which carries progress one way
 * and permission the other.
 */
#include "engine/Scenes.h"
#include "engine/Template.h"
#include "engine/World.h"

namespace {
// Sits on the world's root, so that it begins and ends with the world.
class SceneSwitcher : public Component {
public:
	struct Loading {
		std::shared_ptr<SceneLoad> load;
		std::unique_ptr<Object> scene; // once it is built
	};
	Ref<Object> scene;
	std::string name;
	std::vector<Loading> loads;
	Signal<const std::string&> loaded;

	static SceneSwitcher& Get() {
		Object& root = World::Get().root;
		SceneSwitcher* present = root.Get<SceneSwitcher>();
		return present ? *present : *root.Add<SceneSwitcher>();
	}
	void Created() override {
		scene = object->NewChild("Scene");
		World::Get().frameBegins.Add<&SceneSwitcher::OnFrame>(this);
	}

private:
	void OnFrame();
	void BuildNext();
	void SwitchTo(Loading next);
};
}

void SceneSwitcher::OnFrame() {
	// A count of one means that only this list still holds the load, so nobody can allow it any
	// more.
	std::erase_if(loads, [](auto& l) { return !l.load->allowActivation && l.load.use_count() == 1; });
	auto ready = std::find_if(loads.begin(), loads.end(), [](auto& l) { return l.scene && l.load->allowActivation; });
	if (ready != loads.end()) {
		Loading next = std::move(*ready);
		// Out of the list before the switch: whoever hears of the new scene may call Load, which
		// can move the list's elements.
		loads.erase(ready);
		SwitchTo(std::move(next));
	}
	BuildNext();
}

void SceneSwitcher::BuildNext() {
	auto next = std::find_if(loads.begin(), loads.end(), [](auto& l) { return !l.scene; });
	if (next == loads.end()) return;
	next->scene = Templates::Build("scenes/" + next->load->name);
	if (next->scene) {
		// Build called it "Map(Clone)".
		next->scene->name = next->load->name;
		next->load->progress = .9f;
	} else {
		next->load->failed = true;
		loads.erase(next);
	}
}

// The old scene's last steps come before the new one's first: a controller that may exist only once must be gone.
void SceneSwitcher::SwitchTo(Loading next) {
	if (scene) scene->Destroy();
	World::Get().FreeDestroyed();
	scene = next.scene.get();
	name = next.load->name;
	object->Adopt(std::move(next.scene))->MoveTo(0); // behind what was kept
	next.load->progress = 1;
	next.load->done = true;
	loaded(name);
}

std::shared_ptr<SceneLoad> Scenes::Load(const std::string& name) {
	auto load = std::make_shared<SceneLoad>();
	load->name = name;
	SceneSwitcher::Get().loads.push_back({load, nullptr});
	return load;
}
const std::string& Scenes::ActiveName() { return SceneSwitcher::Get().name; }
Object& Scenes::Active() { return *SceneSwitcher::Get().scene; }
Signal<const std::string&>& Scenes::Loaded() { return SceneSwitcher::Get().loaded; }

void Scenes::Keep(Object& object) {
	Object& scene = Active();
	// Climbs to just below the scene, or to the very top if the object isn't in it; then there is
	// no parent and nothing moves.
	Object* top = &object;
	while (top->Parent() && top->Parent() != &scene) top = top->Parent();
	if (top->Parent()) top->SetParent(World::Get().root);
}
