#pragma once

#include <bit>
#include <cstring>
#include <deque>
#include <string_view>

#include "platform/serial/Types.h"

namespace serial {
// Reads bytes that may be cut or made up by somebody with bad intent. Nothing is taken from them unchecked,
// and what they make the game hold is limited.
class Reader
{
public:
	static_assert(std::endian::native == std::endian::little, "numbers are copied as they stand");

	Reader(std::string_view sBytes, const ClassNames& names)
		: m_pAt(sBytes.data()), m_pEnd(sBytes.data() + sBytes.size()), m_Names(names)
	{}

	template <class T> bool ReadRoot(T& root)
	{
		Type type = ReadType();
		if (m_bGood && Fits<T>(type))
			Read(root, type.pClass);
		else
			m_bGood = false;
		return m_bGood && m_pAt == m_pEnd;
	}

private:
	struct StoredClass;
	struct Type
	{
		std::string sLetters;
		StoredClass* pClass = nullptr; // of the values that it ends in
	};
	struct StoredField
	{
		std::string sName;
		Type type;
		int iDeclared = -1; // which of the class's fields it is; -1 when it has none such
	};
	struct StoredClass
	{
		std::string sName;
		std::vector<StoredField> aFields;
		bool bOpen = true;					   // its description is still being read
		const std::type_info* pType = nullptr; // once it has been matched with a class
		bool bPacked = false;				   // a value stands in memory as it does in the file
	};
	struct Known
	{
		Ref<Object> pObject;
		const std::type_info* pType;
	};

	static constexpr int kiDepthMax = 32;

	bool Fail() { return m_bGood = false; }
	size_t Left() const { return m_pEnd - m_pAt; }
	// Counts what the objects and lists will take, so that a small file cannot fill the memory.
	bool Afford(size_t iBytes)
	{
		if (iBytes > m_iBudget)
			return Fail();
		m_iBudget -= iBytes;
		return m_bGood;
	}
	bool Copy(void* pTo, size_t iBytes)
	{
		if (!m_bGood || iBytes > Left())
			return Fail();
		if (iBytes > 0)
			std::memcpy(pTo, m_pAt, iBytes);
		m_pAt += iBytes;
		return true;
	}
	// No more than bytes are left: everything that is counted takes at least one.
	size_t Count();
	std::string Text();
	Type ReadType();
	StoredClass* ReadClass();
	void Skip(const Type& type, size_t iFrom = 0);
	void SkipFields(StoredClass& stored);

	// The stored type is the one that the field has.
	template <class T> bool Fits(const Type& type)
	{
		if (type.sLetters != Letters<T>())
			return false;
		if constexpr (!std::is_void_v<InnermostOf<T>>)
			return Match<InnermostOf<T>>(*type.pClass);
		return true;
	}

	// Finds once, for all objects of a class, where each stored field goes.
	template <class Class> bool Match(StoredClass& stored)
	{
		if (stored.pType)
			return *stored.pType == typeid(Class);
		if (!m_Names.Is(stored.sName, typeid(Class)))
			return false;
		stored.pType = &typeid(Class);
		int iDeclared = 0;
		size_t iPacked = 0;
		int iInPlace = 0;
		auto match = [&](const char* sName, auto& field) {
			using Field = std::remove_reference_t<decltype(field)>;
			for (int i = 0; i < static_cast<int>(stored.aFields.size()); ++i)
				if (StoredField& f = stored.aFields[i];
					f.iDeclared < 0 && f.sName == sName && Fits<Field>(f.type)) {
					f.iDeclared = iDeclared;
					iInPlace += i == iDeclared;
					break;
				}
			iPacked += kNumber<Field> ? sizeof(Field) : sizeof(Class) + 1;
			++iDeclared;
		};
		VisitExample<Class>(match);
		stored.bPacked = std::is_trivially_copyable_v<Class> && iPacked == sizeof(Class) &&
						 iInPlace == iDeclared && iInPlace == static_cast<int>(stored.aFields.size());
		return true;
	}

