using System.Runtime.CompilerServices;

namespace Keepfall.Driving;

/// <summary>Suspends the driver that awaits it until a frame has run. The driver always runs on the main thread, between frames.</summary>
sealed class NextFrame : INotifyCompletion
{
    Action? waiting;

    public bool IsCompleted => false;

    public NextFrame GetAwaiter() => this;

    public void GetResult() { }

    public void OnCompleted(Action continuation) => waiting += continuation;

    public void Resume()
    {
        var continuation = waiting;
        waiting = null;
        continuation?.Invoke();
    }
}
