namespace Keepfall.Game;

public record AppleCredential(string User)
{
    public sealed record AppleId(string User, byte[]? IdentityToken, byte[]? AuthorizationCode) : AppleCredential(User);

    /// <summary>A saved user name and password, which the user centre doesn't take.</summary>
    public sealed record Password(string User) : AppleCredential(User);
}
