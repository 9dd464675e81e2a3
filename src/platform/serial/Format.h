#pragma once

#include <string>
#include <string_view>
#include <typeindex>
#include <unordered_map>

#include "platform/base/Trace.h"
#include "platform/serial/Compress.h"
#include "platform/serial/Reader.h"
#include "platform/serial/Writer.h"

namespace serial {
// One kind of file that holds objects: it says under which names their classes stand in it.
//
//     static const serial::Format kSkeletons = serial::Format()
//         .Class<BoneNode>("skeletal.BoneNode")
//         .Class<Vec2F>("utility.Vec2F", "Vec2F");
//
// A class describes its fields once, for reading and writing:
//
//     template <class V> void Fields(V& v) { v("m_sName", m_sName); v("m_aTracks", m_aTracks); }
//
// A field is a flag, a 32-bit integer, a real, a text, a class that describes its fields, a Ref to one, or a
// list or an std::optional of these. What is reached twice by Ref is written once. Fields are found by their
// names: one that a file lacks keeps its value, one that the class no longer has is passed over.
class Format
{
public:
	// A file with the other name is read as well.
	template <class T> Format& Class(const std::string& sName, const std::string& sOtherName = "")
	{
		m_Names.Add(typeid(T), sName, sOtherName);
		return *this;
	}

	template <class T> std::string Write(const T& root) const
	{
		Writer writer(m_Names);
		writer.WriteRoot(root);
		return Deflate(writer.Bytes());
	}

	// False, with a trace line that names the file, when the bytes are no such file or are cut or broken
	// anywhere.
	template <class T> bool Read(std::string_view sBytes, T& root, const std::string& sFile) const
	{
		std::optional<std::string> sPlain = Inflate(sBytes);
		if (sPlain && Reader(*sPlain, m_Names).ReadRoot(root))
			return true;
		root = T();
		Trace("serial.Format.Read() : " + sFile + " cannot be read");
		return false;
	}

private:
	ClassNames m_Names;
};
} // namespace serial
