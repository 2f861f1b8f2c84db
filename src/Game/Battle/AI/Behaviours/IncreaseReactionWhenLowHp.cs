namespace Keepfall.Game;

/// <summary>A wounded hero reacts faster and attacks more, in two stages that last for the rest of the fight.</summary>
public sealed class IncreaseReactionWhenLowHp : SpecialBehaviour
{
    static readonly (float HpRate, float DelayRate, float WeightRate)[] stages = [(.65f, .8f, 2), (.34f, .5f, 2.5f)];

    int reached;

    protected override void Begin() => Every(10, () =>
    {
        for (; reached < stages.Length && HpRate <= stages[reached].HpRate; reached++)
        {
            Difficulty.Rate = stages[reached].DelayRate;
            Get<AIWeight>()?.ResetActiveWeight(stages[reached].WeightRate);
        }
    });
}
