/*
 * Feeds damaged, oversized and hostile data to QelStreamReader and checks that it ends in a
 * controlled error. A table of small faults pins the message, tag and position of each error,
 * while other tests build input that would exhaust the type cache, memory or stack. The last test
 * cuts, changes and invents bytes at random, and its helper Read lets only DataReadException pass
 * as a refusal. Allocation is measured on the current thread, so reading has to stay on it there.
 */
using System.Collections;

namespace Keepfall.Game.Tests;

public class BadDataTests
{
    /// <summary>
    /// The columns are mode, bytes in hex, part of the message, the tag named by the error and that
    /// tag's position. The tag is the last one read, and null means that none was. In the row with
    /// "8 elements" the outer array claims 9 with 11 bytes left and passes, but the inner one at
    /// position 5 claims 8 with only 6 left, fewer than one byte for each.
    /// </summary>
    public static TheoryData<StringType, string, string, QelSerializeType?, int> Faults => new()
    {
        { StringType.UInt16L, "", "1 bytes expected, 0 left", null, 0 },
        { StringType.UInt16L, "14", "Read Error!!! qelType=Object data:\n14,", QelSerializeType.Object, 0 },
        { StringType.UInt16L, "0C 00 00 00 01 00 01 12 00", "Read Error!!! qelType=18 data:\n0C,00,00,00,01,00,01,12,00,", (QelSerializeType)18, 7 },
        { StringType.Point, "09 05", "Read Error!!! qelType=5 data:\n09,05,", QelSerializeType.GenericList, 0 },
        { StringType.UInt16L, "02 00 00", "4 bytes expected, 2 left", QelSerializeType.Int32, 0 },
        { StringType.UInt16L, "06 00 05 61", "5 bytes expected, 1 left", QelSerializeType.String, 0 },
        { StringType.Int32, "06 FF FF FF FF 61", "-1 bytes expected, 1 left", QelSerializeType.String, 0 },
        { StringType.UInt16L, "11 7F FF FF FF 61", "2147483647 bytes expected, 1 left", QelSerializeType.Bytes, 0 },
        { StringType.UInt16L, "08 7F FF FF FF 0B", "2147483647 elements", QelSerializeType.Array, 0 },
        { StringType.UInt16L, "0C FF FF FF FF", "-1 elements", QelSerializeType.Hashtable, 0 },
        { StringType.UInt16L, "08 00 00 00 09 08 00 00 00 08 0B 0B 0B 0B 0B 0B", "8 elements", QelSerializeType.Array, 5 },
        { StringType.UInt16L, "0C 00 00 00 02 00 01 0B 00 01 0B", "Item has already been added", QelSerializeType.Null, 10 },
        { StringType.UInt16L, "0C 00 00 00 01 0B 0B 0B", "key", QelSerializeType.Null, 6 },
        { StringType.Point, "06 00 02", "range", QelSerializeType.String, 0 },
        { StringType.Point, "08 06 00 00 00 01 00 05", "Byte in the place of String", QelSerializeType.Byte, 6 },
        { StringType.Point, "09 02 00 00 00 01 0B", "null in the place of Int32", QelSerializeType.Null, 6 },
        { StringType.Point, "07 00 00 00 00 00 03 46 6F 6F 00 00 00 00 00 00", "undefined typename:Foo", QelSerializeType.Class, 0 },
        { StringType.Int32, "10 00 00 00 03 46 6F 6F 01", "undefined typename:Foo", QelSerializeType.Enum, 0 },
        { StringType.Point, "09 09 09 09 09 09 09 09 09 09 09 02 00 00 00 00", "too many levels", QelSerializeType.GenericList, 0 },
        { StringType.UInt16L, "09 09 02 00 00 00 00", "other than plain values", QelSerializeType.GenericList, 0 },
    };

