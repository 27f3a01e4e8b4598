/*
 * Keeps named numbers and texts in memory and saves them in an SQLite file. Open locks the folder,
 * reads the whole table into `values` and hooks EndFrame to the world. Getters and setters then
 * work on memory alone; setters note the name in `changed`, and Commit writes those names in one
 * transaction at the end of the frame. A save that is damaged is put aside for the copy made at
 * the last good start. If writing fails, the names stay noted and are tried again later.
 */
#include "engine/Preferences.h"
#include <cstring>
#include <fcntl.h>
#include <filesystem>
#include <future>
#include <sqlite3.h>
#include <sys/file.h>
#include <unistd.h>
#include <unordered_set>
#include <variant>
#include "engine/Files.h"
#include "engine/World.h"

namespace fs = std::filesystem;

namespace {
struct Closing {
	// This version puts off the closing until the last statement is finalized, so a statement may
	// outlive its database.
	void operator()(sqlite3* database) const { sqlite3_close_v2(database); }
	void operator()(sqlite3_stmt* statement) const { sqlite3_finalize(statement); }
};
using Database = std::unique_ptr<sqlite3, Closing>;
using Statement = std::unique_ptr<sqlite3_stmt, Closing>;
using Value = std::variant<int, float, std::string>;

struct SaveError : std::runtime_error {
	// SQLite's result, by which Load and Open tell a busy file from a damaged one.
	int code;
	SaveError(int c, const std::string& message) : std::runtime_error(message), code(c) {}
};
}

static std::string file; // empty while no save is open
static int folderLock = -1;
static std::unordered_map<std::string, Value> values;
static std::unordered_map<std::string, std::function<std::string()>> unmade; // texts that are made when they are needed
static std::unordered_set<std::string> changed; // what the disk doesn't know yet; a name without a value was deleted
// The first asks for a Commit at the end of the frame, the second says that the last one failed,
// and the third keeps the log to one message until Close.
static bool changedInThisFrame = false, failing = false, failureTold = false;

static std::string Copy() { return file + ".copy"; }
static bool Exists(const std::string& path) {
	std::error_code missing;
	// An empty file counts as none. On an error the size is a huge number, so `missing` must be
	// asked too.
	return fs::file_size(path, missing) > 0 && !missing;
}

static void Check(sqlite3* database, int result) {
	if (result != SQLITE_OK && result != SQLITE_ROW && result != SQLITE_DONE) throw SaveError(result, sqlite3_errmsg(database));
}
static void Run(const Database& database, const char* sql) {
	Check(database.get(), sqlite3_exec(database.get(), sql, nullptr, nullptr, nullptr));
}
static Statement Prepare(const Database& database, const char* sql) {
	sqlite3_stmt* statement = nullptr;
	Check(database.get(), sqlite3_prepare_v2(database.get(), sql, -1, &statement, nullptr));
	return Statement(statement);
}
static bool Step(const Statement& statement) {
	int result = sqlite3_step(statement.get());
	// After the last row or an error the statement is made ready for its next run. While there is
	// a row it stays, so that its columns can be read.
	if (result != SQLITE_ROW) sqlite3_reset(statement.get());
	Check(sqlite3_db_handle(statement.get()), result);
	return result == SQLITE_ROW;
}
static std::string Text(const Statement& statement, int column) {
	auto text = static_cast<const char*>(sqlite3_column_blob(statement.get(), column));
	return std::string(text, sqlite3_column_bytes(statement.get(), column));
}

static Database Connect(const std::string& address, int flags = SQLITE_OPEN_READWRITE | SQLITE_OPEN_CREATE) {
	sqlite3* opened = nullptr;
	int result = sqlite3_open_v2(address.c_str(), &opened, flags, nullptr);
	// SQLite hands out a connection even when opening fails. It is owned before the check, which
	// needs it for the message and may throw.
	Database database(opened);
	Check(opened, result);
	sqlite3_busy_timeout(opened, 1000);
	return database;
}

static Database OpenSave(const char* lockingMode) {
	Database database = Connect(file);
	// Has to come before the first access to the log: SQLite does without the shared memory file
	// only if the locking is exclusive by then.
	Run(database, lockingMode);
	// `value` has no type, so a number stays the integer or float it was bound as, and ReadValues
	// can tell them apart.
	Run(database, "CREATE TABLE IF NOT EXISTS saved (name TEXT PRIMARY KEY, value)");
	// In this mode a commit doesn't wait for the disk. A power cut may take the last changes but
	// leaves the file whole.
	Run(database, "PRAGMA journal_mode = wal; PRAGMA synchronous = normal");
	return database;
}

