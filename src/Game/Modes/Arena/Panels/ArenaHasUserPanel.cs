/*
 * Shows one side of the arena, chosen by arenaUserType, and plays how that person loses or leaves.
 * New data normally fills the panel at once. After the master has lost, both sides are filled from
 * Before, and the master's panel stamps him, slides him out and brings his successor in.
 * ActiveDynamicEffect handles showing and hiding, and returns false when it has started a slide
 * that hides the panel at its end.
 */
using ArenaUserType = Keepfall.Game.ArenaUserTotalDynamicEffectPanel.ArenaUserType;
using UserType = Keepfall.Game.ArenaMatchWidget.UserType;

namespace Keepfall.Game;

/// <summary>The master of the arena or his challenger: his hero, and below it his name. Who has lost is stamped and slides out.</summary>
public sealed class ArenaHasUserPanel : ArenaObjElement_CheckUpdate
{
    /// <summary>Parts of the panel that move at the same time.</summary>
    const int Panel = 0, Stamp = 1, Return = 2;

    public ArenaUserType arenaUserType;
    public PersonView person = null!;
    public HeroDisplayItem hero = null!;

    /// <summary>The stamp of who has lost.</summary>
    public SceneObject fialImage = null!;

    bool IsMaster => arenaUserType == ArenaUserType.擂主;

    protected override void OnWake()
    {
        base.OnWake();
        fialImage.Active = false;
    }

    protected override bool ActiveDynamicEffect(bool active, UserType userType, UserType lastType)
    {
        if (active)
        {
            // An earlier slide may have left the panel off its place.
            Object.Rect.AnchoredPosition = default;
            return true;
        }
        if (IsLeaving(userType, lastType)) return base.ActiveDynamicEffect(active, userType, lastType);
        if (IsMaster) return !MasterLeft || !Leave(GetDynamicEffectData(ArenaDynamicEffectType.擂主下擂, -1, "等待时间", "动效时间", "X偏移", "TweenEase"));
        // A screen that has just opened after the fight doesn't show him yet.
        if (MasterLost || ChallengerLost) UpdateData(Before);
        // The master's panel has returned above, so this is the challenger's, which slides out
        // without a stamp.
        if (MasterLost) return !Leave(GetDynamicEffectData(ArenaDynamicEffectType.擂主战败, 3, "等待时间", "动效时间", "X偏移", "TweenEase"));
        if (!ChallengerLost) return true;
        // Stamp and slide are separate parts, so both run together.
        Defeat(GetDynamicEffectData(ArenaDynamicEffectType.攻擂者战败, 1, "动效时间", "TweenEase", "Size大小"));
        return !Leave(GetDynamicEffectData(ArenaDynamicEffectType.攻擂者战败, 0, "等待时间", "动效时间", "X偏移", "TweenEase"));
    }

    protected override void ArenaMatchWidget_OnUpdateArenaData()
    {
        if (!MasterLost)
        {
            UpdateData(Arena);
            return;
        }
        UpdateData(Before);
        if (!IsMaster) return;
        Defeat(GetDynamicEffectData(ArenaDynamicEffectType.擂主战败, 2, "动效时间", "TweenEase", "Size大小"));
        // Kept here because Arena may have changed by the time the slide ends.
        var successor = Arena;
        // The way back is read before the slide starts. If either motion is missing, the successor
        // is shown at once, and the panel isn't left outside.
        if (GetDynamicEffectData(ArenaDynamicEffectType.擂主战败, 1, "等待时间", "动效时间", "TweenEase") is not [float wait, float time, ArenaTweenType curve]
            || SlideOut(GetDynamicEffectData(ArenaDynamicEffectType.擂主战败, 0, "等待时间", "动效时间", "X偏移", "TweenEase")) is not { } slide)
        {
            UpdateData(successor);
            return;
        }
        slide.WhenDone(() =>
        {
            if (!this.IsLive()) return;
            // This also takes the stamp off before the successor slides in.
            UpdateData(successor);
            Log.Info("擂主战败:擂主进入");
            Masked(Object.Rect.Tween(Prop.Anchored, default, time).With(curve.Ease).After(wait), Return).WhenStarted(() => hero.PlayOnce("admission"));
        });
    }

    ArenaUserData? GetNeedArenaUserData(ArenaData arena) => IsMaster ? arena.masterData : arena.challengerData;

    void UpdateData(ArenaData? arena)
    {
        fialImage.Active = false;
        // With nobody on this side the last person stays in view, so he can still be seen sliding
        // out.
        if (arena is null || GetNeedArenaUserData(arena) is not { } user) return;
        person.Load(user.ToPerson());
        // A skin that isn't in the table gives way to the hero's default one.
        hero.Init(GamePara.roleSkins.ContainsKey(user.skinid) ? user.skinid : GamePara.GetRoleDefultSkinId(user.roleid));
    }

    void Defeat(object[]? motion)
    {
        if (motion is not [float time, ArenaTweenType curve, float size]) return;
        fialImage.Active = true;
        // The stamp starts at the table's size and goes to scale 1.
        fialImage.Transform.LocalScale = new(size);
        Masked(fialImage.Transform.Tween(Prop.Scale, System.Numerics.Vector3.One, time).With(curve.Ease), Stamp);
        ZSoundTool.PlaySound("Effect_Box_Dong");
    }

    /// <returns>False without a motion.</returns>
    bool Leave(object[]? motion) => SlideOut(motion)?.WhenDone(Hide) is not null;

    Tween? SlideOut(object[]? motion)
    {
        if (motion is not [float wait, float time, float way, ArenaTweenType curve]) return null;
        Object.Rect.AnchoredPosition = default;
        // The sides mirror each other: a way of 900 takes the master to -900 and the challenger to
        // 900.
        return Masked(Object.Rect.Tween(Prop.Anchored, new(IsMaster ? -way : way, 0), time).With(curve.Ease).After(wait), Panel);
    }
}
