/*
 * Hears OnTreeSkillStart, which SkillUseTrigger raises when it stops after passing, and hands the
 * event's tree and skill id to this tree.
 */
namespace Keepfall.Game;

/// <summary>A tree of the listened unit starts a skill.</summary>
public sealed class NFT_OnTreeSkillStart : EventTrigger<NFUnit, NFSkillStartEvent>
{
    [NFReads<NFUnitInfo>] public string? listenUnitName;

    /// <summary>Optional filters: the skill's id and its <c>skillAddIndex</c>.</summary>
    [NFFormula] public string? listenSkillID, listenSkillAddIndex;

    [NFWrites<NFActionTree>] public string? eventTreeData;
    [NFWrites<string>] public string? skillID;

    protected override NFUnit? FindSource() => UnitOf(listenUnitName);

    /// <summary>
    /// Both filters must match, and an empty one matches anything. The formulas are evaluated anew
    /// for each event and cut to whole numbers: 12.7 becomes 12, which matches the skillID "12".
    /// </summary>
    protected override bool Concerns(NFSkillStartEvent begun) =>
        (listenSkillID.IsNullOrEmpty() || $"{(int)tree.GetExpressionVal(listenSkillID)}" == begun.skillID)
        && (listenSkillAddIndex.IsNullOrEmpty() || (int)tree.GetExpressionVal(listenSkillAddIndex) == begun.skillAddIndex);

    protected override void Write(NFSkillStartEvent begun)
    {
        SetDataToBBTree(eventTreeData, begun.nfActoinTree);
        SetDataToBBTree(skillID, begun.skillID);
    }

    protected override void Listen(NFUnit source) => source.OnTreeSkillStart += Handler;

    protected override void Unlisten(NFUnit source) => source.OnTreeSkillStart -= Handler;
}
