namespace Keepfall.Game;

/// <summary>The burning glass. Each hit on a hero wakes the scorch buff that this beam gave him.</summary>
public sealed class NFActionMount_50082Range : ChargedBeam
{
    const string Scorch = "BF_50082";

    protected override void Shone(NFHarmableUnit? target, bool harmed)
    {
        if (!harmed || target is not NFRole hero) return;
        foreach (var record in hero.GetInfo()!.nowBuffs)
        {
            if (record is not { templateId: Scorch, unit: { } buff } || buff.GetP<int>("RangeID") != unit.id) continue;
            buff.NoticeToTreeEvent("trigger", null);
            return;
        }
    }
}
