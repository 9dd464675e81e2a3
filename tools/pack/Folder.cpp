/*
 * Keeps an output folder in step with its inputs by comparing digests with those noted by the last
 * run. A run asks Holds for each file, calls Write where the answer is false, and ends with Sweep
 * if all went well. The destructor then writes the notes for the next run.
 */
#include "pack/Folder.h"

#include <fstream>

#include "pack/Source.h"

namespace fs = std::filesystem;

Digest& Digest::Add(std::string_view sBytes)
{
	const auto mix = [this](unsigned char iByte) { m_iSum = (m_iSum ^ iByte) * 0x100000001b3; };
	for (const char c : sBytes)
		mix(c);
	mix(0xff); // "ab" and "c" are not "a" and "bc"
	return *this;
}

std::string Digest::Text() const
{
	char aText[17];
	std::snprintf(aText, sizeof aText, "%016llx", static_cast<unsigned long long>(m_iSum));
	return aText;
}

void WriteWhole(const fs::path& file, const std::string& sBytes)
{
	if (file.has_parent_path())
		fs::create_directories(file.parent_path());
	const fs::path part = file.string() + ".part";
	std::ofstream out(part, std::ios::binary);
	out.write(sBytes.data(), sBytes.size());
	out.close();
	// Checked after close, so that a failure to flush the last bytes is seen before the rename
	// replaces the old file.
	if (!out)
		throw Fault(file.string() + ": cannot be written");
	fs::rename(part, file);
}

Folder::Folder(const fs::path& folder, const fs::path& notes) : m_Folder(folder), m_Notes(notes)
{
	std::ifstream in(notes);
	// Each line is a digest, a blank and a path, which may contain blanks itself. Without notes
	// every file counts as new.
	for (std::string sDigest, sPath; in >> sDigest && std::getline(in >> std::ws, sPath);)
		m_aBefore[sPath] = sDigest;
}

Folder::~Folder()
{
	// A run that stopped halfway: what it made counts, what it didn't reach is as it was.
	m_aMade.merge(m_aBefore);
	Note();
}

bool Folder::Holds(const std::string& sPath, const Digest& from)
{
	for (const auto& step : fs::path(sPath))
		if (step.empty() || step == "." || step == ".." || step == "/")
			throw Fault("\"" + sPath + "\" leads out of its folder");
	const std::lock_guard lock(m_Lock);
	const auto before = m_aBefore.find(sPath);
	const bool bSame =
		before != m_aBefore.end() && before->second == from.Text() && fs::exists(m_Folder / sPath);
	// Taken out even if it has changed, so that Sweep spares it. The empty digest below means
	// announced but not yet written, and Note leaves such files out.
	if (before != m_aBefore.end())
		m_aBefore.erase(before);
	if (!m_aMade.emplace(sPath, bSame ? from.Text() : "").second)
		throw Fault("\"" + sPath + "\" is made twice");
	return bSame;
}

void Folder::Write(const std::string& sPath, const Digest& from, const std::string& sBytes)
{
	WriteWhole(m_Folder / sPath, sBytes);
	const std::lock_guard lock(m_Lock);
	// Noted only once the bytes are in place: after a failed write the file is made again next
	// time.
	m_aMade[sPath] = from.Text();
}

void Folder::Copy(const std::string& sPath, const fs::path& file)
{
	const std::string sBytes = ReadFile(file);
	const Digest from = Digest().Add(sBytes);
	if (!Holds(sPath, from))
		Write(sPath, from, sBytes);
}

void Folder::Sweep()
{
	for (const auto& [sPath, sDigest] : m_aBefore) {
		fs::path path = m_Folder / sPath;
		fs::remove(path);
		// Removes the folders this leaves empty, up to the first that still holds something.
		while ((path = path.parent_path()) != m_Folder && fs::is_empty(path))
			fs::remove(path);
	}
	m_aBefore.clear();
}

void Folder::Note() const
{
	std::string sNotes;
	for (const auto& [sPath, sDigest] : m_aMade)
		if (!sDigest.empty())
			sNotes += sDigest + " " + sPath + "\n";
	WriteWhole(m_Notes, sNotes);
}
