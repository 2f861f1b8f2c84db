using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>
/// One part of a computer player, on its hero's object. It acts from <see cref="StartAI"/> until <see cref="StopAI"/>, its hero's death, the
/// last opposing hero's death or the end of the fight. Routines and subscriptions tied to <see cref="Duty"/> end with it.
/// </summary>
public abstract class AIPart : Component
{
    readonly LifeScope duty = new();

    public bool OnDuty => duty.Alive;

    /// <summary>The sign of x in the hero's own half: 1 on the right, -1 on the left.</summary>
    public int Side => AISkillTool.SideOf(aiRole);

    protected static float Now => QelFixedUpdateManager.time;

    protected static string FightType => NFFight.current?.fightType ?? "";

    /// <summary>The entrance show is over and players may act.</summary>
    protected static bool FightIsOn => NFFight.current is { showFinish: true } && NFFightSync.current is { startCountdown: >= 3 };

    protected NFRole aiRole => field ??= Get<NFRole>()!;

    /// <summary>The first living hero of the other sides, as of the last start.</summary>
    protected NFRole? playerRole { get; private set; }

    protected Lifetime Duty => duty.Current;

    protected AILevelOfDifficulty Difficulty => aiRole.AILevelOfDifficulty!;

    protected AIData aiData => field ??= Object.GetOrAdd<AIData>();

    protected AITarget aiTarget => field ??= Object.GetOrAdd<AITarget>();

    protected AIMoveStrategy aiMoveStrategy => field ??= Object.GetOrAdd<AIMoveStrategy>();

    protected Vector2 Position => aiRole.Transform.Position.XY();

    protected bool IsGrounded => aiRole.trans!.IsGround();

    protected bool IsHeld => aiRole.IsHoldState || aiRole.IsSelfHoldState;

    protected float HpRate => aiRole.hp / aiRole.maxHp;

    /// <summary>The middle of the field when there is no opposing hero.</summary>
    protected Vector2 PlayerHeart => playerRole is null ? default : HeartOf(playerRole);

    /// <summary>The player's hero, played by the computer against monsters.</summary>
    protected bool IsExploring => NFFight.IsPve && aiRole.team?.type == TeamType.Left;

    /// <summary>Starts the part, or starts it over.</summary>
    public void StartAI()
    {
        StopAI();
        if (!IsAlive(aiRole) || NFFight.current is not { fightEnd: false } fight) return;
        duty.Begin();
        var life = Duty;
        var opponent = playerRole = FindOpponent();
        aiRole.OnMyDestroy += OnRoleDie;
        opponent?.OnMyDestroy += OnRoleDie;
        fight.OnFightEnd += OnFightEnd;
        Duty.OnEnd(() =>
        {
            aiRole.OnMyDestroy -= OnRoleDie;
            opponent?.OnMyDestroy -= OnRoleDie;
            fight.OnFightEnd -= OnFightEnd;
        });
        Begin();

        void OnRoleDie(NFDestroyEvent? _)
        {
            // The same death may already have started this part over, together with the one that includes it.
            if (!life.Alive) return;
            if (aiRole.hp > 0 && FindOpponent() is { } next && next != playerRole) StartAI();
            else StopAI();
        }
    }

    public void StopAI() => duty.End();

    protected static Vector2 HeartOf(NFUnit unit) => unit.heart!.Position.XY();

    protected static bool IsAlive(NFUnit unit) => !NFUnitInfoTools.CheckNoneOrDes(unit.GetInfo());

    /// <summary>The nearest x to which the hero can walk: platforms may reach beyond the edge of the field.</summary>
    protected float InField(float x) => aiRole.trans is { UseLimitBounds: true, limitBound: { } field } ? Math.Clamp(x, field.X, field.Max.X) : x;

    /// <summary>Whole fixed steps in a time, rounded down.</summary>
    protected static int StepsIn(float seconds) => (int)(seconds / QelFixedUpdateManager.deltaTime);

    /// <summary>A yield instruction that waits for one or more fixed steps.</summary>
    protected static object Steps(int count) => QelWaitTime.Wait((count - .5f) * QelFixedUpdateManager.deltaTime);

    /// <summary>The yield instructions for a pause; none when it is shorter than a step.</summary>
    /// <param name="until">Asked before each step; true ends the pause early.</param>
    protected static IEnumerable<object?> Pause(float seconds, Func<bool>? until = null)
    {
        var steps = StepsIn(seconds);
        if (until is null && steps > 0) yield return Steps(steps);
        while (until is not null && steps-- > 0 && !until()) yield return null;
    }

    /// <summary>Subscribes and starts routines; called by every <see cref="StartAI"/>.</summary>
    protected abstract void Begin();

    /// <summary>Starts other parts, which stop with this one.</summary>
    protected void Include(params IEnumerable<AIPart> parts)
    {
        foreach (var part in parts)
        {
            part.StartAI();
            Duty.OnEnd(part.StopAI);
        }
    }

    protected QelRoutine? Run(IEnumerator routine) => Duty.Run(this, routine);

    protected void Restart(ref QelRoutine? slot, IEnumerator routine)
    {
        slot?.Stop();
        slot = Run(routine);
    }

    /// <summary>Calls <paramref name="check"/> at once and then every so many steps.</summary>
    /// <param name="ready">Holds the first call back until it is true.</param>
    protected void Every(int steps, Action check, Func<bool>? ready = null)
    {
        Run(Repeat());

        IEnumerator Repeat()
        {
            while (ready?.Invoke() == false) yield return null;
            while (true)
            {
                check();
                yield return Steps(steps);
            }
        }
    }

    protected void ListenToSkills(NFRole? hero, QelEvent<NFUseSkillEvent> handler)
    {
        if (hero is null) return;
        hero.OnUseSkill += handler;
        Duty.OnEnd(() => hero.OnUseSkill -= handler);
    }

    protected void ListenToStarts<T, M>(NFUnitManager<T, M>? manager, QelEvent<T> handler) where T : NFUnit where M : NFUnitManager<T, M>
    {
        if (manager is null) return;
        manager.OnUnitStart += handler;
        Duty.OnEnd(() => manager.OnUnitStart -= handler);
    }

    /// <summary>Aims and makes the normal attack, if its cooldown is over.</summary>
    protected void NormalAttack(Vector2 target)
    {
        if (aiRole.attackInfo is not { } attack || AISkillTool.IsCooling(attack)) return;
        aiRole.SetTarget(target, 0);
        aiRole.Attack(attack, target);
    }

    protected override void OnDestroy() => StopAI();

    NFRole? FindOpponent() => aiRole.team?.otherRoles.OfType<NFRole>().FirstOrDefault(static hero => IsAlive(hero) && hero.hp > 0);

    void OnFightEnd(Hashtable result) => StopAI();
}
