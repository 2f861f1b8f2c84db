namespace Keepfall.Game;

/// <summary>A tree carries out a skill that its unit uses.</summary>
public sealed class NFSkillStartEvent : INFSerializable
{
    /// <summary>The skill id as a decimal string.</summary>
    public string? skillID;

    public NFUnitInfo? from;
    public int skillAddIndex;
    public NFActionTree? nfActoinTree;

    public static NFSkillStartEvent Create(NFUnit from, string skillID, int skillAddIndex, NFActionTree tree) =>
        new() { from = from.GetInfo(), skillID = skillID, skillAddIndex = skillAddIndex, nfActoinTree = tree };
}
