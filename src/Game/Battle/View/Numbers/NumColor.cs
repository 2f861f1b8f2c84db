namespace Keepfall.Game;

/// <summary>The kind of a floating number.</summary>
public enum NumColor
{
    /// <summary>A critical hit.</summary>
    baoji,
    /// <summary>Energy.</summary>
    yellow,
    /// <summary>A hit.</summary>
    red,
    /// <summary>Healing.</summary>
    green,
    gray,
    text,
    /// <summary>A heavy hit.</summary>
    zhongshang,
}
