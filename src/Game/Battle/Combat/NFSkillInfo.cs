namespace Keepfall.Game;

/// <summary>A skill that a unit has.</summary>
public sealed class NFSkillInfo
{
    public int id;

    /// <summary>The slot it is in: a unit can have the same skill twice.</summary>
    public int skillAddIndex;

    public NFUnit unit = null!;
}
