namespace Keepfall.Game;

/// <summary>How far a long load is; loading screens show it and routines wait on it.</summary>
public sealed class MyLoadAsync : IWait
{
    /// <summary>From 0 to 1.</summary>
    public float progress;

    /// <summary>What the loading screen says.</summary>
    public string? msg;

    /// <summary>The loader sets it last.</summary>
    public bool isDone;

    public bool KeepWaiting => !isDone;
}