// What writes. If it can't be made, each change tries it again.
namespace {
struct Writer {
	Database database = OpenSave("PRAGMA locking_mode = normal");
	Statement begin = Prepare(database, "BEGIN IMMEDIATE"), commit = Prepare(database, "COMMIT");
	Statement set =
		Prepare(database, "INSERT INTO saved (name, value) VALUES (?1, ?2) ON CONFLICT (name) DO UPDATE SET value = ?2");
	Statement remove = Prepare(database, "DELETE FROM saved WHERE name = ?");
	// The last member is destroyed first, and a future from std::async waits for its thread then.
	std::future<void> tidying;

	// This replaces SQLite's automatic checkpoint, which would run within a commit. The hook keeps
	// `this`, so a Writer must stay where it is.
	Writer() { sqlite3_wal_hook(database.get(), &Grown, this); }
	void Write() {
		// Outside of the `try`: if it fails, there is no transaction to roll back.
		Step(begin);
		try {
			for (auto& name : changed) WriteValue(name);
			Step(commit);
		} catch (...) {
			// Its result is ignored, so that the first error is the one that is reported.
			sqlite3_exec(database.get(), "ROLLBACK", nullptr, nullptr, nullptr);
			throw;
		}
	}

private:
	void WriteValue(const std::string& name) {
		auto found = values.find(name);
		// A changed name without a value was deleted, so its row goes.
		const Statement& statement = found == values.end() ? remove : set;
		// SQLITE_STATIC means that SQLite doesn't copy the bytes. They lie in `changed` and
		// `values`, which stay as they are until Step is done.
		sqlite3_bind_text(statement.get(), 1, name.data(), static_cast<int>(name.size()), SQLITE_STATIC);
		if (found != values.end()) Bind(found->second);
		Step(statement);
	}
	void Bind(const Value& value) {
		if (auto number = std::get_if<int>(&value)) sqlite3_bind_int(set.get(), 2, *number);
		if (auto number = std::get_if<float>(&value)) sqlite3_bind_double(set.get(), 2, *number);
		if (auto text = std::get_if<std::string>(&value))
			sqlite3_bind_text(set.get(), 2, text->data(), static_cast<int>(text->size()), SQLITE_STATIC);
	}

	// New values are added to a log beside the file. Moving them into the file waits for the disk, so another thread does it.
	static int Grown(void* writer, sqlite3*, const char*, int pages) {
		auto& tidying = static_cast<Writer*>(writer)->tidying;
		// Called after each commit with the length of the log. A short one can wait, and so can
		// one that a thread is busy with.
		if (pages < 1000 || (tidying.valid() && tidying.wait_for(std::chrono::seconds(0)) != std::future_status::ready))
			return SQLITE_OK;
		// The thread gets its own copy of the path, since `file` belongs to the main thread.
		tidying = std::async(std::launch::async, [address = file] {
			Guarded(nullptr, "tidying the save", [&] {
				Database second = Connect(address);
				// A passive checkpoint moves what it can and doesn't wait for other connections,
				// nor do they wait for it.
				sqlite3_wal_checkpoint_v2(second.get(), nullptr, SQLITE_CHECKPOINT_PASSIVE, nullptr, nullptr);
			});
		});
		return SQLITE_OK;
	}
};
}
static std::unique_ptr<Writer> writer;

static void ReadValues(const Database& database) {
	values.clear();
	Statement row = Prepare(database, "SELECT name, value FROM saved");
	while (Step(row)) {
		Value& value = values[Text(row, 0)];
		switch (sqlite3_column_type(row.get(), 1)) {
		case SQLITE_INTEGER: value = sqlite3_column_int(row.get(), 1); break;
		case SQLITE_FLOAT: value = static_cast<float>(sqlite3_column_double(row.get(), 1)); break;
		default: value = Text(row, 1);
		}
	}
}
static bool KeepCopy(const Database& database, const std::string& place) {
	sqlite3_int64 size = 0;
	// The image includes what is still in the log, which a plain copy of the file would lack.
	std::unique_ptr<unsigned char, decltype(&sqlite3_free)> bytes(
		sqlite3_serialize(database.get(), "main", &size, 0), sqlite3_free);
	return bytes && Files::Write(place, {reinterpret_cast<char*>(bytes.get()), static_cast<size_t>(size)});
}

