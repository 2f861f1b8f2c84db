using System.Net.Http.Headers;
using System.Text;

namespace Keepfall.Engine;

/// <summary>The result of a web request. Yield it in a routine; its values are valid once the wait is over.</summary>
public sealed class WebAnswer : IWait
{
    volatile bool done;
    volatile float progress;
    HttpHeaders[] headers = [];

    public bool KeepWaiting => !done;

    /// <summary>Downloaded share of the body, 0 to 1; updated while the request runs.</summary>
    public float Progress
    {
        get => progress;
        internal set => progress = value;
    }

    /// <summary>The HTTP status; 0 when no answer came.</summary>
    public int Status { get; private set; }

    public byte[] Bytes { get; private set; } = [];

    public string Text => field ??= Encoding.UTF8.GetString(Bytes);

    /// <summary>Why the request failed, or null.</summary>
    public string? Error { get; private set; }

    /// <summary>A header of the answer, or null.</summary>
    public string? Header(string name)
    {
        foreach (var group in headers)
            if (group.TryGetValues(name, out var values)) return string.Join(",", values);
        return null;
    }

    internal void Complete(HttpResponseMessage response, byte[] bytes)
    {
        headers = [response.Headers, response.Content.Headers];
        Status = (int)response.StatusCode;
        Bytes = bytes;
        Error = response.IsSuccessStatusCode ? null : $"HTTP {(int)response.StatusCode}";
        Progress = 1;
        done = true;
    }

    internal void Fail(string error)
    {
        Error = error;
        done = true;
    }
}
