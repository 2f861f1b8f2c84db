namespace Keepfall.LocalServer;

public sealed record ChatLine(Player Author, string Text, DateTimeOffset Time)
{
    /// <summary>As clients of all chats read it.</summary>
    public object ToClient() => new { user_info = Sender(Author), chat = Text, time = Time.ToUnixTimeSeconds() };

    public static object Sender(Player player)
    {
        var profile = player.Get<Profile>();
        return new { user_id = player.Id, name = player.Name, head = profile.Head, headbox = profile.Frame, title = profile.Title };
    }
}