	template <class T> void Read(T& value, StoredClass* pClass)
	{
		if (!m_bGood)
			return;
		if constexpr (std::is_same_v<T, bool>) {
			char c = 0;
			Copy(&c, 1);
			value = c != 0;
		} else if constexpr (kNumber<T>)
			Copy(&value, sizeof value);
		else if constexpr (std::is_same_v<T, std::string>)
			value = Text();
		else if constexpr (Refers<T>::value)
			ReadObject(value);
		else if constexpr (!Holds<T>::value)
			ReadFields(value, *pClass);
		else if constexpr (Holds<T>::kLetter == '?') {
			bool bThere = false;
			Read(bThere, nullptr);
			value.reset();
			if (bThere)
				Read(value.emplace(), pClass);
		} else
			ReadList(value, pClass);
	}

	template <class Element> void ReadList(std::vector<Element>& aList, StoredClass* pClass)
	{
		size_t n = Count();
		if (!Afford(n * sizeof(Element)))
			return;
		// Keys of animations are the bulk of all files: numbers, and values that are only numbers, go in one
		// piece.
		constexpr bool kbValues = std::is_same_v<InnermostOf<Element>, Element>;
		if constexpr (kNumber<Element> || (kbValues && std::is_trivially_copyable_v<Element>))
			if (kNumber<Element> || pClass->bPacked) {
				aList.resize(n * sizeof(Element) <= Left() ? n : 0);
				Copy(aList.data(), n * sizeof(Element));
				return;
			}
		aList.clear();
		aList.reserve(n);
		for (size_t i = 0; i < n && m_bGood; ++i) {
			Element element{};
			Read(element, pClass);
			aList.push_back(std::move(element));
		}
	}

	// In one go when the fields stand in the order in which the class names them, as they do in nearly every
	// file.
	template <class Class> void ReadFields(Class& object, StoredClass& stored)
	{
		size_t iNext = 0;
		while (m_bGood && iNext < stored.aFields.size()) {
			int iDeclared = 0;
			size_t iBefore = iNext;
			auto read = [&](const char*, auto& field) {
				if (iNext < stored.aFields.size() && stored.aFields[iNext].iDeclared == iDeclared++)
					Read(field, stored.aFields[iNext++].type.pClass);
			};
			object.Fields(read);
			if (iNext == iBefore)
				Skip(stored.aFields[iNext++].type);
		}
	}

	template <class Class> void ReadObject(Ref<Class>& ref)
	{
		ref = nullptr;
		size_t n = ReferenceNumber();
		if (!m_bGood || n == 0)
			return;
		if (n > 1) {
			// Only what is complete may be shared: nothing contains itself. What was passed over with a field
			// that the game no longer has reads as none.
			const Known& known = m_aKnown[n - 2];
			if (!known.pType)
				return;
			if (!known.pObject || *known.pType != typeid(Class))
				Fail();
			else
				ref = static_cast<Class*>(known.pObject.get());
			return;
		}
		StoredClass* pStored = ReadClass();
		if (!m_bGood || !Match<Class>(*pStored) || !Afford(sizeof(Class)) || ++m_iDepth > kiDepthMax) {
			Fail();
			return;
		}
		size_t iKnown = m_aKnown.size();
		m_aKnown.push_back({nullptr, &typeid(Class)});
		ref = New<Class>();
		ReadFields(*ref, *pStored);
		m_aKnown[iKnown].pObject = ref;
		--m_iDepth;
	}
	size_t ReferenceNumber();

	const char *m_pAt, *m_pEnd;
	const ClassNames& m_Names;
	std::deque<StoredClass> m_aClasses;
	std::vector<Known> m_aKnown;
	size_t m_iBudget = 64 << 20;
	int m_iDepth = 0;
	bool m_bGood = true;
};
} // namespace serial
