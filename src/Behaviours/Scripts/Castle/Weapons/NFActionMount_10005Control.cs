using System.Collections;
using System.Diagnostics.CodeAnalysis;

namespace Keepfall.Game;

/// <summary>The gun in a castle's pedestal. Its hatch shows its level, which is the castle's; it rolls out while "canShoot" is true.</summary>
[Needs("canShoot", "生成")]
public sealed class NFActionMount_10005Control : UnitScript<NFServant>, IShowsSprites
{
    const int HatchTrack = 0, ShotTrack = 1;

    /// <summary>Seconds without a target after which the hatch closes.</summary>
    const float Patience = 1;

    /// <summary>The closed hatch with the digits.</summary>
    public Transform tbTrans = null!;

    /// <summary>The tens and the units, below one parent.</summary>
    public SpriteVisual tbNumSR1 = null!, tbNumSR2 = null!;

    /// <summary>The digits 0 to 9 of the opponent's castle, then those of the player's own.</summary>
    public Sprite[] tbNumSprite = [];

    IEnumerable<Sprite> IShowsSprites.AllSprites => tbNumSprite;

    /// <summary>Copied to "生成"; the trees don't shoot without it.</summary>
    public bool create;

    /// <summary>It defaults to the one on or below this object.</summary>
    [AllowNull] public Skeleton sa;

    float digitSpacing;
    bool currentState;
    float waitGuanMen;

    protected override void Wake()
    {
        sa ??= Object.FindBelow<Skeleton>(inactiveToo: true)!;
        digitSpacing = tbNumSR2.Transform.LocalPosition.X;
    }

    protected override void Begin()
    {
        unit.SetP("生成", create);
        currentState = false;
        waitGuanMen = 0;
        ShowGun(false);
        ShowLevel((unit.team?.type == TeamType.Right ? NFMap.current?.rightLevel : NFMap.current?.leftLevel) ?? unit.unitLevel);
        Run(MainTask());
    }

    protected override void Notice(string name, NFActionTree tree)
    {
        if (name == "shot") sa.Overlay(ShotTrack, "kaipao");
    }

    // The right castle is turned round, and the camera may be too.
    protected override void OnLateFrame()
    {
        var digits = tbNumSR1.Transform.Parent!;
        if (!NFCamera.FacesRight(digits)) digits.Turn(new(0, 180, 0));
    }

    void ShowLevel(int level)
    {
        var zero = unit.team == NFFight.current?.currentTeam ? 10 : 0;
        tbNumSR1.Sprite = tbNumSprite[zero + level / 10 % 10];
        tbNumSR2.Sprite = tbNumSprite[zero + level % 10];
        tbNumSR1.Object.Active = level > 9;
        tbNumSR2.Transform.SetLocalPosX(level > 9 ? digitSpacing : (digitSpacing + tbNumSR1.Transform.LocalPosition.X) / 2);
    }

    void ShowGun(bool shown)
    {
        tbTrans.Object.Active = !shown;
        sa.Get<SkeletonVisual>()!.Enabled = shown;
    }

    IEnumerator MainTask()
    {
        while (true)
        {
            yield return null;
            if (Need<bool>("canShoot") == currentState || currentState && (waitGuanMen += QelFixedUpdateManager.deltaTime) <= Patience) continue;
            currentState = !currentState;
            waitGuanMen = 0;
            if (currentState) ShowGun(true);
            sa.Play(HatchTrack, currentState ? "guanmen" : "kaimen_01")?.Passed += _ => ShowGun(currentState);
        }
    }
}
