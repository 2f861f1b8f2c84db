namespace Keepfall.Game;

/// <summary>Whether a status entry adds to the others or takes their place.</summary>
public enum NFStatusAddType
{
    Add,
    Replace,
}
