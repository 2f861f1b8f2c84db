/*
 * Describes one use of a skill: who used it, from where, at what target and how long it was
 * charged. The shorter Create looks up the unit's skill entry and passes it to the longer one,
 * which takes id and index from that entry and keeps it for skillInfo.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>A unit uses a skill.</summary>
public sealed class NFUseSkillEvent : INFSerializable
{
    public int skillId;
    public byte skillAddIndex;
    public NFUnit? from;
    public Vector2 targetPos;
    public Vector2 startPos;

    /// <summary>The player didn't aim it.</summary>
    public bool autoSKill;

    /// <summary>Seconds that it was charged.</summary>
    public float storage;

    public Hashtable? data;

    /// <summary>
    /// Create fills this, so the lookup runs just for an event made another way. A lookup that
    /// finds nothing isn't remembered and is repeated at the next read.
    /// </summary>
    NFSkillInfo? _tempSkillInfo;

    /// <summary>The unit's entry for the skill, looked up on first use.</summary>
    public NFSkillInfo? skillInfo => _tempSkillInfo ??= from?.GetSkillInfo(skillId, skillAddIndex);

    /// <summary>
    /// The unit must have the skill, because the other overload reads the entry without a null
    /// check.
    /// </summary>
    public static NFUseSkillEvent Create(
        NFUnit from, Vector2 startPos, Vector2 targetPos, int skillID, byte skillAddIndex, int skillLv, bool autoSKill, float storage) =>
        Create(from, startPos, targetPos, from.GetSkillInfo(skillID, skillAddIndex)!, skillLv, autoSKill, storage, null);

    public static NFUseSkillEvent Create(
        NFUnit from, Vector2 startPos, Vector2 targetPos, NFSkillInfo skillInfo, int skillLv, bool autoSKill, float storage, Hashtable? data) => new()
    {
        skillId = skillInfo.id,
        skillAddIndex = (byte)skillInfo.skillAddIndex,
        from = from,
        startPos = startPos,
        targetPos = targetPos,
        autoSKill = autoSKill,
        storage = storage,
        data = data,
        _tempSkillInfo = skillInfo,
    };
}
