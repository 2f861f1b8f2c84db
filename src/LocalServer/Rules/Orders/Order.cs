namespace Keepfall.LocalServer;

public sealed class Order
{
    public string Id { get; set; } = "";

    /// <summary>A row of shop_conf or shop_libao.</summary>
    public int Goods { get; set; }

    /// <summary>The prize table in the wire format, which keeps its types; null until the order is confirmed.</summary>
    public byte[]? Delivered { get; set; }

    public void Record(Prizes arrived)
    {
        using var writer = new QelStreamWriter();
        Delivered = writer.ObjectToBytes(Message.ValueOf(arrived.ToTable()));
    }

    public object? PrizeTable()
    {
        using var reader = new QelStreamReader(Delivered ?? throw new RefusedException("订单还没有确认"));
        return reader.ReadObject();
    }
}
