namespace Keepfall.LocalServer;

/// <summary>What a letter says. Only the server writes letters, so its links and pictures can be trusted.</summary>
/// <param name="MainTitle">The headline in the mailbox.</param>
/// <param name="Content">May have links: &lt;a href=https://...&gt;here&lt;/a&gt;. An address that begins with a slash lies on the login server.</param>
public sealed record Letter(string MainTitle, string Title, string Content)
{
    /// <summary>The address of a picture, and of the page that a click on it opens.</summary>
    public string Picture { get; init; } = "";
    public string Link { get; init; } = "";

    /// <summary>Its goods are paid after the shop's short picture show.</summary>
    public bool PicturesFirst { get; init; }
}
