#pragma once
#include <map>
#include <mutex>
#include <set>
#include "engine/Fields.h"
#include "tools/bake/Content.h"
#include "tools/bake/Step.h"

// Does the steps whose inputs changed since the last run, several at once, and removes from the assets what no step makes any
// more. What it did stands in their folder .bake, where only one running program works at a time.
class Baker {
public:
	Baker(const Content& content, std::filesystem::path assets);
	~Baker();
	Baker(const Baker&) = delete;

	// Reports all errors, and is false if there were any. What a failed step had made earlier stays.
	bool Run(const std::vector<Step>& steps);

private:
	struct Done {
		std::string inputs, outputs; // sizes and times of these files; what differs there may still be the same
		std::string fingerprint;     // of the inputs' contents
		std::vector<std::string> files;
		FIELDS(inputs, outputs, fingerprint, files)
	};

	void Lock();
	bool Untouched(const Step& step);
	void Do(const Step& step, const std::filesystem::path& aside);
	void Make(const Step& step, Output& output);
	void Remember(const Step& step, const Done& result);
	void Sweep();
	std::string InputStamp(const Step& step) const;
	std::string OutputStamp(const Done& result) const;
	std::string Fingerprint(const Step& step);
	std::string FileHash(const std::string& file);

	const Content& content;
	std::filesystem::path assets, notes;
	int lock = -1;
	std::mutex mutex; // for what follows
	std::map<std::string, Done> done;
	std::map<std::string, std::string> hashes; // of files
	std::set<std::string> errors;
};
