using System.Text;

namespace Keepfall.Engine;

/// <summary>Requests over HTTP. They never throw: a routine waits for the answer and looks what it says.</summary>
public static class Web
{
    const int LargestAnswer = 64 << 20;

    static readonly HttpClient Client = new() { MaxResponseContentBufferSize = LargestAnswer, Timeout = Timeout.InfiniteTimeSpan };

    public static WebAnswer Get(string url, float timeout) => Send(new HttpMethod("GET"), url, null, null, timeout);

    public static WebAnswer PostJson(string url, string json, float timeout, IReadOnlyDictionary<string, string>? headers = null) =>
        Send(HttpMethod.Post, url, json, headers, timeout);

    static WebAnswer Send(HttpMethod method, string url, string? json, IReadOnlyDictionary<string, string>? headers, float timeout)
    {
        var answer = new WebAnswer();
        _ = Run();
        return answer;

        async Task Run()
        {
            try
            {
                using var limit = new CancellationTokenSource(TimeSpan.FromSeconds(timeout));
                using var request = new HttpRequestMessage(method, url);
                if (json is not null) request.Content = new StringContent(json, Encoding.UTF8, "application/json");
                foreach (var (name, value) in headers ?? new Dictionary<string, string>()) request.Headers.Add(name, value);
                using var response = await Client.SendAsync(request, limit.Token).ConfigureAwait(false);
                var bytes = await response.Content.ReadAsByteArrayAsync(limit.Token).ConfigureAwait(false);
                answer.Complete((int)response.StatusCode, bytes, response.IsSuccessStatusCode ? null : $"HTTP {(int)response.StatusCode}");
            }
            catch (Exception e)
            {
                answer.Complete(0, [], e is OperationCanceledException ? "Request timeout" : e.Message);
            }
        }
    }
}
