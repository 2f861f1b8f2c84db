namespace Keepfall.Game;

/// <summary>What a player without a guild sees instead of one.</summary>
[Placeholder("guild")]
public sealed class NotHaveUnionWidget : ZWidget<NotHaveUnionWidget>;
