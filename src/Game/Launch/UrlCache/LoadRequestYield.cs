namespace Keepfall.Game;

/// <summary>A file that is loading from the web. A routine can wait for it.</summary>
public sealed class LoadRequestYield<T> : IWait where T : class
{
    /// <summary>Raised in every frame while the file loads.</summary>
    public event Action<LoadRequestYield<T>>? OnUpdate;

    /// <summary>Raised at the end with <see cref="code"/> and <see cref="data"/>.</summary>
    public event Action<int, T?>? OnComplete;

    /// <summary>From 0 to 1.</summary>
    public float progress { get; private set; }

    public bool isDone { get; private set; }

    /// <summary>0 is success.</summary>
    public int code { get; private set; }

    /// <summary>The error, or empty.</summary>
    public string error { get; private set; } = "";

    public T? data { get; private set; }

    /// <summary>The bytes of the file.</summary>
    public byte[] bytes { get; internal set; } = [];

    public bool KeepWaiting => !isDone;

    internal void Update(float part)
    {
        progress = part;
        OnUpdate?.Invoke(this);
    }

    internal void Complete(int result, T? value, string message)
    {
        progress = 1;
        code = result;
        data = value;
        error = message;
        isDone = true;
        OnComplete?.Invoke(result, value);
    }
}
