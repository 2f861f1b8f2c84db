using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>What single levels change besides, for the whole fight.</summary>
public sealed partial class NoviceInChallenge
{
    // The lessons, by their levels.
    const int Wall = 100008021, Shuttle = 100008081, WindGuard = 100002021, ArrowFan = 100005001, FallingRock = 100005031, Lantern = 100009011;

    const string Rock = "JS_80013";

    /// <summary>Health of the pupil who has to hold out, as a share.</summary>
    const float LastBreath = .1f;

    /// <summary>Seconds for which the finger shows how a card is aimed.</summary>
    const float HintTime = 2;

    /// <summary>Seconds from the cast until the arrows are where a rock then is.</summary>
    const float ArrowTime = .7f;

    /// <summary>The scene shows how to drag the card.</summary>
    bool hintsAtDrag;

    void AddBehaviour()
    {
        switch (Level)
        {
            case Shuttle:
                hintsAtDrag = true;
                StayWounded(aiRole, LeastHealth);
                StepAsideOn(80032);
                break;
            case Wall:
                StepAsideOn(80030);
                break;
            case WindGuard:
                StayWounded(playerRole, LastBreath);
                break;
            case ArrowFan:
                aiRole.Object.Add<ForceDodgeArrows>().StartAI();
                break;
            case FallingRock:
                NFArrowManager.current!.OnUnitStart += HurryRock;
                break;
        }
    }

    /// <summary>The trainer makes room whenever the pupil casts this.</summary>
    void StepAsideOn(int skill) => playerRole.OnUseSkill += use =>
    {
        if (use.skillId == skill) aiRole.Get<AIMoveStrategy>()?.MoveToOneSide();
    };

    /// <summary>Without awakening from it.</summary>
    static void StayWounded(NFRole hero, float health)
    {
        hero.StopAwakening();
        hero.ForceNotShowHpStar = true;
        hero.hp = health * hero.maxHp;
    }

    /// <summary>The other hero's heart. Where rocks are thrown, the pupil shows that they can be shot.</summary>
    Vector2 AimOf(NFRole caster)
    {
        if (Level is FallingRock && caster == playerRole && aiRole.team!.arrows.FirstOrDefault(static arrow => arrow.templateId == Rock) is { } rock)
            return rock.Transform.Position.XY() + rock.trans!.speed * ArrowTime;
        return (caster == aiRole ? playerRole : aiRole).heart!.Position.XY();
    }

    /// <summary>The first rock comes faster.</summary>
    void HurryRock(NFArrow arrow)
    {
        if (arrow.templateId != Rock) return;
        arrow.AddPRateAdd(NFUnit.StatusType.SPEEDRATE, 1);
        NFArrowManager.current!.OnUnitStart -= HurryRock;
    }

    IEnumerator HintAtDrag(float time)
    {
        while (Clock < time - HintTime) yield return null;
        Novice.instance!.Canvas.ShowFingerDrag(Bar.SkillItems[1], new(aiRole.heart!));
        yield return new WaitSeconds(HintTime);
        Novice.instance.Canvas.HiddenFinger();
    }
}