    [Fact]
    public void Data_can_name_only_a_few_container_types()
    {
        // An array of 64 empty containers, each with another mix of lists and arrays around a text.
        var types = Enumerable.Range(0, 64).SelectMany(mix => Enumerable.Range(0, 6).Select(bit => (byte)(8 + (mix >> bit & 1))).Concat<byte>([6, 0, 0, 0, 0]));
        // The six low bits of mix each pick tag 8 or 9 for one level, so the 64 elements name 64
        // different nested types. Each ends in the text tag and a count of zero, so the types
        // alone cause the refusal.
        using var reader = new QelStreamReader([8, (byte)QelSerializeType.Object, 0, 0, 0, 64, .. types], 0, StringType.Point);

        Assert.Contains("Too many container types", Assert.Throws<DataReadException>(reader.ReadObject).Message, StringComparison.Ordinal);
    }

    [Fact]
    public void A_few_compressed_bytes_cannot_claim_much_memory()
    {
        var nulls = new byte[32 << 20];
        Array.Fill(nulls, (byte)QelSerializeType.Null);
        // The header claims 0x02000000 elements, which is 33,554,432 and exactly the number of
        // null tags that follow. The count is therefore true, and only a limit on unpacking can
        // refuse the data.
        var zipped = QelZipHelper.Zip([8, 2, 0, 0, 0, .. nulls]);
        // Taken after zipping, so the test's own large buffers do not count towards the 8 MiB
        // allowed.
        var before = GC.GetAllocatedBytesForCurrentThread();

        Assert.Throws<InvalidDataException>(() => new QelStreamReader(zipped, 1).ReadObject());
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 8 << 20);
    }

    [Theory, MemberData(nameof(Faults))]
    public void An_error_names_the_value_at_fault(StringType mode, string bytes, string message, QelSerializeType? tag, int position)
    {
        using var reader = new QelStreamReader(Convert.FromHexString(bytes.Replace(" ", "", StringComparison.Ordinal)), 0, mode);

        var error = Assert.Throws<DataReadException>(reader.ReadObject);

        Assert.Contains(message, error.Message, StringComparison.Ordinal);
        // Without any tag read, as with empty input, the message ends in "tag at 0)".
        Assert.EndsWith($"tag{(tag is null ? "" : " " + tag)} at {position})", error.Message, StringComparison.Ordinal);
    }

    [Theory]
    [InlineData(typeof(UnregisteredRecord))]
    [InlineData(typeof(RecordWithArgument))]
    [InlineData(typeof(Uri))]
    [InlineData(typeof(List<int>))]
    public void Only_registered_classes_are_made_from_data(Type type)
    {
        using var writer = new QelStreamWriter(0, StringType.Int32);
        // Cutting off the first byte removes the text tag, because a class name follows the class
        // tag directly as length and characters.
        var name = writer.ObjectToBytes(type.FullName)[1..];
        using var reader = new QelStreamReader([(byte)QelSerializeType.Class, .. name, 0, 0, 0, 0], 0, StringType.Int32);

        Assert.Contains("undefined typename:" + type.FullName, Assert.Throws<DataReadException>(reader.ReadObject).Message, StringComparison.Ordinal);
    }

    [Fact]
    public void A_class_with_other_fields_than_the_data_has_is_refused()
    {
        using var writer = new QelStreamWriter(0, StringType.Point);
        var bytes = writer.ObjectToBytes(new SampleRecord());
        // SampleRecord has seven fields that are written, and their number precedes the values.
        // The search runs backwards from short of the end and meets this 7 before it could reach
        // the class tag, which is also 7. Raising it to 8 gives the iLen:8 against Count:7 in the
        // message. A change to the fields of SampleRecord has to be followed here.
        var count = Array.LastIndexOf(bytes, (byte)7, bytes.Length - 15);
        bytes[count]++;
        Exception? heard = null;
        using var reader = new QelStreamReader(bytes, 0, StringType.Point);
        reader.OnError += error => heard = error;

        var thrown = Assert.Throws<DataReadException>(reader.ReadObject);

        Assert.StartsWith("undefined11 typename:Keepfall.Game.Tests.SampleRecord iLen:8 fieldInfos.Count:7", thrown.Message, StringComparison.Ordinal);
        // Listeners get the very exception that is thrown, not a copy or a wrapper.
        Assert.Same(thrown, heard);
    }

    [Fact]
    public void Values_nested_without_end_are_refused_on_a_small_stack()
    {
        // Each five bytes are an array with one element, which is the next array, so all counts
        // are honest and only the depth of 100,000 is at fault.
        var nested = Enumerable.Repeat<byte[]>([8, 0, 0, 0, 1], 100_000).SelectMany(bytes => bytes).ToArray();
        var loop = new Hashtable();
        loop["self"] = loop;
        var errors = new List<Exception?>();
        // A stack overflow would end the whole process, so the depth limits must strike within
        // this thread's 1 MiB. Exceptions are recorded inside the thread, since one that escaped
        // it would not reach the test, and Join makes sure that both are there before they are
        // checked.
        var thread = new Thread(
            () =>
            {
                errors.Add(Record.Exception(() => new QelStreamReader(nested).ReadObject()));
                errors.Add(Record.Exception(() => new QelStreamWriter().ObjectToBytes(loop)));
            },
            maxStackSize: 1 << 20);
        thread.Start();
        thread.Join();

        Assert.Collection(errors, error => Assert.IsType<DataReadException>(error), error => Assert.IsType<InvalidOperationException>(error));
    }

    [Theory]
    [InlineData(StringType.UInt16L)]
    [InlineData(StringType.Int32)]
    [InlineData(StringType.Point)]
    public void Any_bytes_end_in_a_value_or_an_error_within_bounds(StringType mode)
    {
        // The fixed seed makes a failing input come up again on the next run.
        var random = new Random(20);
        using var writer = new QelStreamWriter(0, mode);
        var real = writer.ObjectToBytes(DataSamples.Everything(mode));
        Read(real, mode);
        // A value needs all of its bytes, so each shorter beginning, the empty one included, has
        // to be refused.
        for (var length = 0; length < real.Length; length++)
            Assert.False(Read(real[..length], mode));

        for (var i = 0; i < 20_000; i++)
        {
            var bytes = i % 4 == 0 ? RandomValues(random) : Mutated(real, random);
            var before = GC.GetAllocatedBytesForCurrentThread();
            Read(bytes, mode);
            // The bound grows with the input: 200 bytes may allocate up to 120,000. A count in the
            // data that is trusted before its elements are seen would break it.
            Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 100_000 + bytes.Length * 100);
        }
    }

    /// <summary>Bytes of which most are tags, so that more than the first is read.</summary>
    static byte[] RandomValues(Random random)
    {
        var bytes = new byte[random.Next(200)];
        // About three in four bytes are drawn from 0 to 20 and the rest from the whole range. The
        // array may also be empty.
        for (var i = 0; i < bytes.Length; i++)
            bytes[i] = (byte)random.Next(random.Next(4) == 0 ? 256 : 21);
        return bytes;
    }

    /// <summary>
    /// Makes one to four changes to a copy: a new byte, a flipped bit, up to 8 bytes removed or up
    /// to 39 doubled. Both lengths are cut at the end of the list. Three changes can remove 24
    /// bytes before the fourth picks a place, so real must be longer than that.
    /// </summary>
    static byte[] Mutated(byte[] real, Random random)
    {
        var bytes = real.ToList();
        for (var changes = random.Next(1, 5); changes > 0; changes--)
        {
            var at = random.Next(bytes.Count);
            switch (random.Next(4))
            {
                case 0: bytes[at] = (byte)random.Next(256); break;
                case 1: bytes[at] ^= (byte)(1 << random.Next(8)); break;
                case 2: bytes.RemoveRange(at, Math.Min(random.Next(1, 9), bytes.Count - at)); break;
                default: bytes.InsertRange(at, bytes.GetRange(at, Math.Min(random.Next(1, 40), bytes.Count - at))); break;
            }
        }
        return [.. bytes];
    }

    /// <summary>Whether the bytes hold a value. Any error but the reader's own fails the test.</summary>
    static bool Read(byte[] bytes, StringType mode)
    {
        try
        {
            new QelStreamReader(bytes, 0, mode).ReadObject();
            return true;
        }
        catch (DataReadException)
        {
            return false;
        }
    }
}
