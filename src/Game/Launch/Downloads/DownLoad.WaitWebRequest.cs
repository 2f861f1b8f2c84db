namespace Keepfall.Game;

public static partial class DownLoad
{
    /// <summary>Waits for the head of an answer; its body is still to be read.</summary>
    public sealed class WaitWebRequest : IWait, IDisposable
    {
        readonly CancellationTokenSource stop = new();
        volatile bool keep = true;

        /// <param name="timeout">Seconds; 0 and less is without end.</param>
        public WaitWebRequest(HttpClient client, HttpRequestMessage request, float timeout)
        {
            if (timeout > 0) stop.CancelAfter(TimeSpan.FromSeconds(timeout));
            _ = Send(client, request);
        }

        /// <summary>Null when there was none.</summary>
        public HttpResponseMessage? response { get; private set; }

        /// <summary>Why there is nothing to read, or null.</summary>
        public string? error { get; private set; }

        public bool KeepWaiting => keep;

        /// <summary>Gives the request up, also while its body is read.</summary>
        public void Dispose()
        {
            if (!stop.IsCancellationRequested) stop.Cancel();
            response?.Dispose();
            stop.Dispose();
        }

        async Task Send(HttpClient client, HttpRequestMessage request)
        {
            using var work = Background.Begin();
            try
            {
                response = await client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, stop.Token).ConfigureAwait(false);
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
