namespace Keepfall.LocalServer;

/// <summary>A client without a window that plays a duel of two residents, since nobody else would. Disposing of it ends it.</summary>
public interface IBoutClient : IDisposable
{
    /// <summary>It has started, and can play at once.</summary>
    bool IsReady { get; }

    bool HasEnded { get; }

    void Play(BoutOrder order);
}
