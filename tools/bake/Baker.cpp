/*
 * Brings the assets folder up to date by redoing steps whose settings, inputs or outputs changed.
 * The constructor takes the lock and reads the notes of earlier runs. Run then passes over what
 * Untouched finds the same by file sizes and times, and threads take the rest through Do and Make,
 * which compares contents before making anything. Finished files move from a folder aside into the
 * assets, Remember notes them, and Sweep deletes what no note claims. The threads share done,
 * hashes and errors under one mutex.
 */
#include "tools/bake/Baker.h"
#include <atomic>
#include <fcntl.h>
#include <fstream>
#include <iostream>
#include <openssl/sha.h>
#include <sstream>
#include <sys/file.h>
#include <sys/stat.h>
#include <thread>
#include <unistd.h>

namespace fs = std::filesystem;

static std::string Hash(std::string_view bytes) {
	unsigned char digest[SHA256_DIGEST_LENGTH];
	SHA256(reinterpret_cast<const unsigned char*>(bytes.data()), bytes.size(), digest);
	std::string text;
	for (unsigned char byte : digest) {
		text += "0123456789abcdef"[byte >> 4];
		text += "0123456789abcdef"[byte & 15];
	}
	return text;
}
static std::string SizeAndTime(const fs::path& file) {
	struct stat info {};
	// A missing file gives a text too instead of an error, so a deleted output changes its stamp
	// and the step is done again.
	if (stat(file.c_str(), &info) != 0) return file.string() + " is missing\n";
	return file.string() + ' ' + std::to_string(info.st_size) + ' ' + std::to_string(info.st_mtim.tv_sec) + '.' +
		std::to_string(info.st_mtim.tv_nsec) + '\n';
}

Baker::Baker(const Content& from, fs::path to) : content(from), assets(std::move(to)), notes(assets / ".bake") {
	// Sweep deletes whatever no step claims, so a filled folder without notes is refused; a
	// missing or empty one will do.
	if (fs::exists(assets) && !fs::exists(notes) && !fs::is_empty(assets))
		throw std::runtime_error(assets.string() + ": holds files that bake didn't make and would remove");
	fs::create_directories(notes);
	// Must come before the next lines: until the lock is held, another run may be using the folder
	// aside and the notes.
	Lock();
	fs::remove_all(notes / "aside"); // left by a killed run
	try {
		// Notes that can't be read count as none, and all steps are made again.
		if (fs::exists(notes / "done.json")) FromJson(ReadFile(notes / "done.json"), done);
	} catch (const std::exception&) { done.clear(); }
}
Baker::~Baker() { close(lock); }

void Baker::Lock() {
	lock = open((notes / "lock").c_str(), O_CREAT | O_RDWR | O_CLOEXEC, 0644);
	if (lock < 0) throw std::runtime_error((notes / "lock").string() + ": can't be opened");
	if (flock(lock, LOCK_EX | LOCK_NB) == 0) return;
	std::cout << "bake: waiting for another build that is baking" << std::endl;
	if (flock(lock, LOCK_EX) != 0) throw std::runtime_error((notes / "lock").string() + ": can't be locked");
}

bool Baker::Run(const std::vector<Step>& steps) {
	std::set<std::string> known;
	for (auto& step : steps) known.insert(step.inputs.begin(), step.inputs.end());
	for (auto& file : content.Files())
		if (!known.contains(file) && !file.ends_with(".md"))
			errors.insert(content.Shown(file) + ": nothing is made of this file");

	std::erase_if(done, [&](auto& entry) { return std::ranges::find(steps, entry.first, &Step::name) == steps.end(); });
	std::vector<const Step*> touched;
	for (auto& step : steps)
		if (!Untouched(step)) touched.push_back(&step);

	std::atomic<size_t> next = 0;
	auto work = [&] {
		for (size_t i; (i = next++) < touched.size();) Do(*touched[i], notes / "aside" / std::to_string(i));
	};
	std::vector<std::jthread> workers;
	// This thread works too, so counting starts at 1: three steps on eight cores start two more
	// threads. If the number of cores is unknown (0), none start.
	for (size_t i = 1; i < std::min<size_t>(touched.size(), std::thread::hardware_concurrency()); ++i) workers.emplace_back(work);
	work();
	// Joins the threads, so errors and done can be read below without the mutex.
	workers.clear();

	if (errors.empty()) Sweep();
	for (auto& error : errors) std::cerr << "bake: " << error << "\n";
	return errors.empty();
}

