namespace Keepfall.Game;

/// <summary>The listened unit is hit.</summary>
public sealed class NFT_OnHarm : HarmTrigger
{
    [NFWrites<NFHarmEvent>] public string? harmEvent;

    /// <summary>The attacker, the victim and the attacker's hero.</summary>
    [NFWrites<NFUnitInfo>] public string? harmUnit, getHarmUnit, harmFromRole;

    [NFWrites<float>] public string? harmValue, baseHarmValue;
    [NFWrites<string>] public string? harmTag;

    /// <summary>Id and level of the skill that created the attacking unit.</summary>
    [NFWrites<int>] public string? harmSkillID, harmSkillLV;

    protected override void Write(NFHarmEvent hit)
    {
        SetDataToBBTree(harmEvent, hit);
        SetDataToBBTree(harmUnit, hit.from);
        SetDataToBBTree(getHarmUnit, hit.target);
        SetDataToBBTree(harmValue, hit.value);
        SetDataToBBTree(baseHarmValue, hit.valueBase);
        if (!harmTag.IsNullOrEmpty()) SetDataToBBTree(harmTag, hit.tags.ToString());
        if (hit.from is not { info: { } row } from) return;
        SetDataToBBTree(harmSkillID, row.GetVal("depend", -1));
        SetDataToBBTree(harmSkillLV, from.level);
        SetDataToBBTree(harmFromRole, from.createrRole);
    }
}
