using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

/// <summary>Stands for the process that plays a bout of residents.</summary>
public sealed class TestBout : IBoutClient
{
    public bool IsReady { get; set; } = true;

    public bool HasEnded { get; set; }

    public BoutOrder? Order { get; private set; }

    public void Play(BoutOrder order) => Order = order;

    public void Dispose() => HasEnded = true;
}
