namespace Keepfall.Game;

/// <summary>The tabs of a profile, in the order of their buttons.</summary>
public enum UserInfoType
{
    Base,
    Battle,
    Hero,
    Castle,
}
