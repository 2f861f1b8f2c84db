/*
 * Sends a notice picture as PNG, found by the request's path without its leading slash, or status
 * 404 if there is none.
 */
using Microsoft.AspNetCore.Http;

namespace Keepfall.LocalServer;

/// <summary>The pictures of <see cref="PictureNotices"/>.</summary>
sealed class NoticeHost(LocalPeersOptions options)
{
    public const string Root = "/pictures";

    public async Task Answer(HttpContext context)
    {
        var response = context.Response;
        if (PictureNotices.Find(options.Bundles, StaticFile.NameIn(context.Request)) is not { } picture)
        {
            response.StatusCode = StatusCodes.Status404NotFound;
            return;
        }
        response.ContentType = "image/png";
        // WriteFile sends as many bytes as this says, so it must be set first. HEAD gets the same
        // headers without the body.
        response.ContentLength = picture.Length;
        response.Headers.ContentMD5 = Convert.ToBase64String(StringTool.GetMD5(new MemoryStream(picture.ToArray())));
        if (!HttpMethods.IsHead(context.Request.Method)) await WebHost.WriteFile(context, new MemoryStream(picture.ToArray()));
    }
}
