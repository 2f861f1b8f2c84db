using System.Collections;
using System.Diagnostics;
using System.Net;
using Keepfall.LocalServer;
using LiteNetLib;

namespace Keepfall.Game.Tests;

/// <summary>A connection to the fight server that does what it likes.</summary>
sealed class RawPeer : IDisposable
{
    static readonly TimeSpan patience = TimeSpan.FromSeconds(30);

    readonly NetManager manager;
    readonly NetPeer server;
    readonly SemaphoreSlim answers = new(0);
    long received;

    public RawPeer(LocalPeers peers)
    {
        var events = new EventBasedNetListener();
        events.NetworkReceiveEvent += (_, reader, _, _) =>
        {
            Interlocked.Add(ref received, reader.AvailableBytes);
            answers.Release();
        };
        manager = new(events) { UnsyncedEvents = true, AutoRecycle = true, ChannelsCount = LibraryChannels.Count, DisconnectTimeout = (int)patience.TotalMilliseconds };
        manager.Start();
        server = manager.Connect(new IPEndPoint(IPAddress.Loopback, peers.FightPort), peers.Options.Key);
        if (!SpinWait.SpinUntil(() => IsConnected, patience)) throw new TimeoutException("The fight server doesn't answer.");
    }

    public bool IsConnected => server.ConnectionState == ConnectionState.Connected;

    /// <summary>Bytes of answers and pushes.</summary>
    public long Received => Interlocked.Read(ref received);

    public void Send(byte[] message)
    {
        server.Send([QelNativeUdpClient.Message, 0, 0, 0, 0, .. message], DeliveryMethod.ReliableOrdered);
        manager.TriggerUpdate();
    }

    public void Send(string method, params object?[] arguments)
    {
        using var writer = new QelStreamWriter();
        Send(writer.ObjectToBytes(new Hashtable { [(byte)0] = arguments, [(byte)1] = method, [(byte)2] = "answer" }));
    }

    /// <summary>Makes a call, and returns how long its answer took.</summary>
    public TimeSpan Ask(string method, params object?[] arguments)
    {
        var start = Stopwatch.GetTimestamp();
        Send(method, arguments);
        return answers.Wait(patience) ? Stopwatch.GetElapsedTime(start) : patience;
    }

    public void Dispose()
    {
        manager.Stop();
        answers.Dispose();
    }
}
