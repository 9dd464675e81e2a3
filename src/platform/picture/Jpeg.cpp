#include "platform/picture/Jpeg.h"

#include <algorithm>
#include <bit>
#include <csetjmp>
#include <cstdio>

#include <jpeglib.h>
// Only after it:
#include <jerror.h>

namespace {
// The library itself, since the picture loader above it keeps quiet about a file that ends too soon.
class JpegReader
{
public:
	JpegReader()
	{
		m_Jpeg.err = jpeg_std_error(&m_Errors);
		m_Jpeg.client_data = this;
		m_Errors.error_exit = GiveUp;
		m_Errors.emit_message = Warned;
	}
	~JpegReader() { jpeg_destroy_decompress(&m_Jpeg); }

	// A fault jumps back here, past every destructor: so all that has one is a member.
	bool Read(std::string_view sFile)
	{
		if (setjmp(m_Back))
			return false;
		jpeg_create_decompress(&m_Jpeg);
		jpeg_mem_src(&m_Jpeg, reinterpret_cast<const unsigned char*>(sFile.data()), sFile.size());
		jpeg_read_header(&m_Jpeg, TRUE);
		if (m_Jpeg.image_width > Pixels::kiSizeMax || m_Jpeg.image_height > Pixels::kiSizeMax)
			return false;
		static_assert(std::endian::native == std::endian::little);
		const bool bInks = m_Jpeg.num_components == 4;
		m_Jpeg.out_color_space = bInks ? JCS_CMYK : JCS_EXT_BGRA;
		jpeg_start_decompress(&m_Jpeg);
		m_pPixels = New<Pixels>(int(m_Jpeg.output_width), int(m_Jpeg.output_height), false);
		while (m_Jpeg.output_scanline < m_Jpeg.output_height) {
			uint32_t* pRow = m_pPixels->data() + size_t(m_Jpeg.output_scanline) * m_Jpeg.output_width;
			auto pSamples = reinterpret_cast<JSAMPROW>(pRow);
			jpeg_read_scanlines(&m_Jpeg, &pSamples, 1);
			if (bInks)
				std::transform(pRow, pRow + m_Jpeg.output_width, pRow, FromInks);
		}
		return jpeg_finish_decompress(&m_Jpeg);
	}

	Ref<Pixels> m_pPixels;

private:
	[[noreturn]] static void GiveUp(j_common_ptr pJpeg)
	{
		std::longjmp(static_cast<JpegReader*>(pJpeg->client_data)->m_Back, 1);
	}

	static void Warned(j_common_ptr pJpeg, int)
	{
		if (pJpeg->err->msg_code == JWRN_JPEG_EOF || pJpeg->err->msg_code == JWRN_HIT_MARKER)
			GiveUp(pJpeg);
	}

	// Pictures made for print hold how much light each of the four inks leaves.
	static uint32_t FromInks(uint32_t uiInks)
	{
		auto left = [&](int iShift) { return (uiInks >> iShift & 255) * (uiInks >> 24) / 255; };
		return 0xFF000000 | left(0) << 16 | left(8) << 8 | left(16);
	}

	jpeg_decompress_struct m_Jpeg{};
	jpeg_error_mgr m_Errors{};
	std::jmp_buf m_Back{};
};
} // namespace

Ref<Pixels> DecodeJPEG(std::string_view sFile)
{
	JpegReader reader;
	return reader.Read(sFile) ? reader.m_pPixels : nullptr;
}
