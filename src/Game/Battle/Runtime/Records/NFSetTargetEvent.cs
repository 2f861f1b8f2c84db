/*
 * Carries the aim as skill id, hero and target point, in the order in which the fields are
 * declared.
 */
using System.Numerics;

namespace Keepfall.Game;

/// <summary>A hero aims a skill.</summary>
public sealed class NFSetTargetEvent : INFSerializable
{
    public int skillID;
    public NFUnitInfo? nfRoleInfo;
    public Vector2 targetPos;

    public static NFSetTargetEvent Create(int skillID, NFRole role, Vector2 target) =>
        new() { skillID = skillID, nfRoleInfo = role.GetInfo(), targetPos = target };
}
