/*
 * Puts the type of a root value and then the value itself into one growing string of bytes.
 * Classes and objects get numbers in the order in which they are first met. Reader finds the same
 * numbers by counting, so a change of order here needs the same change there.
 */
#pragma once

#include <cstring>

#include "platform/serial/Types.h"

namespace serial {
class Writer
{
public:
	explicit Writer(const ClassNames& names) : m_Names(names) {}

	template <class T> void WriteRoot(const T& root)
	{
		WriteType<T>();
		Write(root);
	}
	const std::string& Bytes() const { return m_sBytes; }

private:
	void Count(size_t n)
	{
		// Seven bits a byte, the high bit set while more follow: 300 becomes AC 02.
		for (; n >= 128; n >>= 7)
			m_sBytes += static_cast<char>(n | 128);
		m_sBytes += static_cast<char>(n);
	}
	void Text(const std::string& s)
	{
		Count(s.size());
		m_sBytes += s;
	}

	template <class T> void WriteType()
	{
		// A list of class values gives "*#" and then the class; a list of Refs gives "*@" alone,
		// as each new object brings its class.
		Text(Letters<T>());
		if constexpr (!std::is_void_v<InnermostOf<T>>)
			WriteClass<InnermostOf<T>>();
	}

	// A class is described where it is first met, afterwards its number does.
	template <class Class> void WriteClass()
	{
		// The number is taken before the fields are described, since classes among them take the
		// next ones.
		auto [found, bNew] = m_Classes.try_emplace(typeid(Class), m_Classes.size());
		Count(found->second);
		if (!bNew)
			return;
		// Throws when the class was not registered with the Format.
		Text(m_Names.Of(typeid(Class)));
		size_t iFields = 0;
		auto count = [&](const char*, auto&) { ++iFields; };
		auto describe = [&](const char* sName, auto& field) {
			Text(sName);
			WriteType<std::remove_reference_t<decltype(field)>>();
		};
		// Two visits, because the number of fields stands in front of them.
		VisitExample<Class>(count);
		Count(iFields);
		VisitExample<Class>(describe);
	}

	template <class T> void Write(const T& value)
	{
		if constexpr (kNumber<T> || std::is_same_v<T, bool>)
			m_sBytes.append(reinterpret_cast<const char*>(&value), sizeof value);
		else if constexpr (std::is_same_v<T, std::string>)
			Text(value);
		else if constexpr (Refers<T>::value)
			WriteObject(value.get());
		else if constexpr (!Holds<T>::value)
			WriteFields(value);
		else if constexpr (Holds<T>::kLetter == '?') {
			m_sBytes += value ? '\1' : '\0';
			if (value)
				Write(*value);
		} else {
			Count(value.size());
			for (const typename Holds<T>::Element& element : value)
				Write(element);
		}
	}

	template <class Class> void WriteFields(const Class& object)
	{
		auto write = [&](const char*, auto& field) { Write(field); };
		const_cast<Class&>(object).Fields(write); // one description serves reading too, so it is not const
	}

	// 0 is none, 1 an object that follows, more one that has been written before.
	template <class Class> void WriteObject(const Class* pObject)
	{
		auto found = m_Objects.find(pObject);
		Count(!pObject ? 0 : found == m_Objects.end() ? 1 : found->second + 2);
		if (!pObject || found != m_Objects.end())
			return;
		// Entered before its fields, so that objects inside get later numbers, as in Reader: the
		// first object is met again as 2, the second as 3.
		m_Objects.emplace(pObject, m_Objects.size());
		WriteClass<Class>();
		WriteFields(*pObject);
	}

	const ClassNames& m_Names;
	std::string m_sBytes;
	std::unordered_map<std::type_index, size_t> m_Classes;
	std::unordered_map<const void*, size_t> m_Objects;
};
} // namespace serial
