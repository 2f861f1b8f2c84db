namespace Keepfall.Engine;

/// <summary>The audio backend. The engine's clock decides when voices end, so the game runs the same without one.</summary>
public interface ISoundOutput
{
    void Start(Voice voice);

    /// <summary>Applies a change of volume or pause state.</summary>
    void Change(Voice voice);

    void Stop(Voice voice);
}
