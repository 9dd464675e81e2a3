#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <type_traits>
#include <typeindex>
#include <unordered_map>
#include <vector>

#include "platform/base/Object.h"

// How the types of fields stand in a file: one letter each, lists and optionals in front of what they hold.
namespace serial {
template <class T> struct Holds : std::false_type
{
};
template <class E> struct Holds<std::vector<E>> : std::true_type
{
	using Element = E;
	static constexpr char kLetter = '*';
};
template <class E> struct Holds<std::optional<E>> : std::true_type
{
	using Element = E;
	static constexpr char kLetter = '?';
};

template <class T> struct Refers : std::false_type
{
};
template <class C> struct Refers<Ref<C>> : std::true_type
{
	using Class = C;
};

// The same bytes in memory and in the file.
template <class T>
constexpr bool kNumber =
	std::is_same_v<T, int32_t> || std::is_same_v<T, uint32_t> || std::is_same_v<T, double>;

template <class T> std::string Letters()
{
	if constexpr (Holds<T>::value)
		return Holds<T>::kLetter + Letters<typename Holds<T>::Element>();
	else if constexpr (std::is_same_v<T, bool>)
		return "b";
	else if constexpr (std::is_same_v<T, int32_t>)
		return "i";
	else if constexpr (std::is_same_v<T, uint32_t>)
		return "u";
	else if constexpr (std::is_same_v<T, double>)
		return "d";
	else if constexpr (std::is_same_v<T, std::string>)
		return "s";
	else if constexpr (Refers<T>::value)
		return "@"; // an object: its class stands in front of its fields
	else
		return "#"; // a value of a class, which the type names
}

// The class of the values at the end of a type; void when there are none.
template <class T> struct Innermost
{
	using Type =
		std::conditional_t<std::is_class_v<T> && !std::is_same_v<T, std::string> && !Refers<T>::value, T,
						   void>;
};
template <class T>
requires Holds<T>::value struct Innermost<T>
{
	using Type = typename Innermost<typename Holds<T>::Element>::Type;
};

template <class T> using InnermostOf = typename Innermost<T>::Type;

// Hands over the fields of a new object of the class, for their names and types.
template <class Class, class V> void VisitExample(V& v)
{
	if constexpr (std::is_base_of_v<Object, Class>)
		New<Class>()->Fields(v);
	else
		Class().Fields(v);
}

class ClassNames
{
public:
	void Add(std::type_index type, const std::string& sName, const std::string& sOtherName)
	{
		m_Names.emplace(type, std::pair(sName, sOtherName));
	}
	const std::string& Of(std::type_index type) const { return m_Names.at(type).first; }
	bool Is(const std::string& sName, std::type_index type) const
	{
		auto found = m_Names.find(type);
		return found != m_Names.end() && (found->second.first == sName || found->second.second == sName);
	}

private:
	std::unordered_map<std::type_index, std::pair<std::string, std::string>> m_Names;
};
} // namespace serial
