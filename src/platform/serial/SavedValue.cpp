#include "platform/serial/SavedValue.h"

#include "platform/serial/Compress.h"

namespace {
// Reading a record goes one call deeper with each list inside a list, so their number is counted first.
class DepthCheck : public nlohmann::json_sax<Value>
{
public:
	bool null() override { return true; }
	bool boolean(bool) override { return true; }
	bool number_integer(number_integer_t) override { return true; }
	bool number_unsigned(number_unsigned_t) override { return true; }
	bool number_float(number_float_t, const string_t&) override { return true; }
	bool string(string_t&) override { return true; }
	bool binary(binary_t&) override { return true; }
	bool key(string_t&) override { return true; }
	bool start_object(size_t) override { return ++m_iDepth <= kiDepthMax; }
	bool end_object() override { return --m_iDepth, true; }
	bool start_array(size_t) override { return ++m_iDepth <= kiDepthMax; }
	bool end_array() override { return --m_iDepth, true; }
	bool parse_error(size_t, const std::string&, const nlohmann::detail::exception&) override
	{
		return false;
	}

private:
	static constexpr int kiDepthMax = 200;
	int m_iDepth = 0;
};
} // namespace

std::string PackValue(const Value& value)
{
	std::string sBytes;
	Value::to_cbor(value, sBytes);
	return Deflate(sBytes);
}

std::optional<Value> UnpackValue(std::string_view sBytes)
{
	std::optional<std::string> sPlain = Inflate(sBytes);
	DepthCheck check;
	if (sPlain && Value::sax_parse(*sPlain, &check, Value::input_format_t::cbor)) {
		try {
			return Value::from_cbor(*sPlain);
		} catch (const Value::exception&) {
		}
	}
	return {};
}
