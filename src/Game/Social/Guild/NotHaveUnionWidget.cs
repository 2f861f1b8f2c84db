namespace Keepfall.Game;

/// <summary>What a player without a guild sees instead of one.</summary>
public sealed class NotHaveUnionWidget : ZWidget<NotHaveUnionWidget>;
