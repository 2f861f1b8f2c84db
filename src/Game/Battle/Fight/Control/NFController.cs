using System.Numerics;

namespace Keepfall.Game;

/// <summary>The local player's control of their own hero.</summary>
public sealed partial class NFController : QelSingleton<NFController>
{
    /// <summary>The value of <see cref="press"/> while a skill is aimed.</summary>
    public const int Pressing = 1;

    /// <summary>The skills being aimed; 0 is the normal attack.</summary>
    public readonly HashSet<int> setTargetSkillIDHS = [];

    [RunTime] public NFRole? role;

    /// <summary>The last aimed fight point.</summary>
    [RunTime] public Vector2 mouseClickPos;

    [RunTime] public int press;

    /// <summary>The move pad or the movement keys.</summary>
    [RunTime] public Vector2 keyVector;

    /// <summary>A skill button is being dragged; set by the HUD.</summary>
    [RunTime] public bool skillDraging;

    /// <summary>The player fires at a clicked point.</summary>
    public QelEvent<NFClickScreenEvent>? OnClickScreen;

    /// <summary>Aiming has ended; true when it was to fire.</summary>
    public QelEvent<bool>? OnUnSetTarget;

    /// <summary>Another skill has taken that position of the skill bar.</summary>
    public QelEvent<int>? OnSkillInfoChanged;

    /// <summary>The player's hero if the record is its own, else null.</summary>
    public static NFRole? HeroOf(NFUnitInfo? record) => current?.role.Live() is { } hero && hero == record?.unit ? hero : null;

    public static Vector2 FightPointToScreenPoint(Vector3 fightPoint) => NFCamera.current!.cam.WorldToScreen(fightPoint);

    public static Vector3 ScreenPointToFightPoint(Vector2 screenPoint) => NFCamera.current!.cam.ScreenToWorld(screenPoint).SetZ(0);

    // PENDING(player control): the skill-use counts, the resurrection hook and the skills' change events.
    public void MyStart(NFRole hero)
    {
        role = hero;
        this.RestartQelTask(ref coro, _MyTask());
        this.RestartQelTask(ref noBallisticShootTask, GamePara.NoBallisticShoot ? NoBallisticShootTask() : null);
        hero.OnJump += PlayJumpSound;
        var record = hero.GetInfo()!;
        record.OnAddBuff += static _ => GameWidget.instance?.injuryTip?.Show(InjuryTip.TipType.InjuryBuff);
        record.OnRemoveBuff += static _ => GameWidget.instance?.injuryTip?.Hide(InjuryTip.TipType.InjuryBuff);
    }

    // PENDING(player control): the aim limit, the tutorial's gates, the events and the result; for now the point goes straight to the hero.
    public Vector3 Attack(bool auto, Vector2 screenPoint, NFSkillInfo skill, float storage, bool selfClick)
    {
        var target = ScreenPointToFightPoint(screenPoint);
        role?.Attack(skill, target.XY(), auto, storage);
        return target;
    }

    // PENDING(player control): the skills' own aim limits and the corrected point.
    public bool TargetBehandRole(int skillId, Vector2 fightPoint) => NFCamera.current is { } view && (view.revertImage ? fightPoint.X > 7 : fightPoint.X < -7);

    // PENDING(player control): show the shot and hit effects of the hero's non-ballistic attack.
    public void NoBallisticShootEffect(NFHarmEvent harm) { }

    // PENDING(player control): ShowExpressionSync calls this when the bubble's animation completes.
    public static void EndExpression(SceneObject bubble) => bubble.Transform.Tween(Prop.Scale, Vector3.Zero, .3f).WhenDone(bubble.Destroy);

    void PlayJumpSound()
    {
        if (role?.trans?.IsGround() == true) ZSoundTool.PlaySound(ZSoundTool.S_jump, ZSoundTool.SoundType.fight);
    }
}