// For a folder in which nothing can be written, not even SQLite's own lock. Only an immutable file needs no lock, but then the log
// isn't read, which has what a killed game wrote last.
static bool ReadLocked() {
	std::string address = "file:";
	// Each byte is written as its code, "/" as "%2F", so that a "?" or "#" in the path isn't taken
	// for a part of the address.
	for (unsigned char c : file) {
		char code[4];
		snprintf(code, sizeof code, "%%%02X", c);
		address += code;
	}
	for (const char* way : {"?mode=ro", "?immutable=1"}) {
		try {
			ReadValues(Connect(address + way, SQLITE_OPEN_READONLY | SQLITE_OPEN_URI));
			return true;
		} catch (const SaveError&) {} // the next way, or none
	}
	return false;
}

// A folder that can't be entered hides the save, and in one that can't be written a new one would be lost.
static void CheckFolder() {
	std::string folder = fs::path(file).parent_path();
	// The "/." also needs the right to enter the folder, and AT_EACCESS asks for the user the
	// program acts as.
	if (faccessat(AT_FDCWD, (folder + "/.").c_str(), W_OK, AT_EACCESS))
		throw SaveError(SQLITE_CANTOPEN, folder + ": " + strerror(errno));
}

// Says what is wrong with the save; nothing if it was read, or if there is none.
static std::string Load() {
	if (!Exists(file)) {
		CheckFolder();
		// With a copy at hand this is a problem to mend, without one it is a first start.
		return Exists(Copy()) ? "it is missing or empty" : "";
	}
	try {
		// Alone with the file, SQLite does without another one for which a full disk has no room.
		Database database = OpenSave("PRAGMA locking_mode = exclusive");
		Statement check = Prepare(database, "PRAGMA integrity_check(1)");
		Step(check);
		if (std::string answer = Text(check, 0); answer != "ok") return answer;
		// The statement still stands on its row; letting go of it ends its reading.
		check.reset();
		ReadValues(database);
		// Made after the check and the reading, so a damaged save never replaces a good copy. If
		// it can't be written, the game starts all the same.
		KeepCopy(database, Copy());
		return "";
	} catch (const SaveError& e) {
		// Another program has the file, so nothing may be moved; Open returns false.
		if (e.code == SQLITE_BUSY) throw;
		bool damaged = e.code == SQLITE_CORRUPT || e.code == SQLITE_NOTADB;
		if (!damaged && ReadLocked()) return "";
		if (e.code == SQLITE_CANTOPEN || e.code == SQLITE_PERM)
			throw SaveError(e.code, file + ": " + e.what()); // it may be whole, and readable tomorrow
		return e.what();
	}
}
static void TakeCopy(const std::string& problem) {
	CheckFolder();
	// The reading may have broken off in the middle.
	values.clear();
	std::string aside;
	// Takes the first free number, so an earlier damaged save isn't overwritten.
	for (int n = 1; aside.empty() || Exists(aside); ++n) aside = file + ".damaged-" + std::to_string(n);
	std::error_code ignored, none;
	// The log and the journal must go along, or SQLite would apply them to the copy that takes the
	// file's place.
	for (const char* part : {"-wal", "-journal", ""}) fs::rename(file + part, aside + part, ignored);
	fs::rename(Copy(), file, none);
	Log::Error("The save can't be read: " + problem + ". It is kept as " + aside + "; " +
		(none ? "there is no copy, so the game begins anew" : "the copy of the last good start is opened"));
}

