#pragma once

#include <filesystem>
#include <map>
#include <mutex>
#include <string>

// Sums up whatever a file is made from, to see whether it has to be made again.
class Digest
{
public:
	Digest& Add(std::string_view sBytes);
	Digest& Add(double fNumber) { return Add(std::to_string(fNumber)); }
	uint64_t Sum() const { return m_iSum; }
	std::string Text() const;

private:
	uint64_t m_iSum = 0xcbf29ce484222325;
};

// A folder that the packer fills. It remembers what each of its files was made from, so that only what
// changed is made again and what nobody makes any more goes away.
class Folder
{
public:
	// The notes lie outside the folder, which holds nothing but what the game reads.
	Folder(const std::filesystem::path& folder, const std::filesystem::path& notes);
	~Folder();

	// Announces a file of this run; true when it is there already, made from just that.
	bool Holds(const std::string& sPath, const Digest& from);
	void Write(const std::string& sPath, const Digest& from, const std::string& sBytes);
	void Copy(const std::string& sPath, const std::filesystem::path& file);

	// Ends a run in which all went well: removes what earlier runs made and this one didn't announce.
	void Sweep();

	const std::filesystem::path& Path() const { return m_Folder; }
	// What the folder holds and from what it was made.
	const std::map<std::string, std::string>& Files() const { return m_aMade; }

private:
	void Note() const;

	std::filesystem::path m_Folder, m_Notes;
	std::map<std::string, std::string> m_aBefore, m_aMade;
	std::mutex m_Lock;
};

// Puts the bytes in place under their name only once they are complete.
void WriteWhole(const std::filesystem::path& file, const std::string& sBytes);
