namespace Keepfall.Game;

/// <summary>Deals the summed damage of its layers at intervals.</summary>
/// <param name="tags">Tags of each tick's hit.</param>
/// <param name="intervalName">The buff unit's property with the seconds between ticks.</param>
/// <param name="damageName">Its property with the damage of one layer.</param>
public abstract class DamageOverTime(string tags = "", string intervalName = "检测间隔时间", string damageName = "每层伤害") : BuffStateAction
{
    readonly NFTag tickTags = NFTag.Create(tags);
    float stayAtkInterval, currentTime;
    int skillLv, skillQuality;

    public override void Update(NFUnit parentUnit, List<BuffStateElement> buffStateElements, bool stopLogic)
    {
        if (parentUnit is not NFHarmableUnit carrier) return;
        base.Update(parentUnit, buffStateElements, stopLogic);
        currentTime += QelFixedUpdateManager.deltaTime;
        if (currentTime <= stayAtkInterval) return;
        currentTime = 0;

        var sum = 0f;
        NFUnitInfo? source = null;
        foreach (var layer in buffStateElements)
        {
            if (layer is not { RemainingTime: > 0, LiveUnit: { } buff }) continue;
            sum += buff.GetP<float>(damageName);
            source ??= layer.BuffUnitInfo;
        }
        if (sum > 0) Deal(carrier, sum, source!);
    }

    protected override void Read(NFBuff buffUnit)
    {
        stayAtkInterval = buffUnit.GetP<float>(intervalName);
        skillLv = buffUnit.lv;
        skillQuality = buffUnit.quality;
    }

    protected virtual void Deal(NFHarmableUnit carrier, float damage, NFUnitInfo source) =>
        carrier.Harm(NFHarmEvent.Create(skillQuality, skillLv, tickTags.Clone(), damage, source, carrier.GetInfo()));
}
