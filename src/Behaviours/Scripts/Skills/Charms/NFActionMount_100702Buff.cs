namespace Keepfall.Game;

/// <summary>Counts coins for the buff's hero when he or his units kill an enemy that bears the gold mark.</summary>
[Needs(Coins)]
public sealed class NFActionMount_100702Buff : UnitScript<NFBuff>
{
    const int GoldTouch = 10070;
    const string Coins = "AddCoinNumber", Mark = "BF_100701";

    protected override void Begin()
    {
        if (unit.addToUnitInfo is not { unit: NFRole role } record) return;
        role.skillGetCoinDic.TryAdd(GoldTouch, 0);
        While(role, () => record.OnBaseKill += OnBaseKill, () => record.OnBaseKill -= OnBaseKill);

        void OnBaseKill(NFDestroyEvent kill)
        {
            if (kill.target is not { } victim || victim.teamType == unit.team?.type || !victim.nowBuffs.Exists(static buff => buff.templateId == Mark)) return;
            role.skillGetCoinDic[GoldTouch] += Need<int>(Coins);
            Links.Play(EffectNamed("show"), victim.position);
        }
    }
}
