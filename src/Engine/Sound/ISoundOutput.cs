namespace Keepfall.Engine;

/// <summary>Makes voices heard. The engine's clock decides when they end, so the game runs the same without one.</summary>
public interface ISoundOutput
{
    void Start(Voice voice);

    /// <summary>Its volume changed, or whether it is paused.</summary>
    void Change(Voice voice);

    void Stop(Voice voice);
}
