namespace Keepfall.Game;

public static partial class DownLoad
{
    /// <summary>Waits for the headers of an answer. The body must be read afterwards.</summary>
    public sealed class WaitWebRequest : IWait, IDisposable
    {
        readonly CancellationTokenSource stop = new();
        volatile bool keep = true;

        /// <param name="timeout">In seconds; 0 or less waits forever.</param>
        public WaitWebRequest(HttpRequestMessage request, float timeout)
        {
            if (timeout > 0) stop.CancelAfter(TimeSpan.FromSeconds(timeout));
            _ = Send(request);
        }

        /// <summary>Null if no answer came.</summary>
        public HttpResponseMessage? response { get; private set; }

        /// <summary>Why the request failed, or null.</summary>
        public string? error { get; private set; }

        public bool KeepWaiting => keep;

        /// <summary>Cancels the request, even while its body is being read.</summary>
        public void Dispose()
        {
            if (!stop.IsCancellationRequested) stop.Cancel();
            response?.Dispose();
            stop.Dispose();
        }

        async Task Send(HttpRequestMessage request)
        {
            using var work = Background.Begin();
            try
            {
                response = await Web.Client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, stop.Token).ConfigureAwait(false);
                if (!response.IsSuccessStatusCode) error = "网络错误:" + response.StatusCode;
            }
            catch (Exception e)
            {
                error = PlainWords.For(e);
            }
            keep = false;
        }
    }
}
