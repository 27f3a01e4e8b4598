// Small values that survive the program's end: all of the save. Every change of a frame reaches the disk at its end, in one
// transaction: a killed process loses nothing, and never half a change.
#pragma once
#include <functional>
#include <string>
#include <vector>

namespace Preferences {
// Opens the save in this folder, usually DataFolder(), and writes to it at the end of the world's frames. A damaged file is put
// aside, and the copy of the last good start is opened. False if another program is using the save: this one must not go on.
// Throws if there is or may be a save that can't be read for now, like somebody else's; it stays as it is.
bool Open(const std::string& folder);
void Close();

// A missing value reads as the default; so does one of another kind.
int GetInt(const std::string& name, int missing = 0);
float GetFloat(const std::string& name, float missing = 0);
std::string GetText(const std::string& name, const std::string& missing = "");
void SetInt(const std::string& name, int value);
void SetFloat(const std::string& name, float value);
void SetText(const std::string& name, const std::string& value);
// For a text that changes many times a frame: it is made once, when the frame's changes are written or somebody reads it.
void SetTextLater(const std::string& name, std::function<std::string()> make);
bool Has(const std::string& name);
void Delete(const std::string& name);
std::vector<std::string> Names(); // of all values
// Before another save takes the place of this one: copies it, so that players can have it back. save.db.before-1 is the newest of
// three. False if that can't be done.
bool KeepBefore();
// The last changes couldn't be written: the disk is full, or nobody may write there. They are kept, and tried again.
bool IsFailing();
// Writes at once what the end of the frame would write: after the handlers of quitting.
void Commit();
}
