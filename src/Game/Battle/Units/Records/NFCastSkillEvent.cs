using System.Numerics;

namespace Keepfall.Game;

/// <summary>A hero's cast, sent to both clients to play its animation.</summary>
public sealed class NFCastSkillEvent : INFSerializable
{
    public NFUnitInfo? sourceUnit;
    public int skillID;

    /// <summary>Direction from the attack point to the target.</summary>
    public Vector3 angle;

    public bool loop;

    NFSkillInfo? _nFSkillInfo;

    /// <summary>The hero's skill entry, looked up on first use; null if the hero is gone by then.</summary>
    public NFSkillInfo? nfSkillInfo => _nFSkillInfo ??= sourceUnit?.unit.Live()?.skillInfos.Find(skill => skill.id == skillID);

    public static NFCastSkillEvent Create(NFRole sourceUnit, NFSkillInfo nFSkillInfo, Vector3 angle, bool loop) =>
        new() { sourceUnit = sourceUnit.GetInfo(), skillID = nFSkillInfo.id, angle = angle, loop = loop };
}
