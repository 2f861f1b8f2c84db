/*
 * Works out an amount from a formula and sends it as a hit from the node's unit into the target's
 * harm pipeline. DeclareKeys registers the keys that Run then reads. A target that can't be harmed
 * is skipped, and a unit that hits itself gets its amount corrected first.
 */
namespace Keepfall.Game;

/// <summary>Hits one unit.</summary>
public sealed class NFA_Harm : NFHarmAction
{
    [NFReads<NFUnitInfo>(Needed = true)] public string unitName = "";
    [NFFormula] public string harm = "";

    /// <summary>Leaves the target at least 1 health.</summary>
    [NFParam] public bool notDestroyTarget;

    protected override void DeclareKeys()
    {
        SetBBKeys<string>(HarmTags);
        SetBBKeys<float>(harm);
        SetBBKeys<NFUnitInfo>(unitName);
    }

    protected override void Run()
    {
        if (UnitAt(unitName) is not NFHarmableUnit target) return;
        // Targets that are neither projectiles nor castle parts have no rate name and take the
        // amount unscaled.
        var amount = Evaluate(harm) * (RateName(target) is { } rate ? tree.GetDefP(rate, 1f) : 1);
        if (target == unit)
        {
            amount = WithoutAttackBonus(amount);
            // Comes after the scaling, which can push a small amount below 1: 0.4 becomes 1, while
            // 0 and healing stay as they are.
            if (amount is > 0 and < 1) amount = 1;
        }

        target.Harm(HitOn(target, amount, tree.GetDefP(HarmTags, ""), notDestroyTarget: notDestroyTarget));
    }

    /// <summary>Scales self-damage by the plain attack over the buffed one.</summary>
    float WithoutAttackBonus(float amount)
    {
        if (!harm.Contains(Attack, StringComparison.Ordinal) || !OwnUnitHas(Attack)) return amount;
        var buffed = unit.GetStatusP<float>(NFUnit.StatusType.ATTACK);
        var plain = unit.GetDefP(Attack, buffed, noSec: true);
        // With 150 buffed and 100 plain attack, an amount of 30 becomes 20. The checks for 0
        // prevent a division by zero and keep a missing plain value from erasing the amount.
        return buffed != 0 && plain != 0 && buffed != plain ? amount * plain / buffed : amount;
    }
}
