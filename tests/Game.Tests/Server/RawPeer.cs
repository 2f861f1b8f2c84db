/*
 * Connects to the fight server over LiteNetLib and sends it either ready-made bytes or calls
 * packed as a table. The constructor blocks until the connection stands, so a RawPeer that exists
 * has been connected. Answers arrive in the receive event, which releases a semaphore that Ask
 * waits for. A test can so time an answer, or see through IsCutOff whether the server has dropped
 * the connection.
 */
using System.Collections;
using System.Diagnostics;
using System.Net;
using LiteNetLib;
using LiteNetLib.Layers;

namespace Keepfall.Game.Tests;

/// <summary>A connection to the fight server that does what it likes.</summary>
sealed class RawPeer : IDisposable
{
    /// <summary>
    /// Bounds the waits for the connection, for an answer and for being cut off.
    /// </summary>
    static readonly TimeSpan patience = TimeSpan.FromMinutes(1);

    readonly NetManager manager;
    readonly NetPeer server;
    readonly SemaphoreSlim answers = new(0);

    /// <param name="layer">May change the datagrams on their way.</param>
    public RawPeer(int port, string key, string from = "127.0.0.1", PacketLayerBase? layer = null)
    {
        var events = new EventBasedNetListener();
        using var connected = new ManualResetEventSlim();
        events.PeerConnectedEvent += _ => connected.Set();
        events.NetworkReceiveEvent += (_, reader, _, _) =>
        {
            // Only answers count. Other messages that the server pushes would otherwise end the
            // wait of Ask too early.
            if (Answered(reader.GetRemainingBytes())) answers.Release();
        };
        manager = LibraryManager.Create(events, (int)patience.TotalMilliseconds, layer);
        manager.Start(IPAddress.Parse(from), IPAddress.IPv6Loopback, 0);
        server = manager.Connect(new IPEndPoint(IPAddress.Loopback, port), key);
        // On failure the caller never gets an object to dispose, so the manager has to be stopped
        // here.
        if (connected.Wait(patience)) return;
        Dispose();
        throw new TimeoutException("The fight server doesn't answer.");
    }

    /// <summary>A message that is a table whose keys all have the same hash.</summary>
    public static byte[] EqualHashes(int entries)
    {
        // Each key is an Int64 whose upper and lower halves are both i. .NET hashes a long as the
        // one half XOR the other, so key 5 gives 5 ^ 5 = 0, as do all others. The keys still
        // differ, so a table has to compare each new one with those before it.
        List<byte> bytes = [(byte)QelSerializeType.Hashtable, .. BigEndian(entries)];
        for (var i = 0; i < entries; i++) bytes.AddRange([(byte)QelSerializeType.Int64, .. BigEndian(i), .. BigEndian(i), (byte)QelSerializeType.Null]);
        return [.. bytes];

        static byte[] BigEndian(int number) => [(byte)(number >> 24), (byte)(number >> 16), (byte)(number >> 8), (byte)number];
    }

    public void Send(byte[] message)
    {
        // Five bytes go before the message: its type and four zeros. TriggerUpdate then sends it
        // at once instead of at the manager's next round.
        server.Send([QelNativeUdpClient.Message, 0, 0, 0, 0, .. message], DeliveryMethod.ReliableOrdered);
        manager.TriggerUpdate();
    }

    public void Send(string method, params object?[] arguments)
    {
        using var writer = new QelStreamWriter();
        // Key 2 names the method under which the reply comes back, which is what Answered looks
        // for under key 1.
        Send(writer.ObjectToBytes(new Hashtable { [(byte)0] = arguments, [(byte)1] = method, [(byte)2] = "answer" }));
    }

    /// <summary>Makes a call, and returns how long its answer took. A refusal is one too.</summary>
    public TimeSpan Ask(string method, params object?[] arguments)
    {
        // The semaphore counts answers without matching them to calls, so no earlier call may
        // still be waiting for its own. Without an answer the result is the whole minute, not an
        // exception.
        var start = Stopwatch.GetTimestamp();
        Send(method, arguments);
        return answers.Wait(patience) ? Stopwatch.GetElapsedTime(start) : patience;
    }

    public bool IsCutOff() => SpinWait.SpinUntil(() => server.ConnectionState != ConnectionState.Connected, patience);

    public void Dispose()
    {
        // The manager stops first, because its receive event still releases the semaphore.
        manager.Stop();
        answers.Dispose();
    }

    static bool Answered(byte[] message)
    {
        using var reader = new QelStreamReader(message, initPos: 1);
        return ((Hashtable)reader.ReadObject()!)[(byte)1] is "answer";
    }
}
