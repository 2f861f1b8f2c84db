using System.Collections;
using System.Numerics;
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Game;

/// <summary>Base of heroes and monsters: staggering, falling down, and the effects that show a slowed or stunned unit.</summary>
public abstract class NFSpecialActionUnit : NFActionUnit
{
    const string DizzyEffect = EffectManager.E_XYXG_fx;
    const float StaggerSpeedRate = .1f;
    static readonly Color slowedTint = new(.694f, .678f, 1, 1);

    /// <summary>With <see cref="isAI"/>, lets the condition <see cref="NFCD_CanControlAI"/> pass.</summary>
    public bool canControlAI;

    /// <summary>Notifies both teams when it lands on the ground or leaves it.</summary>
    public bool checkStandLand;

    /// <summary>The computer plays it.</summary>
    [RunTime] public bool isAI;

    /// <summary>It is in an automatic test fight.</summary>
    [RunTime] public bool isTesting;

    /// <summary>Seconds that a fall and a stagger last.</summary>
    [RunTime] public float fallDownTime, spasticityTime;

    QelRoutine? checkTask;
    Held<FightEffect> slowDownFE, fallEffect, stunEffect;
    AddColorControl? tint;
    float fallLeft, staggerLeft;
    bool staggering, looksSlowed, looksStunned, _standLandState;

    public override void MyStart(byte clientId, int id, NFTeam? team, NFUnitInfo? creater, CreateUnitParam createUnitParam)
    {
        if (Active) return;
        base.MyStart(clientId, id, team, creater, createUnitParam);
        fallDownTime = info.GetVal("falldown", 2f);
        spasticityTime = info.GetVal("spasticity", .01f);
        checkTask = Life.Run(this, CheckTask());
    }

    public override void MyStop()
    {
        // Before the base: its last step returns the unit to its pool.
        checkTask?.Stop();
        EndSlowedLook();
        fallEffect.Value?.MyStop();
        stunEffect.Value?.MyStop();
        base.MyStop();
    }

    /// <summary>Does nothing: <c>CheckFall</c> clears the status after the fall time.</summary>
    public override void UpdateFellChange(bool state) { }

    public virtual void PlaySpasticity() { }

    public virtual void PlayFallDownAnim()
    {
        fallEffect.Value?.MyStop();
        fallEffect = ShowDizzy();
    }

    public virtual void StopPlayFallDownAnim() => fallEffect.Value?.MyStop();

    public virtual void PlayVertigoAnim() { }

    public virtual void StopPlayVertigoAnim() { }

    IEnumerator CheckTask()
    {
        fallLeft = staggerLeft = 0;
        staggering = looksStunned = _standLandState = false;
        tint = Get<AddColorControl>();
        var baseSpeedRate = GetDefP("speedrate", 1f, noSec: true);
        var slowedEffect = GetEffectFirst(NFResType.Record, "slowdown");
        var groundLine = team?.GroundLine ?? 0;
        while (true)
        {
            yield return null;
            CheckStagger();
            CheckFall();
            if (GetDefP("speedrate", 1f) >= baseSpeedRate || GetStatusP<bool>(ISSELFHOLD)) EndSlowedLook();
            else if (!staggering && !looksSlowed && !slowedEffect.IsNullOrEmpty()) BeginSlowedLook(slowedEffect);
            CheckStunLook();
            if (checkStandLand) NFStandLandStateEvent.Check(this, groundLine, ref _standLandState);
        }
    }

    void CheckStagger()
    {
        if (GetStatusP<bool>(SPASTICITY))
        {
            if (!staggering) AddPConver(SPEEDRATE, StaggerSpeedRate);
            staggering = true;
            staggerLeft = spasticityTime;
            PlaySpasticity();
            ClearState(SPASTICITY);
        }
        if (staggerLeft > 0) staggerLeft -= QelFixedUpdateManager.deltaTime;
        else if (staggering)
        {
            staggering = false;
            RemovePConver(SPEEDRATE, StaggerSpeedRate);
            trans?.SetSpeed(0, 0);
        }
    }

    void CheckFall()
    {
        if (fallLeft > 0)
        {
            fallLeft -= QelFixedUpdateManager.deltaTime;
            if (fallLeft > 0) return;
            StopPlayFallDownAnim();
            ClearState(FELL);
        }
        else if (GetStatusP<bool>(FELL))
        {
            // At 0 the fall would never end.
            fallLeft = MathF.Max(fallDownTime, float.Epsilon);
            PlayFallDownAnim();
        }
    }

    void CheckStunLook()
    {
        if (looksStunned == VertigoState) return;
        looksStunned = VertigoState;
        if (looksStunned)
        {
            stunEffect = ShowDizzy();
            PlayVertigoAnim();
        }
        else
        {
            stunEffect.Value?.MyStop();
            StopPlayVertigoAnim();
        }
    }

    void BeginSlowedLook(string effect)
    {
        looksSlowed = true;
        ShowTitleAtUnitHeart("冰冻", default);
        slowDownFE = new(EffectManager.current?.CreateEffect(effect, Transform.Position, Quaternion.Identity, buffPos));
        tint?.BackColor = slowedTint;
    }

    void EndSlowedLook()
    {
        if (!looksSlowed) return;
        looksSlowed = false;
        slowDownFE.Value?.MyStop();
        tint.Live()?.BackColor = Color.Black;
    }

    /// <summary>
    /// Removes all overrides that switch a status on, even while the unit is immune to it. The limit ends the loop when the row itself sets the status.
    /// </summary>
    void ClearState(StatusType state)
    {
        for (var i = 0; i < 100 && statusVal.GetSecVal<bool>(state); i++) RemovePConver(state, true);
    }

    Held<FightEffect> ShowDizzy() =>
        new(EffectManager.current?.CreateEffect(DizzyEffect, heart!.Position + new Vector3(0, 1.5f, 0), Quaternion.Identity, Transform));

    /// <summary>Keeps the unit inside its side's move range.</summary>
    protected void LimitToOwnSide()
    {
        if (trans is null || team is not { moveRange: { Width: > 0 } range }) return;
        trans.limitBound = range;
        trans.UseLimitBounds = true;
    }
}
