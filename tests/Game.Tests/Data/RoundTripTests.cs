using System.Collections;

namespace Keepfall.Game.Tests;

public class RoundTripTests
{
    static readonly DateTime Day = new(2031, 4, 5, 6, 7, 8);

    static Hashtable Everything() => new()
    {
        ["null"] = null,
        ["byte"] = (byte)200,
        ["short"] = (short)-300,
        ["int"] = int.MinValue,
        ["small"] = 12,
        ["uint"] = uint.MaxValue,
        ["long"] = long.MinValue + 1,
        ["float"] = -0.1f,
        ["bool"] = true,
        ["text"] = "铁铆钉 🏰",
        ["empty"] = "",
        ["date"] = Day,
        ["bytes"] = new byte[] { 0, 255 },
        ["enum"] = SampleRoad.Right,
        ["values"] = new object?[] { 1, "a", null, Array.Empty<object>() },
        ["table"] = new Hashtable { [(byte)3] = "byte", [3] = "int", [3L] = "long" },
    };

    public static TheoryData<StringType, int> Modes => new(
        from mode in Enum.GetValues<StringType>() from zipLv in new[] { 0, 1 } select (mode, zipLv));

    [Theory, MemberData(nameof(Modes))]
    public void Tables_come_back_unchanged(StringType mode, int zipLv)
        => Assert.Equivalent(Everything(), DataSamples.ThroughFormat(Everything(), mode, zipLv), strict: true);

    [Fact]
    public void Records_and_typed_collections_come_back_as_themselves()
    {
        var inner = new SampleRecord { id = 2, any = new List<DateTime> { Day } };
        var outer = new SampleRecord { id = 1, name = "x", road = SampleRoad.Far, rate = 1.5f, steps = [1, -1], next = inner, any = new[] { inner }, cached = 9 };
        inner.next = outer;

        var read = Assert.IsType<SampleRecord>(DataSamples.ThroughFormat(outer, StringType.Point));

        Assert.Equal((1, "x", SampleRoad.Far, 1.5f, 0), (read.id, read.name, read.road, read.rate, read.cached));
        Assert.Equal([1, -1], read.steps!);
        Assert.Same(read, read.next!.next);
        Assert.Same(read.next, Assert.Single((SampleRecord[])read.any!));
        Assert.Equal([Day], (List<DateTime>)read.next.any!);
    }
}
