/*
 * Writes values and reads them back to show what each mode keeps. Plain tables survive in all
 * modes, records and typed collections in Point, while UInt16L turns collections into tables and
 * object arrays. The later tests cover where reading begins, reading on a worker, and the limits
 * of unpacking. A read on a worker is handed out as a wait object that the test polls until it is
 * done.
 */
using System.Collections;

namespace Keepfall.Game.Tests;

public class RoundTripTests
{
    /// <summary>
    /// Pairs each mode with level 0, which is uncompressed, and level 1.
    /// </summary>
    public static TheoryData<StringType, int> Modes => new(
        from mode in Enum.GetValues<StringType>() from zipLv in new[] { 0, 1 } select (mode, zipLv));

    [Theory, MemberData(nameof(Modes))]
    public void Tables_come_back_unchanged(StringType mode, int zipLv)
        => Assert.Equivalent(DataSamples.Table(), DataSamples.ThroughFormat(DataSamples.Table(), mode, zipLv), strict: true);

    [Fact]
    public void Records_and_typed_collections_come_back_as_themselves()
    {
        var inner = new SampleRecord { id = 2, any = new List<DateTime> { DataSamples.Day } };
        var outer =
            new SampleRecord { id = 1, name = "x", road = SampleRoad.Far, rate = 1.5f, steps = [1, -1], next = inner, any = new[] { inner }, cached = 9 };
        // Closes a ring of two records, which can only be set once both exist. The reader has to
        // give back the same objects for it, or next.next would be another copy.
        inner.next = outer;

        var read = Assert.IsType<SampleRecord>(DataSamples.ThroughFormat(outer, StringType.Point));

        // The 0 belongs to cached, which was 9 but is not written.
        Assert.Equal((1, "x", SampleRoad.Far, 1.5f, 0), (read.id, read.name, read.road, read.rate, read.cached));
        Assert.Equal([1, -1], read.steps!);
        Assert.Same(read, read.next!.next);
        Assert.Same(read.next, Assert.Single((SampleRecord[])read.any!));
        Assert.Equal([DataSamples.Day], (List<DateTime>)read.next.any!);
    }

    [Fact]
    public void Messages_know_only_tables_and_arrays_of_values()
    {
        // The list loses its element type and comes back as an object array. The enum is fetched
        // through GetVal with Left as the fallback, so a failed conversion could not pass for Far.
        var sent = new Dictionary<string, object> { ["list"] = new List<int> { 1, 2 }, ["road"] = SampleRoad.Far };

        var read = Assert.IsType<Hashtable>(DataSamples.ThroughFormat(sent, StringType.UInt16L));

        Assert.Equal(new object[] { 1, 2 }, read["list"]);
        Assert.Equal(SampleRoad.Far, read.GetVal("road", SampleRoad.Left));
    }

    [Fact]
    public void An_empty_array_is_the_shared_one()
        => Assert.Same(QelCreater.Get0LengthArray(typeof(string)), DataSamples.ThroughFormat(Array.Empty<string>(), StringType.Point));

    /// <summary>
    /// The last argument is the start: 99 is skipped, 13 is the tag of a bool and 1 its value.
    /// </summary>
    [Fact]
    public void Uncompressed_data_may_begin_later()
        => Assert.Equal(true, new QelStreamReader([99, 13, 1], 0, StringType.UInt16L, 1).ReadObject());

    [Fact]
    public void A_stream_is_read_on_a_worker_with_progress()
    {
        using var writer = new QelStreamWriter(0, StringType.Point);
        var bytes = writer.ObjectToBytes(DataSamples.Everything(StringType.Point));
        // Reading starts at the stream's current position, so the leading 0 must not be taken for
        // a tag.
        using var reader = new QelStreamReader(new MemoryStream([0, .. bytes]) { Position = 1 }, StringType.Point);
        Assert.Equal(0, reader.Progress);

        // Despite its name the call does not block but returns an object to wait on. The minute is
        // only an upper limit for slow machines.
        var read = reader.ReadObjectSync();
        Assert.True(SpinWait.SpinUntil(() => !read.KeepWaiting, 60_000));

        Assert.Equal((true, 1f), (read.isDone, read.Progress));
        Assert.Equal("铁铆钉 🏰", ((Hashtable)read.data!)["text"]);
    }

    /// <summary>
    /// A failed read counts as done too, so isDone does not promise a value. The error is kept and
    /// comes out when data is read.
    /// </summary>
    [Fact]
    public void A_failed_read_on_a_worker_ends_the_wait_and_throws_where_the_data_is_taken()
    {
        var read = new QelStreamReader([5]).ReadObjectSync();
        Assert.True(SpinWait.SpinUntil(() => read.isDone, 60_000));

        Assert.Throws<DataReadException>(() => read.data);
    }

    [Fact]
    public void Compressed_data_that_is_cut_short_or_claims_too_much_is_refused()
    {
        var zipped = QelZipHelper.Zip(new byte[5000]);

        Assert.Equal(new byte[5000], QelZipHelper.UnZip(zipped));
        Assert.Empty(QelZipHelper.UnZip(QelZipHelper.Zip([])));
        // Each shortened copy has to be refused, even the one of no bytes, since an empty array
        // when zipped is not empty itself.
        for (var length = 0; length < zipped.Length; length++)
            Assert.Throws<InvalidDataException>(() => QelZipHelper.UnZip(zipped[..length]));
        // The limit is one byte less than the stream holds.
        Assert.Throws<InvalidDataException>(() => QelZipHelper.StreamToBytes(new MemoryStream(zipped), zipped.Length - 1));
    }
}
