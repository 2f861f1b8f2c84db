namespace Keepfall.Game;

/// <summary>Something on its way from a web address. A routine can wait for it.</summary>
public sealed class LoadRequestYield<T> : IWait where T : class
{
    /// <summary>Raised once a frame while it comes.</summary>
    public event Action<LoadRequestYield<T>>? OnUpdate;

    /// <summary>Raised at the end with the code and what came.</summary>
    public event Action<int, T?>? OnComplete;

    /// <summary>From 0 to 1.</summary>
    public float progress { get; private set; }

    public bool isDone { get; private set; }

    /// <summary>0 is success.</summary>
    public int code { get; private set; }

    /// <summary>What went wrong, or empty.</summary>
    public string error { get; private set; } = "";

    public T? data { get; private set; }

    /// <summary>What <see cref="data"/> was made from.</summary>
    public byte[] bytes { get; internal set; } = [];

    public bool KeepWaiting => !isDone;

    internal void Update(float part)
    {
        progress = part;
        OnUpdate?.Invoke(this);
    }

    internal void Complete(int result, T? value, string message)
    {
        (progress, code, data, error, isDone) = (1, result, value, message, true);
        OnComplete?.Invoke(result, value);
    }
}
