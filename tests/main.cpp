#include <gtest/gtest.h>
#include <iostream>
#include <sys/wait.h>
#include <unistd.h>

// Of several tests each gets a process of its own, as from ./test: none finds what another has left behind. A single one stays in
// this process, for a debugger.
struct OneByOne : testing::EmptyTestEventListener {
	std::vector<char*> command; // as it was typed
	explicit OneByOne(std::vector<char*> typed) : command(std::move(typed)) {}

	void OnTestProgramStart(const testing::UnitTest& all) override {
		if (all.test_to_run_count() < 2) return;
		std::string failed;
		for (int i = 0; i < all.total_test_suite_count(); ++i) {
			const testing::TestSuite& suite = *all.GetTestSuite(i);
			for (int j = 0; j < suite.total_test_count(); ++j) {
				const testing::TestInfo& test = *suite.GetTestInfo(j);
				std::string name = std::string(suite.name()) + "." + test.name();
				if (test.should_run() && !Passes(name)) failed += "\n" + name;
			}
		}
		std::cout << (failed.empty() ? "All passed." : "Failed:" + failed) << std::endl;
		std::exit(!failed.empty());
	}
	bool Passes(const std::string& test) {
		std::cout.flush();
		pid_t process = fork();
		if (!process) {
			std::string filter = "--gtest_filter=" + test;
			command.insert(command.end(), {filter.data(), nullptr});
			unsetenv("GTEST_TOTAL_SHARDS");
			execv("/proc/self/exe", command.data());
			_exit(1);
		}
		int status = 1;
		return process > 0 && waitpid(process, &status, 0) == process && status == 0;
	}
};

int main(int count, char** arguments) {
	auto oneByOne = std::make_unique<OneByOne>(std::vector(arguments, arguments + count));
	testing::InitGoogleTest(&count, arguments);
	testing::UnitTest::GetInstance()->listeners().Append(oneByOne.release());
	return RUN_ALL_TESTS();
}
