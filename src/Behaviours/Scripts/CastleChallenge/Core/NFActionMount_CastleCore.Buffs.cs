using System.Collections;

namespace Keepfall.Game;

/// <summary>How the enemy's core strengthens the parts and casters of its side.</summary>
public sealed partial class NFActionMount_CastleCore
{
    /// <summary>Bits of the level's "buffset".</summary>
    const int Buff_HuoPao = 1, Buff_Servant = 2, Buff_Arrow = 4, Buff_Defence = 8;

    int buffset;

    void BuffSet()
    {
        buffset = castleCoreData.GetVal("buffset", 0);
        // Parts that come in the same step are strengthened too.
        After(QelFixedUpdateManager.deltaTime, () =>
        {
            foreach (var part in unit.team!.servants.Where(static servant => servant.tags?.HasTag(CastleCoreController.PartTag) == true).ToArray())
            {
                if (Has(part, Buff_HuoPao, "火炮插件")) Strengthen(part, attack: Buff("buff_huopao", 0), faster: Buff("buff_huopao", 1));
                if (Has(part, Buff_Arrow, "弓弩插件")) Strengthen(part, attack: Buff("buff_arrow", 1), faster: Buff("buff_arrow", 0));
                if (Has(part, Buff_Defence, "防御插件")) RaiseHealth(part, Buff("buff_defence", 0));
            }
        });

        bool Has(NFHarmableUnit part, int bit, string tag) => (buffset & bit) != 0 && part.tags!.HasTag(tag);
    }

    float Buff(string name, int index) => Need<List<float>>(name)!.ElementAtOrDefault(index);

    /// <param name="attack">Share added to the attack of everything that the part makes.</param>
    /// <param name="faster">Share cut from its intervals.</param>
    void Strengthen(NFUnit part, float attack, float faster)
    {
        foreach (var interval in (string[])["startinterval", "eachtimeinterval"])
            if (part.HasP(interval)) part.SetP(interval, part.GetP<float>(interval) * (1 - faster));
        WhenMaking(part, made => made.AddPRateAdd(NFUnit.StatusType.ATTACK, attack));
    }

    /// <summary>Servants that the caster makes are healthier, and recover when they are badly hurt.</summary>
    void SetBuff_Servant(NFServant caster) => WhenMaking(caster, made =>
    {
        if (made is not NFServant servant) return;
        RaiseHealth(servant, Buff("buff_servant", 0));
        servant.Life.Run(servant, WaitCreateServantHPTask(servant));
    });

    IEnumerator WaitCreateServantHPTask(NFServant servant)
    {
        var (below, interval, share) = (Buff("buff_servant", 1), Buff("buff_servant", 2), Buff("buff_servant", 3));
        var waited = 0f;
        while (true)
        {
            yield return null;
            if (servant.hp / servant.maxHp >= below || (waited += QelFixedUpdateManager.deltaTime) <= interval) continue;
            waited = 0;
            Harm(servant, -servant.maxHp * share);
        }
    }

    static void RaiseHealth(NFHarmableUnit unit, float share)
    {
        unit.maxHp *= 1 + share;
        unit.hp = unit.maxHp;
    }

    void WhenMaking(NFUnit maker, Action<NFUnit> strengthen)
    {
        var record = maker.GetInfo()!;
        While(maker, () => record.OnCreatorCreateUnit += Made, () => record.OnCreatorCreateUnit -= Made);

        void Made(NFCreateUnitEvent creation)
        {
            if (creation.createUnit?.unit.Live() is { } made) strengthen(made);
        }
    }
}
