using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Keeps the normal attack firing while the player isn't aiming.</summary>
public sealed partial class NFController
{
    /// <summary>Seconds into the fight before the hero attacks by itself.</summary>
    const float AutoAttackStart = 5;

    /// <summary>Canvas units that a blinded hero still sees around itself.</summary>
    const float BlindRadius = 380;

    [RunTime] public bool canAutoAttack = true;

    /// <summary>The player holds the normal attack.</summary>
    [RunTime] public bool startAutoAttack;

    /// <summary>The screen point that the normal attack aims at.</summary>
    [RunTime] public Vector2 autoTargetPos;

    /// <summary>The screen point that the hero faces without a lock.</summary>
    [RunTime] public Vector2 autoLockPos;

    /// <summary>Seconds for which the attack goes on at the released point.</summary>
    [RunTime] public float waitStopTipSecond;

    QelRoutine? coro, noBallisticShootTask;
    bool isBlind;
    float blindSizeRate;
    Action? closeDarkMask;

    bool MayAutoAttack =>
        NFFight.current is { fightEnd: false, showFinish: true } && canAutoAttack && !skillDraging && !GamePara.NoBallisticShoot;

    IEnumerator _MyTask()
    {
        while (NFCamera.current is null || NFFightSync.current is not { startCountdown: >= AutoAttackStart }
            || NFFight.current is not { isStartShowOver: true }) yield return null;
        if (NFFight.current.fightType == GamePara.FIGHT_TYPE_TESTING) yield break;
        autoLockPos = FightPointToScreenPoint(Vector3.Zero);
        while (true)
        {
            yield return null;
            if (GameWidget.instance is not { } hud) continue;
            var hero = role.Live() is { Active: true } living ? living : null;
            UpdateBlindness(NFFight.current is { fightEnd: false } ? hero : null, hud);
            if (!MayAutoAttack || hero is null) continue;
            if (startAutoAttack) NormalAttack(hero);
            else if (waitStopTipSecond > 0)
            {
                waitStopTipSecond -= QelFixedUpdateManager.deltaTime;
                AttackAtRing(hero, hud);
            }
            else AttackLock(hero, hud);
        }
    }

    void NormalAttack(NFRole hero)
    {
        if (hero.attackInfo is { } attack) Attack(auto: false, autoTargetPos, attack, storage: 0, selfClick: true);
    }

    void AttackAtRing(NFRole hero, GameWidget hud)
    {
        hud.SetSignByPos(ScreenPointToFightPoint(autoTargetPos));
        NormalAttack(hero);
    }

    void AttackLock(NFRole hero, GameWidget hud)
    {
        if (IsLockable(autoLockUnit))
        {
            autoTargetPos = FightPointToScreenPoint(autoLockUnit.heart!.Position);
            AttackAtRing(hero, hud);
        }
        else
        {
            if (autoLockUnit is not null && NFFight.IsPve) AttackAtRing(hero, hud);
            autoLockUnit = null;
            AutoLockCheck_2(dieCheck: false);
        }
        var aimsSkill = setTargetSkillIDHS.Count > (setTargetSkillIDHS.Contains(0) ? 1 : 0);
        if (!aimsSkill) hero.SetTarget((autoLockUnit.Live()?.heart!.Position ?? ScreenPointToFightPoint(autoLockPos)).XY(), 0);
    }

    /// <param name="hero">Null when there is nobody to be blind, as after the end of the fight.</param>
    void UpdateBlindness(NFRole? hero, GameWidget hud)
    {
        var blind = hero?.GetStatusP<bool>(NFUnit.StatusType.BLIND) == true;
        var size = hero?.GetStatusP<float>(NFUnit.StatusType.BLINDSIZE) ?? 1;
        if (blind == isBlind && size == blindSizeRate) return;
        isBlind = blind;
        blindSizeRate = size;
        closeDarkMask?.Invoke();
        closeDarkMask = blind ? hud.BeginDarkMask(HeroHeart, size * BlindRadius) : null;
    }

    Vector3 HeroHeart() => role!.heart!.Position;

    /// <summary>Where projectiles are switched off for the normal attack: strikes the lock directly.</summary>
    IEnumerator NoBallisticShootTask()
    {
        const float MaxWaitTime = .5f;
        var waitTime = 0f;
        while (true)
        {
            yield return null;
            waitTime += QelFixedUpdateManager.deltaTime;
            if (role.Live() is not { Active: true } hero) continue;
            if (NFUnitInfoTools.CheckNoneOrDes(autoLockUnit?.GetInfo()) || hero.team?.type != TeamType.Middle && !IsInFront(hero, autoLockUnit!))
            {
                autoLockUnit = null;
                clickAutoLockUnit = false;
                AutoLockCheck_NonBallisticShoot(clickSelect: false);
            }
            if (waitTime <= MaxWaitTime || autoLockUnit is null) continue;
            waitTime = 0;
            if (autoLockUnit is not NFHarmableUnit target) continue;
            var strike = NFHarmEvent.Create(hero.quality, hero.lv, null, hero.GetP<float>("attack"), hero, target);
            strike.noBallisticAttack = true;
            target.Harm(strike);
        }
    }
}
