using System.Numerics;

namespace Keepfall.Game;

/// <summary>Aiming and firing. A drag calls SetTarget; its release calls UnSetTarget, Attack and CancelSkill.</summary>
public sealed partial class NFController
{
    /// <summary>Values of <see cref="press"/>: aiming, and released without firing. After a shot it is 0.</summary>
    public const int Pressing = 1, ReleasedWithoutShot = 2;

    /// <summary>How far ahead a blinded hero's unaimed shots go, in world units.</summary>
    const float BlindShotDistance = 12;

    /// <summary>Seconds that the normal attack keeps firing at the point where it was released.</summary>
    const float ReleaseHoldTime = .5f;

    /// <summary>The skills being aimed; 0 is the normal attack.</summary>
    public readonly HashSet<int> setTargetSkillIDHS = [];

    /// <summary>The last aimed fight point.</summary>
    [RunTime] public Vector2 mouseClickPos;

    /// <summary>Aiming updates <see cref="mouseClickPos"/>.</summary>
    [RunTime] public bool canSetTargetPos = true;

    [RunTime] public int press;

    /// <summary>A skill button is being dragged; set by the HUD.</summary>
    [RunTime] public bool skillDraging;

    [RunTime] public int skillDragingId;

    /// <summary>Seconds for which the aimed skill has charged; set by the HUD.</summary>
    [RunTime] public float storageTime;

    /// <summary>The player fires at a clicked point.</summary>
    public QelEvent<NFClickScreenEvent>? OnClickScreen;

    /// <summary>Raised when aiming ends; the argument is true when it ends in a shot.</summary>
    public QelEvent<bool>? OnUnSetTarget;

    /// <param name="auto">Aims at the nearest opponent instead of the point.</param>
    public void SetTarget(Vector2 screenPoint, bool auto, int skillId)
    {
        if (role is null) return;
        press = Pressing;
        startAutoAttack |= AimKey(skillId) == 0;
        setTargetSkillIDHS.Add(AimKey(skillId));
        if (!auto)
        {
            autoTargetPos = screenPoint;
            role.SetTarget(skillId, ScreenPointToFightPoint(screenPoint));
        }
        if (!CanControl()) return;

        var point = !auto ? ScreenPointToFightPoint(screenPoint).XY() : GamePara.CREATE_DEADBALL ? Nearest("死亡球") : NearestFighter();
        if (skillId != 0) point = OnNewGuideCheckSkill?.Invoke(point, skillId, auto, check: true) ?? point;
        if (canSetTargetPos) mouseClickPos = point;
        if (TargetBehandRole(skillId, point)) OnUnSetTarget?.Invoke(false);
        else role.SetTarget(point, skillId);
    }

    public void UnSetTarget(int skillId)
    {
        if (AimKey(skillId) == 0)
        {
            startAutoAttack = false;
            waitStopTipSecond = ReleaseHoldTime;
            if (GamePara.NoBallisticShoot) AutoLockCheck_NonBallisticShoot(clickSelect: true);
            else AutoLockCheck_2(dieCheck: false);
        }
        OnUnSetTarget?.Invoke(false);
        if (CanControl()) setTargetSkillIDHS.Remove(AimKey(skillId));
    }

    /// <param name="kind"><see cref="ReleasedWithoutShot"/>, or anything else after a shot.</param>
    public void CancelSkill(int skillId, int kind)
    {
        press = kind == ReleasedWithoutShot ? ReleasedWithoutShot : 0;
        setTargetSkillIDHS.Remove(AimKey(skillId));
    }

    /// <summary>Hands a cast to the hero, who may still refuse it.</summary>
    /// <param name="storage">Seconds of charge; -1 takes <see cref="storageTime"/>.</param>
    /// <returns>The fight point fired at; zero when the hero wasn't asked.</returns>
    public Vector3 Attack(bool auto, Vector2 screenPoint, NFSkillInfo skill, float storage, bool selfClick)
    {
        if (GamePara.NoBallisticShoot && skill.id == role?.attackSkillId) return Vector3.Zero;
        if (storage == -1) storage = storageTime;
        OnUnSetTarget?.Invoke(true);
        if (!CanControl()) return Vector3.Zero;

        var point = !auto ? ScreenPointToFightPoint(screenPoint).XY()
            : role.BlindState ? HeroHeart().AddX(role.team?.type == TeamType.Left ? BlindShotDistance : -BlindShotDistance).XY()
            : NearestFighter();
        if (!auto && role.IsMyClient())
        {
            OnClickScreen?.Invoke(NFClickScreenEvent.Create(role, point, selfClick));
            role.ClickScreen(point.WithZ(), selfClick);
        }
        if (PassGates(skill, point, auto) is not { } target) return Vector3.Zero;
        role.Attack(skill, target, auto, storage);
        return target.WithZ();
    }

    public void UseBigSkill()
    {
        if (role?.bigSkillInfo is { } skill) Attack(auto: true, Vector2.Zero, skill, storage: 0, selfClick: true);
    }

    /// <summary>Plays the hero's shot and hit effects for a strike that has no projectile.</summary>
    public void NoBallisticShootEffect(NFHarmEvent harm)
    {
        if (role is null || EffectManager.current is not { } effects) return;
        if (harm.from?.unit.Live()?.heart is not { } source || harm.target?.unit.Live()?.heart is not { } target) return;
        foreach (var name in role.GetEffect(NFResType.Record, "shoot"))
            effects.CreateEffect(name, source.Position, Quaternion.Identity)?.Transform.Right = (target.Position - source.Position).Unit();
        foreach (var name in role.GetEffect(NFResType.Record, "hit")) effects.CreateEffectNoRet(name, target.Position, Quaternion.Identity);
    }

    int AimKey(int skillId) => skillId == role?.attackSkillId ? 0 : skillId;

    Vector2 NearestFighter() => Nearest(NFRole.MY_TAG, "enemy", BossTag);

    Vector2 Nearest(params ReadOnlySpan<string> tags) =>
        (role!.team!.GetNearOtherTarget(role.Transform.Position, tags)?.heart?.Position ?? role.team.other!.rolePosition).XY();
}
