namespace Keepfall.Engine;

/// <summary>Refuses requests to all but <see cref="Web.Only"/>. Most addresses come from the server, and could lead into the player's own network.</summary>
sealed class JoinedServerHandler() : DelegatingHandler(new SocketsHttpHandler { AllowAutoRedirect = false, UseCookies = false })
{
    protected override HttpResponseMessage Send(HttpRequestMessage request, CancellationToken cancellationToken) =>
        base.Send(Checked(request), cancellationToken);

    protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken) =>
        base.SendAsync(Checked(request), cancellationToken);

    static HttpRequestMessage Checked(HttpRequestMessage request) =>
        Web.IsAllowed(request.RequestUri!) ? request : throw new HttpRequestException($"{request.RequestUri} isn't on the server {Web.Only}");
}
