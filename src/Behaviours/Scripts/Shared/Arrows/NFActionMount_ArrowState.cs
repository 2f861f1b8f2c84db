using System.Numerics;

namespace Keepfall.Game;

/// <summary>The fire or ice on a projectile. States of one element add their bits; opposite elements cancel.</summary>
public sealed class NFActionMount_ArrowState : Component
{
    /// <summary>Fire is negative, ice positive.</summary>
    public enum ArrowState
    {
        无 = 0,
        燃烧_火盆 = -1,
        寒冰_冰盆 = 1,
        燃烧_火墙 = -2,
        寒冰_冰墙 = 2,
        寒冰_冰箭 = 3,
        燃烧_巨龙之力 = -4,
        燃烧_PVE火墙 = -5,
        寒冰_PVE冰墙 = 5,
        寒冰_寒冰法阵 = 6,
    }

    public const string 火Tag = "附着火", 冰Tag = "附着冰";

    /// <summary>The units that caused the current state, each with its effects.</summary>
    readonly List<(NFUnitInfo Unit, List<Held<FightEffect>> Effects)> attached = [];

    NFArrow nfArrow = null!;

    /// <summary>Arguments: the number of state points, and the new state.</summary>
    public event QelEvent<int, ArrowState>? OnStateChange;

    [RunTime] public ArrowState NowState { get; set; }

    public void SetDefaultState() => ClearState(endDes: true);

    /// <summary>Clears any state but one of the same element.</summary>
    /// <param name="state">Below 0 for fire, above for ice.</param>
    public bool AffectedAndClearState(int state)
    {
        if (state == 0 || state * (int)NowState > 0) return false;
        ClearState(endDes: false);
        return true;
    }

    /// <summary>Returns false when the state adds nothing, or only cancels the opposite one.</summary>
    /// <param name="actionUnit">The unit that causes the state. It gets the projectile's state points in "transes", and is destroyed with the state.</param>
    public bool SetNewState(ArrowState arrowState, NFUnitInfo actionUnit, string effectName)
    {
        var (next, now) = ((int)arrowState, (int)NowState);
        if (next * now < 0)
        {
            ClearState(endDes: false);
            RaiseChange(0);
            return false;
        }

        var bits = Math.Abs(now) | Math.Abs(next);
        if (bits == Math.Abs(now)) return false;
        NowState = (ArrowState)(bits * Math.Sign(next));
        Attach(actionUnit, effectName);
        nfArrow.AddTag(next > 0 ? 冰Tag : 火Tag);
        RaiseChange(nfArrow.stateEffectTranses.Length);
        return true;
    }

    /// <param name="endDes">The attached units end without the tag "ChangeArrowType".</param>
    public void ClearState(bool endDes)
    {
        NowState = ArrowState.无;
        nfArrow.RemoveTag(火Tag);
        nfArrow.RemoveTag(冰Tag);
        while (attached is [var (record, _), ..])
        {
            Detach(record);
            if (NFUnitInfoTools.CheckNoneOrDes(record)) continue;
            record.unit!.MyDestroy(NFDestroyEvent.Create(NFTag.Create(endDes ? "" : "ChangeArrowType"), nfArrow.GetInfo(), record));
        }
    }

    protected override void OnWake()
    {
        nfArrow = Get<NFArrow>()!;
        nfArrow.OnMyStart += _ => Reset();
        nfArrow.OnMyDestroy += _ =>
        {
            Reset();
            OnStateChange = null;
        };
    }

    /// <summary>Does nothing for the many projectiles that never had a state.</summary>
    void Reset()
    {
        if (NowState != ArrowState.无 || attached.Count > 0) SetDefaultState();
    }

    void Attach(NFUnitInfo record, string effectName)
    {
        var points = nfArrow.stateEffectTranses;
        var effects = points.Select(point => EffectManager.current?.CreateEffect(effectName, point.Position, Quaternion.Identity, point));
        attached.Add((record, [.. effects.Select(effect => new Held<FightEffect>(effect))]));
        if (record.unit.Live() is not { } cause) return;

        QelEvent<NFDestroyEvent?> gone = _ => Detach(record);
        cause.OnMyDestroy += gone;
        nfArrow.Life.OnEitherEnd(cause.Life, () => cause.OnMyDestroy -= gone);
        cause.CreateOrSetP<NFCL_CustomObj, object?>("transes", points.ToList());
        cause.CreateOrSetP<NFCL_CustomInt, int>("stateCount", points.Length);
    }

    void Detach(NFUnitInfo record)
    {
        foreach (var (_, effects) in attached.FindAll(entry => entry.Unit == record))
            foreach (var effect in effects) effect.Value?.MyStop();
        if (attached.RemoveAll(entry => entry.Unit == record) > 0 && attached.Count == 0) NowState = ArrowState.无;
    }

    void RaiseChange(int points)
    {
        try
        {
            OnStateChange?.Invoke(points, NowState);
        }
        catch (Exception e)
        {
            Log.Error(this, e);
        }
    }
}
