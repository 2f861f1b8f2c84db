namespace Keepfall.Game;

/// <summary>Progress of a long load; loading screens show it and routines can yield it.</summary>
public sealed class MyLoadAsync : IWait
{
    /// <summary>From 0 to 1.</summary>
    public float progress;

    /// <summary>Status text for the loading screen.</summary>
    public string? msg;

    /// <summary>The loader sets it last.</summary>
    public bool isDone;

    public bool KeepWaiting => !isDone;
}