static bool Lock(const std::string& folder) {
	folderLock = open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
	// Doesn't wait for the lock. Only a lock held elsewhere counts as a refusal, so a file system
	// without locks doesn't keep the game from starting. The lock lasts until the descriptor is
	// closed, also by the end of the process.
	return flock(folderLock, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK;
}
static void EndFrame() {
	// After a failure it is tried again in every 60th frame, even if nothing new has changed.
	bool tryAgain = failing && World::Get().frame % 60 == 0;
	if (changedInThisFrame || tryAgain) Preferences::Commit();
}

bool Preferences::Open(const std::string& folder) {
	Signal<>& frameEnds = World::Get().frameEnds;
	Close();
	if (!Lock(folder)) {
		Close();
		return false;
	}
	file = folder + "/save.db";
	try {
		// TakeCopy moves the copy into the save's place, so the second Load reads that one. If it
		// is bad too, no copy is left, and the game begins with no values.
		for (int tries = 0; tries < 2; ++tries) { // the save, then its copy
			std::string problem = Load();
			if (problem.empty()) break;
			TakeCopy(problem);
		}
	} catch (const SaveError& e) {
		// Without a path the Commit in Close writes nothing, so the file that couldn't be read
		// isn't touched.
		file.clear();
		Close();
		if (e.code == SQLITE_BUSY) return false; // it is in use by another program
		throw;
	}
	Commit(); // there is nothing yet, but making a new file takes longer than a frame has
	frameEnds.Add<&EndFrame>();
	return true;
}
void Preferences::Close() {
	Commit();
	if (failing) Commit(); // the first try has made room
	// Ends the tidying thread and the connection while the folder is still locked.
	writer.reset();
	if (folderLock >= 0) close(std::exchange(folderLock, -1));
	if (World::Exists()) World::Get().frameEnds.Remove<&EndFrame>();
	file.clear();
	values.clear();
	unmade.clear();
	changed.clear();
	changedInThisFrame = failing = failureTold = false;
}

template <class T> static void Set(const std::string& name, const T& value) {
	unmade.erase(name);
	auto [entry, isNew] = values.try_emplace(name);
	const T* known = std::get_if<T>(&entry->second);
	// The same value again costs no write. `isNew` is needed because a new entry starts as the int
	// 0, so that setting 0 for the first time would look like no change.
	if (!isNew && known && *known == value) return;
	entry->second = value;
	changed.insert(name);
	changedInThisFrame = true;
}
static void Make(const std::string& name) {
	// Taken out before it is called, so a maker that asks for its own name finds the older value
	// and doesn't call itself.
	if (auto text = unmade.extract(name)) Guarded(nullptr, name.c_str(), [&] { Set(name, text.mapped()()); });
}
template <class T> static T Get(const std::string& name, const T& missing) {
	Make(name);
	auto found = values.find(name);
	// A value of another type counts as missing: GetFloat gives `missing` for a name that was set
	// as an int.
	const T* value = found == values.end() ? nullptr : std::get_if<T>(&found->second);
	return value ? *value : missing;
}

int Preferences::GetInt(const std::string& name, int missing) { return Get(name, missing); }
float Preferences::GetFloat(const std::string& name, float missing) { return Get(name, missing); }
std::string Preferences::GetText(const std::string& name, const std::string& missing) { return Get(name, missing); }
void Preferences::SetInt(const std::string& name, int value) { Set(name, value); }
void Preferences::SetFloat(const std::string& name, float value) { Set(name, value); }
void Preferences::SetText(const std::string& name, const std::string& value) { Set(name, value); }
void Preferences::SetTextLater(const std::string& name, std::function<std::string()> make) {
	unmade[name] = std::move(make);
	// Whether the text differs isn't known yet. Commit makes it, and Set drops it if it is the
	// same.
	changedInThisFrame = true;
}
bool Preferences::Has(const std::string& name) { return values.contains(name) || unmade.contains(name); }
void Preferences::Delete(const std::string& name) {
	unmade.erase(name);
	// What has no value isn't on the disk either, so there is nothing to write.
	if (!values.erase(name)) return;
	changed.insert(name);
	changedInThisFrame = true;
}

std::vector<std::string> Preferences::Names() {
	std::vector<std::string> names;
	// A name may have an old value and a maker for the new one; it is listed once.
	for (auto& [name, make] : unmade) names.push_back(name);
	for (auto& [name, value] : values)
		if (!unmade.contains(name)) names.push_back(name);
	return names;
}
bool Preferences::KeepBefore() {
	Commit();
	auto place = [](const std::string& which) { return file + ".before-" + which; };
	// Written under another name first, so a full disk costs none of the older copies. Then 2
	// becomes 3, 1 becomes 2 and the new one 1; gaps in the row don't matter.
	if (!writer || !KeepCopy(writer->database, place("new"))) return false;
	std::error_code missing, error;
	fs::rename(place("2"), place("3"), missing);
	fs::rename(place("1"), place("2"), missing);
	fs::rename(place("new"), place("1"), error);
	return !error;
}

bool Preferences::IsFailing() { return failing; }
void Preferences::Commit() {
	while (!unmade.empty()) Make(std::string(unmade.begin()->first));
	// Cleared after the makers have run, as their Set raises it again.
	changedInThisFrame = false;
	if (file.empty()) return;
	try {
		if (!writer) writer = std::make_unique<Writer>();
		if (!changed.empty()) writer->Write();
		// Reached only if the writing didn't throw.
		changed.clear();
		failing = false;
	} catch (const SaveError& e) { // what changed is kept for the next try
		failing = true;
		writer.reset(); // this empties the log, which may have taken the last room on the disk
		if (!std::exchange(failureTold, true)) Log::Error("The save can't be written: " + std::string(e.what()));
	}
}
