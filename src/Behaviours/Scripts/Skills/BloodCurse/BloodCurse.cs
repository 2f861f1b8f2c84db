namespace Keepfall.Game;

/// <summary>The blood curse: hitting an enemy hurts the cursed unit, and its healing goes to whoever cursed it.</summary>
public abstract class BloodCurse : UnitScript<NFBuff>
{
    protected const string PenaltyTag = "血咒箭";

    protected abstract string StolenHealTag { get; }

    protected override void Begin()
    {
        if (unit.addToUnitInfo is not { unit: NFHarmableUnit cursed } record) return;
        While(cursed, () => record.OnAttack += Attacked, () => record.OnAttack -= Attacked);
        While(cursed, () => record.OnChildAttack += Attacked, () => record.OnChildAttack -= Attacked);
        if (unit.GetDefP("UseRecoverHarm", false)) While(cursed, () => cursed.OnHarm += Harmed, () => cursed.OnHarm -= Harmed);

        void Attacked(NFAttackEvent attack)
        {
            if (attack is not { harm: > 0, target: { } target, from: { } from } || target.teamType == TeamType.Middle || target.teamType == record.teamType)
                return;
            if (target.type != typeof(NFServant) && target.type != typeof(NFRole)) return;
            // A servant pays for its own blows, anybody else for what it shoots.
            if (from == record == (from.type == typeof(NFServant))) Hit(cursed, cursed, Need<float>("Attack"), PenaltyTag);
        }

        void Harmed(NFHarmEvent heal)
        {
            // Two heroes who cursed each other would pass the healing back and forth for ever.
            if (heal.value >= 0 || heal.tags.HasTag(StolenHealTag) || unit.createrRole?.unit is not NFHarmableUnit curser || curser == cursed) return;
            Hit(unit, curser, heal.value, StolenHealTag);
            Hit(cursed, cursed, -heal.value, StolenHealTag);
        }
    }

    void Hit(NFUnit from, NFHarmableUnit target, float amount, string tag) =>
        target.Harm(NFHarmEvent.Create(unit.quality, unit.lv, NFTag.Create(tag), amount, from, target, allshowNum: true));
}
