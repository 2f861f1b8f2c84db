using System.Collections.Concurrent;

namespace Keepfall.Game;

/// <summary>Passes every line of the log to listeners on the main thread, such as the developers' console.</summary>
public sealed class DebugLogManager : Component
{
    readonly ConcurrentQueue<LogMsg> queue = [];

    /// <summary>Raised with the text, stack trace and kind of each line. Lines of other threads follow in the next frame.</summary>
    public static event Action<string, string, LogKind>? logReceived;

    public readonly record struct LogMsg(string condition, string stackTrace, LogKind type);

    protected override void OnWake() => Log.Written += OnLog_Handle;

    protected override void OnDestroy() => Log.Written -= OnLog_Handle;

    protected override void OnFrame()
    {
        while (queue.TryDequeue(out var line)) logReceived?.Invoke(line.condition, line.stackTrace, line.type);
    }

    void OnLog_Handle(string condition, string stackTrace, LogKind type)
    {
        if (VLaunch.IsMainThread) logReceived?.Invoke(condition, stackTrace, type);
        else queue.Enqueue(new(condition, stackTrace, type));
    }
}
