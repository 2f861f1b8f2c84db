namespace Keepfall.LocalServer;

/// <summary>
/// Makes a static method a call that clients can make. Parameters of type <see cref="Player"/>, <see cref="Realm"/> and
/// <see cref="Session"/> are supplied; the others are the call's arguments (see <see cref="Arguments"/>). The result is the answer
/// (see <see cref="Message.ValueOf"/>).
/// </summary>
/// <param name="names">What clients call it; the method's own name when none is given.</param>
[AttributeUsage(AttributeTargets.Method)]
public sealed class CallAttribute(params string[] names) : Attribute
{
    public string[] Names => names;

    /// <summary>May be called before the login.</summary>
    public bool Anonymous { get; init; }

    /// <summary>The connections on which it can be called.</summary>
    public Service On { get; init; } = Service.Game;

    /// <summary>Runs again when it is sent again, instead of getting the stored answer.</summary>
    public bool Repeatable { get; init; }

    /// <summary>Exists only on a server with <see cref="LocalPeersOptions.Development"/>.</summary>
    public bool Development { get; init; }
}
