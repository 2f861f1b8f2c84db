namespace Keepfall.Game;

/// <summary>
/// The outcome of one asynchronous step. A routine can yield it, others subscribe to its completion.
/// It is completed on the main thread; any thread may ask whether it is done.
/// </summary>
public sealed class QelRequest(string method) : IWait
{
    /// <summary>Raised with the code and the value each time the request completes.</summary>
    public event QelEvent<int, object?>? OnComplate;

    /// <summary>0 is success.</summary>
    public int code { get; set; }

    public object? data { get; private set; }

    volatile bool done;

    public bool complate => done;

    /// <summary>The call or step, for logs.</summary>
    public string method { get; } = method;

    public bool KeepWaiting => !done;

    /// <summary>Completes the request. A failure always carries something to show: without a value the text "null".</summary>
    public void Complate(int code, object? data) => ComplateNoError(code, code != 0 ? data ?? "null" : data);

    public void ComplateNoError(int code, object? data)
    {
        this.code = code;
        this.data = data;
        done = true;
        OnComplate?.Invoke(code, data);
    }

    /// <summary>Replaces all listeners by this one.</summary>
    public void AddListener(QelEvent<int, object?> OnComplate) => this.OnComplate = OnComplate;

    /// <summary>Makes the request ready for another use. Its listeners stay.</summary>
    public void Reset()
    {
        done = false;
        code = 0;
        data = null;
    }
}
