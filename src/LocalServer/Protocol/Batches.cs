namespace Keepfall.LocalServer;

/// <summary>Divides lists that can outgrow a message of the game connection.</summary>
static class Batches
{
    /// <summary>In bytes. The rest of the message needs some too.</summary>
    const int Most = TcpFrames.LargestFrame - 4096;

    /// <summary>The first rows, as many as fit. The client asks on from there, or sees the others once these are dealt with.</summary>
    public static List<object?> Fitting(this IEnumerable<object> rows) => rows.InBatches().FirstOrDefault() ?? [];

    /// <summary>All rows, as many to a message as fit.</summary>
    public static IEnumerable<List<object?>> InBatches(this IEnumerable<object> rows)
    {
        List<object?> batch = [];
        var size = 0;
        foreach (var row in rows)
        {
            var value = Message.ValueOf(row);
            using var writer = new QelStreamWriter();
            var length = writer.ObjectToBytes(value).Length;
            if (size + length > Most && batch.Count > 0)
            {
                yield return batch;
                batch = [];
                size = 0;
            }
            batch.Add(value);
            size += length;
        }
        if (batch.Count > 0) yield return batch;
    }
}
