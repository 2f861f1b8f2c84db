namespace Keepfall.LocalServer;

public sealed record ChatLine(Player Author, string Text, DateTimeOffset Time)
{
    /// <summary>As clients of all chats read it.</summary>
    public object ToClient() => new { user_info = Sender(Author), chat = Text, time = Time.ToUnixTimeSeconds() };

    public static object Sender(Player player) => Sender(Person.Of(player));

    public static object Sender(Person person) =>
        new { user_id = person.Id, name = person.Name, head = person.Head, headbox = person.Frame, title = person.Title };
}
