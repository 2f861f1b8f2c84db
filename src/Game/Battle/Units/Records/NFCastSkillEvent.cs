using System.Numerics;

namespace Keepfall.Game;

/// <summary>A hero casts a skill, for all to see.</summary>
public sealed class NFCastSkillEvent : INFSerializable
{
    public NFUnitInfo? sourceUnit;
    public int skillID;

    /// <summary>From where he stands to where he aims.</summary>
    public Vector3 angle;

    public bool loop;

    NFSkillInfo? _nFSkillInfo;

    /// <summary>The skill as the hero has it; null once he is gone.</summary>
    public NFSkillInfo? nfSkillInfo => _nFSkillInfo ??= sourceUnit?.unit.Live()?.skillInfos.Find(skill => skill.id == skillID);

    public static NFCastSkillEvent Create(NFRole sourceUnit, NFSkillInfo nFSkillInfo, Vector3 angle, bool loop) =>
        new() { sourceUnit = sourceUnit.GetInfo(), skillID = nFSkillInfo.id, angle = angle, loop = loop };
}
