namespace Keepfall.Game;

/// <summary>Makes the carrier's next attacks critical. Every add restores the full count, which outlasts the layer.</summary>
public sealed class BuffState_MustStorm : BuffStateAction
{
    int currentTriggerCount;

    /// <summary>The crit factor of those attacks.</summary>
    float stormHarmAddRate;

    public override void AddElementChanged()
    {
        foreach (var layer in Layers)
        {
            if (layer.LiveUnit is not { } buff) continue;
            currentTriggerCount = (int)buff.GetP<float>("触发次数");
            if (layer.BuffUnitInfo is not NFBuffInfo { addToUnit: { destroyed: false, unit: NFHarmableUnit target } }) continue;
            // Subscribe only once, or one attack would spend several counts. The unit's next Init clears the handler.
            target.OnAttack -= OnAttack;
            target.OnAttack += OnAttack;
        }
    }

    protected override void Read(NFBuff buffUnit) => stormHarmAddRate = buffUnit.GetP<float>("暴击伤害提升比率");

    void OnAttack(NFAttackEvent attackE)
    {
        if (currentTriggerCount < 1) return;
        currentTriggerCount--;
        attackE.isCrit = true;
        attackE.critHamrAddRate = stormHarmAddRate;
    }
}
