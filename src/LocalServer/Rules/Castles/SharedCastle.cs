namespace Keepfall.LocalServer;

/// <param name="Id">Negative for a resident's castle, which isn't saved.</param>
/// <param name="Week">Of the upload, counted like <see cref="CastleGallery.Week"/>; null for a resident's.</param>
/// <param name="Points">The author's, at the upload.</param>
public sealed record SharedCastle(int Id, int Author, string Name, int? Week, CastleLayout Layout, int Level, int Points, int Likes)
{
    /// <summary>Residents take turns, so that no week's contest is empty.</summary>
    const int Turns = 8;

    public bool Competes(int week) => Week is { } own ? own == week : (Author / 4 + week) % Turns == 0;
}
