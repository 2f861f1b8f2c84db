/*
 * Runs the computer player as a few loops side by side. OnStart records which reserve skills do
 * damage before it calls StartAI, because Fission filters by that list. Begin starts Fission at
 * once, but movement, normal attacks and skills only after StartSteps. Normal attacks and panel
 * skills take their aim from GetTarget, which looks the ball up anew for every shot.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The computer player of the ball game: flies up and down, and shoots at the ball or else at the opponent.</summary>
public sealed class BombBallAI : AICaster
{
    const string Ball = "YP_03000";

    /// <summary>It flies between this height and its negative.</summary>
    const float MAX_Y = 4;

    const int StartSteps = 80;

    /// <summary>The reserve's damage skills: those that a fission may bring in.</summary>
    int[] originalFissionSkillIds = [];

    static NFUnit? ball => NFFight.current!.teamM.servants.FirstOrDefault(static servant => servant.templateId == Ball && IsAlive(servant));

    IEnumerable<NFSkillInfo> DamageSkills => aiData.Panel.Where(static skill => AISkillTool.IsDamage(skill.id));

    protected override void OnStart()
    {
        // The list is taken once, so a damage skill that reaches the reserve later under another
        // id isn't drawn by Fission.
        originalFissionSkillIds = [.. aiData.Reserve.Select(static skill => skill.id).Where(AISkillTool.IsDamage)];
        StartAI();
    }

    protected override void Begin()
    {
        Every(10, Fission);
        Run(Play());

        IEnumerator Play()
        {
            yield return Steps(StartSteps);
            Run(Move());
            Every(5, CommonAttack);
            Run(UseSkill());
        }
    }

    Vector2 GetTarget(bool isCommonAttack) =>
        ball is { } target && AISkillTool.IsAngleCorrect(HeartOf(target), aiRole, isCommonAttack) ? HeartOf(target) : PlayerHeart;

    void CommonAttack()
    {
        var target = GetTarget(isCommonAttack: true);
        aiRole.SetTarget(target, 0);
        NormalAttack(target);
    }

    IEnumerator Move()
    {
        while (true)
        {
            var direction = Rng.Unit < .5f ? 1 : -1;
            // One flight lasts 1 to 3.5 seconds, and a stun cuts it short.
            foreach (var step in Pause(Rng.Range(1, 3.5f), () => aiRole.VertigoState))
            {
                // Checked at each step: at a height of 4.1 the sign is 1, so the direction becomes
                // -1 and the hero turns back towards the middle.
                if (MathF.Abs(Position.Y) >= MAX_Y) direction = -MathF.Sign(Position.Y);
                aiRole.Fly(new(0, direction));
                yield return step;
            }
            aiRole.Fly(default);
            foreach (var step in Pause(Rng.Range(3f, 12))) yield return step;
        }
    }

    IEnumerator UseSkill()
    {
        while (true)
        {
            // The ultimate is tried first in each round and goes for the opponent even while the
            // ball is there.
            if (aiRole.bigSkillInfo is { } ultimate && CanRelease(ultimate)) aiRole.Attack(ultimate, PlayerHeart);
            // The draw ignores energy, so a dear skill can be chosen and saved up for. One that
            // costs more than energyMax skips the wait, which would otherwise never end.
            if (NFAITool.DrawAny(DamageSkills.Where(static skill => !AISkillTool.IsCooling(skill))) is { } chosen)
            {
                while (aiRole.energy < chosen.cost && chosen.cost <= aiRole.energyMax) yield return null;
                // A fission may have taken the chosen skill off the panel during the wait.
                if (aiData.OnPanel(chosen.id) is not null) aiRole.Attack(chosen, GetTarget(isCommonAttack: false));
            }
            yield return Steps(10);
        }
    }

    void Fission()
    {
        // This is the price that TryFission takes, and only when the swap succeeds.
        if (aiRole.fissionEnergy < GamePara.fissionEnergy) return;
        if (NFAITool.DrawAny(aiData.Reserve.Where(skill => originalFissionSkillIds.Contains(skill.id))) is { } to && GetReplaceSkill() is { } from)
            AIFission.TryFission(aiRole, from.id, to.id);
    }

    /// <summary>One that does no damage, else one that is cooling, else any.</summary>
    NFSkillInfo? GetReplaceSkill() =>
        NFAITool.DrawAny(aiData.Buttons.Where(static skill => !AISkillTool.IsDamage(skill.id)))
        ?? NFAITool.DrawAny(aiData.Buttons.Where(AISkillTool.IsCooling))
        ?? NFAITool.DrawAny(aiData.Buttons);
}
