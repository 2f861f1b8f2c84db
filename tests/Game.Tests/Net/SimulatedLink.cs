/*
 * Each datagram a client sends is put by Carry into a queue ordered by arrival time, where it may
 * be lost, doubled or delayed. Run takes out what is due, hands it to the receiver and then lets
 * both clients do their timed work, in steps of 5 ms. Clients and queue share one clock, and
 * chance comes from the seed.
 */
namespace Keepfall.Game.Tests;

/// <summary>Two connected datagram clients and a link between them that misbehaves by a seed, all in virtual time.</summary>
public sealed class SimulatedLink
{
    readonly VirtualTime time = new();
    readonly Random random;
    /// <summary>
    /// The order number breaks ties, because a PriorityQueue does not keep equal priorities in
    /// order.
    /// </summary>
    readonly PriorityQueue<(QelUDPClient To, byte[] Datagram), (long At, int Order)> onTheWay = new();
    int sent;

    public SimulatedLink(NetDeliveryMethod mode, int seed)
    {
        random = new Random(seed);
        Client = new QelUDPClient(1, 543, mode, _ => { }, _ => { }, time) { remote_id = 2 };
        Server = new QelUDPClient(2, 543, mode, _ => { }, _ => { }, time) { remote_id = 1 };
        // Copied because delivery happens long after this handler has returned.
        Client.OnSend += (_, datagram) => Carry(Server, datagram.ToArray());
        Server.OnSend += (_, datagram) => Carry(Client, datagram.ToArray());
        Server.OnRecive += (_, message) => Received.Add(message);
        Client.Open();
        Server.Open();
    }

    public QelUDPClient Client { get; }
    public QelUDPClient Server { get; }
    public double Loss { get; set; } = 0.2;
    public double Doubling { get; set; } = 0.2;
    public int LongestDelay { get; set; } = 150;
    public List<byte[]> Received { get; } = [];
    public long Now => time.Milliseconds;

    /// <summary>Lets time pass until the test is satisfied, or the time is up.</summary>
    public void Run(int milliseconds, Func<bool>? until = null)
    {
        for (var end = Now + milliseconds; Now < end && until?.Invoke() != true; time.Advance(5))
        {
            while (onTheWay.TryPeek(out _, out var next) && next.At <= Now)
            {
                var (to, datagram) = onTheWay.Dequeue();
                // Recive expects a reader that is already past the kind and the receiver's id,
                // five bytes in all.
                var reader = new DatagramReader(datagram);
                var kind = (UdpDatagramType)reader.Byte();
                Assert.Equal(to.id, reader.Int());
                to.Recive(reader, kind);
            }
            Client.Pass();
            Server.Pass();
        }
    }

    void Carry(QelUDPClient to, byte[] datagram)
    {
        // The 543 bytes given to the clients plus the five of the head.
        Assert.True(datagram.Length <= 548);
        // Loss and doubling are drawn apart, so at 0.2 each a datagram stays away entirely with a
        // chance of 0.2 * 0.8 = 0.16.
        if (random.NextDouble() >= Loss)
            Post();
        if (random.NextDouble() < Doubling)
            Post();

        void Post() => onTheWay.Enqueue((to, datagram), (Now + random.Next(LongestDelay), sent++));
    }
}
