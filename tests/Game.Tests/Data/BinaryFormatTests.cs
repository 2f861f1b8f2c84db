/*
 * Pins the exact bytes that QelStreamWriter makes for each kind of value and mode, and the order
 * in which a class has its fields written. The round trip tests would not notice a change made to
 * writer and reader alike, but data stored or sent in the old layout would no longer be readable.
 */
using System.Collections;

namespace Keepfall.Game.Tests;

public class BinaryFormatTests
{
    /// <summary>
    /// A tag comes first. Whole numbers and lengths have the high byte first, so 300 ends in 01 2C,
    /// while floats and dates have the low byte first. A text's length takes two bytes in UInt16L
    /// and four in Int32. Point puts a two-byte number before it: 0 announces a new text, and 1
    /// stands for the first one already written, so the second "a" is just 06 00 01.
    /// </summary>
    public static TheoryData<StringType, object?, string> Bytes => new()
    {
        { StringType.UInt16L, 300, "02 00 00 01 2C" },
        { StringType.UInt16L, (byte)7, "00 07" },
        { StringType.UInt16L, -2L, "03 FF FF FF FF FF FF FF FE" },
        { StringType.UInt16L, 1u, "0F 00 00 00 01" },
        { StringType.UInt16L, (short)-2, "01 FF FE" },
        { StringType.UInt16L, true, "0D 01" },
        { StringType.UInt16L, null, "0B" },
        { StringType.UInt16L, DBNull.Value, "0B" },
        { StringType.UInt16L, 1.5f, "04 00 00 C0 3F" },
        { StringType.UInt16L, new DateTime(0x0102), "0E 02 01 00 00 00 00 00 00" },
        { StringType.UInt16L, new byte[] { 9, 8 }, "11 00 00 00 02 09 08" },
        { StringType.UInt16L, "ab", "06 00 02 61 62" },
        { StringType.Int32, "ab", "06 00 00 00 02 61 62" },
        { StringType.Point, "ab", "06 00 00 00 00 00 02 61 62" },
        { StringType.UInt16L, "", "06 00 00" },
        { StringType.UInt16L, new Hashtable(), "0C 00 00 00 00" },
        { StringType.UInt16L, new Hashtable { ["id"] = 5 }, "0C 00 00 00 01 06 00 02 69 64 02 00 00 00 05" },
        { StringType.UInt16L, new Dictionary<string, int> { ["id"] = 5 }, "0C 00 00 00 01 06 00 02 69 64 02 00 00 00 05" },
        { StringType.UInt16L, new List<int> { 1 }, "08 00 00 00 01 02 00 00 00 01" },
        { StringType.Point, new List<int> { 1 }, "09 02 00 00 00 01 02 00 00 00 01" },
        { StringType.Point, new[] { "a", "a" }, "08 06 00 00 00 02 06 00 00 00 00 00 01 61 06 00 01" },
        { StringType.Point, new List<List<string>>(), "09 09 06 00 00 00 00" },
        { StringType.Point, new Dictionary<byte, object>(), "0A 00 14 00 00 00 00" },
    };

    [Theory, MemberData(nameof(Bytes), DisableDiscoveryEnumeration = true)]
    public void A_value_has_its_bytes(StringType mode, object? value, string bytes)
    {
        using var writer = new QelStreamWriter(0, mode);

        Assert.Equal(bytes, Convert.ToHexString(writer.ObjectToBytes(value)).Chunk(2).Select(pair => new string(pair)).Aggregate((a, b) => $"{a} {b}"));
    }

    [Fact]
    public void A_class_writes_its_fields_by_the_order_of_their_names_hashes()
    {
        // The hashes are compared as signed numbers: that of "name" is negative and so comes
        // before that of "id". Unsigned order would turn the two round.
        Assert.Equal([0x162A16FE, 0x162CB7BD, 0x111C35F1, unchecked((int)0x8AC5CD4B)], new[] { "", "a", "id", "name" }.Select(QelZipHelper.NameHash));
        Assert.Equal(["name", "id"], QelZipHelper.GetFieldInfos(typeof(SampleRecord)).Select(f => f.Name).Where(n => n is "id" or "name"));
        Assert.DoesNotContain(QelZipHelper.GetFieldInfos(typeof(SampleRecord)), f => f.Name is "cached" or "Count" or "hidden");
    }
}
