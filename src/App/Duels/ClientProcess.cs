using System.Diagnostics;
using System.Globalization;
using System.Text.Json;
using Keepfall.Driving;
using Keepfall.Engine;

namespace Keepfall.Duels;

/// <summary>Starts a <see cref="LedClient"/> in a process of its own and exchanges ticks with it.</summary>
sealed class ClientProcess : IDisposable
{
    /// <summary>Ticks that a client may lag behind, so that the host doesn't wait for the answer to each.</summary>
    const int Slack = 2;

    readonly string server;

    /// <summary>The sync id of the last event of each tick, until the other client has received that event.</summary>
    readonly Queue<int> underWay = [];

    Process process;

    /// <summary>Ticks without an answer yet.</summary>
    int owed;

    int lastSent;

    /// <param name="name">Also the name of its player's folder, inside the host's.</param>
    public ClientProcess(string name, string server)
    {
        Name = name;
        this.server = server;
        process = Start("");
    }

    public string Name { get; }

    /// <summary>The first read waits for the login.</summary>
    public int UserId => field != 0 ? field : field = int.Parse(Read(), CultureInfo.InvariantCulture);

    /// <summary>Sent with the next tick.</summary>
    public string Order { get; set; } = "";

    public TickAnswer Answer { get; private set; } = new();

    public ClientReport? Report { get; set; }

    /// <summary>It has been killed and not started again.</summary>
    public bool IsDown { get; private set; }

    public void Tick()
    {
        if (IsDown) return;
        process.StandardInput.WriteLine(Order);
        Order = "";
        if (++owed <= Slack) return;
        owed--;
        Answer = JsonSerializer.Deserialize<TickAnswer>(Read())!;
        Report ??= Answer.End;
        if (Answer.Fights) lastSent = Answer.Sent;
        // Its last events may still be on the way when its own fight is over.
        if (Answer.Fights || underWay.Count > 0) underWay.Enqueue(lastSent);
    }

    /// <summary>Seconds for which its oldest event has been on the way to the other client.</summary>
    public double LagTo(ClientProcess other)
    {
        while (underWay.TryPeek(out var id) && (id <= other.Answer.Seen || !other.Answer.Fights)) underWay.Dequeue();
        return underWay.Count * LedClient.Tick;
    }

    public void Kill()
    {
        IsDown = true;
        Answer = new();
        underWay.Clear();
        process.Kill();
        process.WaitForExit();
        process.Dispose();
    }

    /// <summary>Starts it again and waits until it is offered its running duel.</summary>
    public void Revive()
    {
        process = Start(LedClient.Rejoin);
        IsDown = false;
        owed = 0;
        Read();
    }

    public void Dispose()
    {
        if (!IsDown) Kill();
    }

    Process Start(string order)
    {
        var folder = Path.Combine(Files.Data, Name);
        var start =
            OwnProgram.StartInfo(["duel", "--online"], ("--server", server), ("--was", PlayerFolder.JoinedFrom(folder).FirstOrDefault()), ("--data", folder));
        start.RedirectStandardInput = true;
        var started = Process.Start(start)!;
        started.StandardInput.WriteLine(order);
        return started;
    }

    string Read() => process.StandardOutput.ReadLine() ?? throw new StepFailedException($"the client \"{Name}\" has ended");
}
