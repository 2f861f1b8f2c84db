using System.Collections;
using System.Numerics;

namespace Keepfall.Game.Tests;

public class WriterLimitTests
{
    sealed class SortedTable : Hashtable;

    public static TheoryData<StringType, object, string> Refused => new()
    {
        { StringType.Point, 1.5, "undefined serialize type:Double obj:1.5\n this.obj=1.5" },
        { StringType.UInt16L, 'a', "undefined serialize type:Char " },
        { StringType.Point, new List<Vector3>(), "undefined serialize type:Vector3 " },
        { StringType.UInt16L, new SampleRecord(), "cant class serialize type:SampleRecord " },
        { StringType.UInt16L, new SortedTable(), "cant class serialize type:SortedTable " },
        { StringType.Point, new SortedTable(), "cant class serialize type:SortedTable " },
        { StringType.Point, new UnregisteredRecord(), "cant class serialize type:UnregisteredRecord " },
        { StringType.Point, new HashSet<int>(), "cant class serialize type:HashSet`1 " },
        { StringType.Point, new RecordWithArgument(1), "class has para type:RecordWithArgument " },
        { StringType.Point, new object(), "cant class serialize type:Object " },
    };

    [Theory, MemberData(nameof(Refused), DisableDiscoveryEnumeration = true)]
    public void A_value_without_a_form_is_refused(StringType mode, object value, string message)
    {
        using var writer = new QelStreamWriter(0, mode);
        Exception? heard = null;
        writer.OnError += error => heard = error;

        var thrown = Assert.Throws<NotSupportedException>(() => writer.ObjectToBytes(value));

        Assert.StartsWith(message, thrown.Message, StringComparison.Ordinal);
        Assert.Same(thrown, heard);
    }

    [Fact]
    public void Arrays_of_numbers_are_refused()
        => Assert.Throws<InvalidCastException>(() => DataSamples.ThroughFormat(new[] { 1 }, StringType.Point));

    [Fact]
    public void A_text_in_a_message_has_at_most_65535_bytes()
    {
        var longest = new string('é', 32767) + "a";

        Assert.Equal(longest, DataSamples.ThroughFormat(longest, StringType.UInt16L));
        var error = Assert.Throws<InvalidOperationException>(() => DataSamples.ThroughFormat(longest + "b", StringType.UInt16L));
        Assert.Equal($"字符串长度超长:65536|{longest[..1000]}", error.Message);
        Assert.Equal(longest + "b", DataSamples.ThroughFormat(longest + "b", StringType.Int32));
    }

    [Fact]
    public void A_text_that_begins_like_a_packed_table_comes_back_as_bytes()
    {
        Assert.Equal(new byte[] { 12, 0, 0, 0, 4, 0 }, DataSamples.ThroughFormat("\f\0\0\0\u0004\0", StringType.UInt16L));
        Assert.Equal("\f\0\0\0\u0004", DataSamples.ThroughFormat("\f\0\0\0\u0004", StringType.UInt16L));
        Assert.Equal("\f\0\0\0\u0004\0", DataSamples.ThroughFormat("\f\0\0\0\u0004\0", StringType.Point));
    }

    [Fact]
    public void Of_many_texts_the_first_65534_can_be_repeated()
    {
        var texts = Enumerable.Range(1, 70_000).Select(i => $"{i}").ToList();
        texts.Add("65534");

        Assert.Equal(texts, DataSamples.ThroughFormat(texts, StringType.Point));
        texts.Add("65535");
        Assert.Equal("字符串缓存超长:65535", Assert.Throws<InvalidOperationException>(() => DataSamples.ThroughFormat(texts, StringType.Point)).Message);
    }

    [Fact]
    public void A_writer_can_be_used_again()
    {
        using var writer = new QelStreamWriter(0, StringType.Point);

        Assert.Equal(writer.ObjectToBytes("a"), writer.ObjectToBytes("a"));
    }
}
