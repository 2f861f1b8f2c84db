namespace Keepfall.Game;

/// <summary>What the player lets others do.</summary>
public enum OpenOrCloseType
{
    Apply,
    Fight,
    UserInfo,
}
