/*
 * Serves three legal texts as plain text, chosen by the exact path of the request. Any other path
 * gets status 404 and an empty body.
 */
using Microsoft.AspNetCore.Http;

namespace Keepfall.LocalServer;

/// <summary>The web pages that the login screen and the privacy dialog link to.</summary>
static class LegalPages
{
    public const string Root = "/site";

    public static Task Answer(HttpContext context)
    {
        var text = context.Request.Path.Value switch
        {
            LegalTexts.TermsPath => LegalTexts.Terms + "\n" + LegalTexts.TermsContinued,
            LegalTexts.PrivacyPath => LegalTexts.Privacy,
            LegalTexts.KitsPath => LegalTexts.Kits,
            _ => null,
        };
        // Comes before the write, which starts the response and so fixes its status.
        if (text is null) context.Response.StatusCode = StatusCodes.Status404NotFound;
        context.Response.ContentType = "text/plain; charset=utf-8";
        return context.Response.WriteAsync(text ?? "");
    }
}
