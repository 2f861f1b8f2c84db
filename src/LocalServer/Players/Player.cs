using System.Collections;

namespace Keepfall.LocalServer;

/// <summary>One player, as kept in a file.</summary>
public sealed class Player(string account, Hashtable record)
{
    /// <summary>The account's id at the user centre.</summary>
    public string Account { get; } = account;

    /// <summary>The user record that the client gets.</summary>
    public Hashtable Record { get; } = record;

    public int Id => (int)Record["id"]!;

    /// <summary>The last login at the login server; the game server lets nobody in without it.</summary>
    public Ticket? Ticket { get; set; }

    /// <summary>What was answered lately, so that a call that comes again isn't carried out again.</summary>
    public AnswerLog Answers { get; } = new();

    /// <summary>The player entered the game server before.</summary>
    public bool Registered
    {
        get => Record["registered"] is true;
        set => Record["registered"] = value;
    }
}
