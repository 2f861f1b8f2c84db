namespace Keepfall.Game;

/// <summary>A unit of the tables that can be placed.</summary>
public sealed record CatalogueEntry(string Title, string Id, Sprite? Icon, Action Place);
