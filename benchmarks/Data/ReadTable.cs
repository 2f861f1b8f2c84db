/*
 * Times reading one table back from bytes, each side from what its own writer made of it in the
 * constructor.
 */
using Keepfall.Game;
using MessagePack;

namespace Keepfall.Bench;

sealed class ReadTable : IComparison
{
    readonly byte[] ours;
    readonly byte[] theirs;

    public ReadTable()
    {
        var table = ConfigurationTable.Make();
        using var writer = new QelStreamWriter(0, StringType.Point);
        ours = writer.ObjectToBytes(table);
        theirs = MessagePackSerializer.Typeless.Serialize(table);
    }

    public double Limit => 1;

    public double? BytesLimit => 1;

    public void Ours()
    {
        // The reader gets the same two settings as the writer in the constructor, and starts anew
        // at the first byte on each run.
        using var reader = new QelStreamReader(ours, 0, StringType.Point);
        reader.ReadObject();
    }

    public void Theirs() => MessagePackSerializer.Typeless.Deserialize(theirs);
}
