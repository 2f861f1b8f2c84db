using System.Collections;
using System.Numerics;
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Game;

/// <summary>A unit with a collider, and usually a motion component. Handles the scale, knock-down and stop-animation statuses.</summary>
public abstract partial class NFColliderUnit : NFUnit
{
    const float GrowTime = .2f;

    readonly List<Skeleton> allSA = [];
    readonly List<StateAnimator> allAnimas = [];
    Tween scaleTween;

    /// <summary>The current scale factor, updated during the scale tween.</summary>
    [RunTime] public float nowScale = 1;

    [RunTime] public bool canChangeSize { get; private set; } = true;

    protected override void OnWake()
    {
        base.OnWake();
        Object.CollectBelow(allSA, inactiveToo: true);
        Object.CollectBelow(allAnimas, inactiveToo: true);
        trans = Get<NFTransform>();
        nfCollider = Object.GetOrAdd<NFCollider>();
    }

    public override void Init(Hashtable info)
    {
        if (Active) return;
        base.Init(info);
        // Reset what the previous use of this pooled object left unfinished.
        scaleTween.Stop();
        nowScale = 1;
        UpdateStopAnimChange(false);
    }

    public override void InitMain()
    {
        base.InitMain();
        nfCollider.Init();
        nfCollider.unit = this;
        trans?.Init(this);
    }

    public override void MyStart(byte clientId, int id, NFTeam? team, NFUnitInfo? creater, CreateUnitParam createUnitParam)
    {
        if (Active) return;
        canChangeSize = tags?.HasTag("不被大小变化") != true;
        accept = info.GetVal("accept", 1) == 1;
        CreateOrSetP<NFCL_CustomFloat, float>(StatusKind.Of(UNITSCALE).Key, 1, canSecondData: true);
        base.MyStart(clientId, id, team, creater, createUnitParam);
    }

    public override void MyStartMain()
    {
        base.MyStartMain();
        if (accept) Listen();
        StartCollider();
        trans?.MyStart();
    }

    public override void MyStop()
    {
        base.MyStop();
        // The pool may already have restarted this object as another unit.
        if (GetInfo() is { destroyed: true }) StopBody();
    }

    public override void TrueStop(bool isSelf)
    {
        StopBody();
        base.TrueStop(isSelf);
    }

    public override void ChangeTeam(NFTeam oldTeam, NFTeam newTeam)
    {
        base.ChangeTeam(oldTeam, newTeam);
        if (Active) StartCollider();
    }

    public override void PConverChanged(string key)
    {
        base.PConverChanged(key);
        switch (StatusKind.Find(key)?.Type)
        {
            case STOPANIM:
                UpdateStopAnimChange(GetStatusP<bool>(STOPANIM));
                break;
            case FELL:
            case IGNOREFELL when GetStatusP<bool>(FELL):
                var down = GetStatusP<bool>(FELL);
                UpdateFellChange(down);
                if (!down && statusVal.GetSecVal<bool>(FELL)) ShowTitleAtUnitHeart("免疫倒地", default);
                break;
        }
    }

    public override void PRateChanged(string key)
    {
        base.PRateChanged(key);
        if (StatusKind.Find(key)?.Type == UNITSCALE) UpdateUnitScaleChange(GetStatusP<float>(UNITSCALE));
    }

    /// <summary>Pauses or resumes all skeletons and animators.</summary>
    public virtual void UpdateStopAnimChange(bool state)
    {
        var speed = state ? 0 : 1;
        foreach (var skeleton in allSA) skeleton.Speed = speed;
        foreach (var animator in allAnimas) animator.Speed = speed;
    }

    public virtual void UpdateUnitScaleChange(float scale)
    {
        // Stop even if the scale is unchanged: replacing a modifier briefly starts a tween to another value.
        scaleTween.Stop();
        if (nowScale == scale) return;
        if (!canChangeSize)
        {
            nowScale = scale;
            return;
        }
        scaleTween = Transform.Tween(Prop.Scale, new Vector3(scale), GrowTime)
            .WhenMoved(() => nowScale = Transform.LocalScale.X)
            .WhenDone(() => nowScale = scale);
    }

    /// <summary>Called when the knock-down status changes. By default the status is removed at once.</summary>
    public virtual void UpdateFellChange(bool state)
    {
        if (state) RemovePConver(FELL, true);
    }

    /// <summary>Sets the layer for the unit's side and kind, and restarts the collider.</summary>
    void StartCollider()
    {
        Object.SetLayer(NFPhysic2D.LayerOf(team?.type ?? TeamType.Middle, this));
        if (nfCollider.Active) nfCollider.MyStop();
        nfCollider.MyStart(this);
    }

    void StopBody()
    {
        if (nfCollider.Active) nfCollider.MyStop();
        if (trans is { Active: true }) trans.MyStop();
    }
}
