/*
 * Times turning one table, built once beforehand, into bytes with either serializer.
 */
using System.Collections;
using Keepfall.Game;
using MessagePack;

namespace Keepfall.Bench;

sealed class WriteTable : IComparison
{
    readonly Hashtable table = ConfigurationTable.Make();

    public double Limit => 1;

    public double? BytesLimit => 1;

    public void Ours()
    {
        // A new writer for each run, so that no run adds to the output of the one before.
        using var writer = new QelStreamWriter(0, StringType.Point);
        writer.ObjectToBytes(table);
    }

    public void Theirs() => MessagePackSerializer.Typeless.Serialize(table);
}
