#pragma once

// Calls an operation of every object of a list. Each is held meanwhile, so it may take itself or others off
// the list or add more.
template <class T, class Operation, class... Args>
void ForEach(const std::vector<Ref<T>>& aList, Operation operation, const Args&... args)
{
	for (size_t i = 0; i < aList.size();) {
		Ref<T> held = aList[i];
		std::invoke(operation, *held, args...);
		if (i < aList.size() && aList[i] == held)
			++i;
	}
}

// The same up to the first that answers true; false when none does.
template <class T, class Operation, class... Args>
bool UntilTrue(const std::vector<Ref<T>>& aList, Operation operation, const Args&... args)
{
	for (size_t i = 0; i < aList.size(); ++i)
		if (Ref<T> held = aList[i]; std::invoke(operation, *held, args...))
			return true;
	return false;
}

template <class T> bool ListHolds(const std::vector<Ref<T>>& aList, const std::type_identity_t<T>* pObject)
{
	return std::find(aList.begin(), aList.end(), pObject) != aList.end();
}
