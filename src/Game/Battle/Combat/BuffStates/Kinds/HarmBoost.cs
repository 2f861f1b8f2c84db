namespace Keepfall.Game;

/// <summary>
/// Raises the damage that the carrier takes from the other side's skills. Each layer hooks the carrier's harm-rate event at its first update
/// and until its buff unit is destroyed.
/// </summary>
public abstract class HarmBoost : BuffStateAction
{
    readonly Dictionary<BuffStateElement, Hook> hooks = [];
    float atkPowerUpRate;

    public sealed override void Update(NFUnit parentUnit, List<BuffStateElement> buffStateElements, bool stopLogic)
    {
        if (parentUnit is not NFHarmableUnit carrier) return;
        base.Update(parentUnit, buffStateElements, stopLogic);
        foreach (var layer in buffStateElements)
        {
            if (layer.LiveUnit is not { } buff) continue;
            if (IsOver(hooks.GetValueOrDefault(layer) ?? Attach(layer, buff, carrier))) layer.RemainingTime = -1;
        }
    }

    protected override void Read(NFBuff buffUnit) => atkPowerUpRate = buffUnit.GetP<float>("伤害提升");

    /// <summary>Whether a layer ends before its time.</summary>
    protected virtual bool IsOver(Hook hook) => false;

    /// <summary>Asked for each hit of an opposing skill; true boosts it.</summary>
    protected virtual bool Accepts(Hook hook, NFHarmEvent harm) => true;

    static bool IsOpposingSkill(NFHarmEvent harm) =>
        harm is { value: > 0, from: { info: { } row } from, target: { } target } && from.teamType != target.teamType
        && row["depend"] is not (null or "") && !NFSkillInfo.IsNormalAttack(row.GetVal("depend", -1));

    Hook Attach(BuffStateElement layer, NFUnit buff, NFHarmableUnit carrier)
    {
        var hook = hooks[layer] = new();
        carrier.OnReadyHarmRate += Boost;
        buff.Life.OnEnd(Detach);
        return hook;

        void Boost(NFHarmEvent harm)
        {
            if (layer is { RemainingTime: > 0, LiveUnit: not null } && IsOpposingSkill(harm) && Accepts(hook, harm)) harm.addHarmRates += atkPowerUpRate;
        }

        void Detach()
        {
            carrier.OnReadyHarmRate -= Boost;
            hooks.Remove(layer);
        }
    }

    /// <summary>What a layer remembers of the hits it has seen.</summary>
    protected sealed class Hook
    {
        /// <summary>The fight time of the first hit; null before it.</summary>
        public float? StartTime;

        /// <summary>The first attacker's <see cref="CreateUnitParam.createIndex"/>.</summary>
        public int? CreateIndex;

        public int Boosts;
    }
}