bool Baker::Untouched(const Step& step) {
	auto last = done.find(step.name);
	return last != done.end() && last->second.inputs == InputStamp(step) && last->second.outputs == OutputStamp(last->second);
}

void Baker::Do(const Step& step, const fs::path& aside) {
	Output output(aside);
	try {
		Make(step, output);
	} catch (const std::exception& e) { output.Error(e.what()); }
	std::lock_guard guard(mutex);
	for (auto& error : output.errors) {
		std::istringstream lines(error); // some tell of several faults
		for (std::string line; std::getline(lines, line);) errors.insert(line);
	}
}

void Baker::Make(const Step& step, Output& output) {
	// The stamp is taken before the contents are read, so an edit made meanwhile differs from it
	// and shows in the next run.
	Done last, result{.inputs = InputStamp(step), .fingerprint = Fingerprint(step)};
	{
		std::lock_guard guard(mutex);
		last = done[step.name];
	}
	// New times but the same contents: noting the new stamp is enough for Untouched to pass the
	// step next time. A new step has an empty fingerprint here, which no hash equals.
	if (last.fingerprint == result.fingerprint && last.outputs == OutputStamp(last)) {
		last.inputs = result.inputs;
		return Remember(step, last);
	}

	step.make(output);
	if (!output.errors.empty()) return;
	for (auto& file : output.written) {
		fs::create_directories((assets / file).parent_path());
		fs::rename(output.folder / file, assets / file);
	}
	result.files = output.written;
	result.outputs = OutputStamp(result);
	Remember(step, result);
	if (!output.summary.empty()) std::cout << "baked " + step.name + ": " + output.summary + "\n" << std::flush;
}

void Baker::Remember(const Step& step, const Done& result) {
	std::lock_guard guard(mutex);
	done[step.name] = result;
	// Written after each finished step, so a killed run keeps what it got done. The stream closes
	// at the end of this line, before the rename puts the new notes in place of the old.
	std::ofstream(notes / "done.new") << ToJson(done);
	fs::rename(notes / "done.new", notes / "done.json");
}

void Baker::Sweep() {
	std::map<std::string, std::string> makers;
	for (auto& [step, result] : done)
		for (auto& file : result.files) {
			auto [maker, isNew] = makers.try_emplace(file, step);
			if (!isNew) errors.insert(file + ": is made by both " + maker->second + " and " + step);
		}
	// Collected first, because deleting during the walk could disturb the iterator.
	std::vector<fs::path> leftovers;
	for (auto entry = fs::recursive_directory_iterator(assets); entry != fs::recursive_directory_iterator(); ++entry)
		if (entry->path() == notes)
			entry.disable_recursion_pending();
		else if (!entry->is_directory() && !makers.contains(entry->path().lexically_relative(assets).string()))
			leftovers.push_back(entry->path());
	for (auto& leftover : leftovers) fs::remove(leftover);
}

std::string Baker::InputStamp(const Step& step) const {
	std::string text = step.settings + '\n';
	for (auto& file : step.inputs) text += SizeAndTime(content.PathOnDisk(file));
	return Hash(text);
}
std::string Baker::OutputStamp(const Done& result) const {
	std::string text;
	for (auto& file : result.files) text += SizeAndTime(assets / file);
	return Hash(text);
}

std::string Baker::Fingerprint(const Step& step) {
	std::string text = step.settings + '\n';
	for (auto& file : step.inputs) text += file + ' ' + FileHash(file) + '\n';
	return Hash(text);
}
// The mutex is free while a file is read and hashed, so two threads may both hash the same one and
// store equal results. Callers must not hold it.
std::string Baker::FileHash(const std::string& file) {
	{
		std::lock_guard guard(mutex);
		if (auto known = hashes.find(file); known != hashes.end()) return known->second;
	}
	std::string hash = Hash(content.Read(file));
	std::lock_guard guard(mutex);
	return hashes[file] = hash;
}
