#pragma once

#include <tuple>
#include <utility>

#include "platform/base/Object.h"

// Makes the callbacks that are given to anything that waits: the backend, a loader, a tween, a timer, a
// touch.
//
//     pButton->SetClickCallback(Bind(this, &ShopMenu::BuyClicked));
//
// The callback watches its receiver: a call to one that is gone is dropped. It holds the receiver until the
// call returns, so an object may dispose of itself inside its own callback. Arguments given to Bind come
// first; of those that the caller passes, the operation gets as many as it takes.

namespace bind_detail {
template <class T, class Result, class... Params, class Bound, size_t... B, class Passed, size_t... P>
Result Call(T* pReceiver, Result (T::*pOperation)(Params...), Bound& bound, std::index_sequence<B...>,
			Passed&& passed, std::index_sequence<P...>)
{
	return (pReceiver->*pOperation)(std::get<B>(bound)..., std::get<P>(std::forward<Passed>(passed))...);
}
} // namespace bind_detail

template <class Receiver, class T, class Result, class... Params, class... Bound>
auto Bind(Receiver* pReceiver, Result (T::*pOperation)(Params...), Bound... bound)
{
	static_assert(sizeof...(Bound) <= sizeof...(Params), "more arguments bound than the operation takes");
	return [watched = Weak<Receiver>(pReceiver), pOperation,
			kept = std::tuple<Bound...>(std::move(bound)...)](auto&&... passed) mutable -> Result {
		constexpr size_t kTaken = sizeof...(Params) - sizeof...(Bound);
		static_assert(sizeof...(passed) >= kTaken,
					  "the operation takes more arguments than the caller passes");
		Ref<Receiver> held = watched.Lock();
		if (!held)
			return Result();
		return bind_detail::Call(static_cast<T*>(held.get()), pOperation, kept,
								 std::index_sequence_for<Bound...>(),
								 std::forward_as_tuple(std::forward<decltype(passed)>(passed)...),
								 std::make_index_sequence<kTaken>());
	};
}

template <class Receiver, class T, class Result, class... Params, class... Bound>
auto Bind(const Ref<Receiver>& receiver, Result (T::*pOperation)(Params...), Bound... bound)
{
	return Bind(receiver.get(), pOperation, std::move(bound)...);
}
