using System.Collections;
using static Keepfall.Game.AISkillTool;
using static Keepfall.Game.WeightType;

namespace Keepfall.Game;

/// <summary>How much one hero likes to attack, to aim at the castle and to answer in each way.</summary>
public sealed class WeightController(Hashtable heroRow)
{
    public readonly Dictionary<WeightType, float> responseWeight = new()
    {
        [Attack] = heroRow.GetVal("atkskillweight", 0),
        [Defend] = heroRow.GetVal("defskillweight", 0),
        [Dodge] = heroRow.GetVal("dodgeweight", 0),
    };

    public float activeAttackWeight = heroRow.GetVal("atkweight", 0);
    public float castleWeight = heroRow.GetVal("atkcastleweight", 0);

    /// <summary>By strategy type and child type of the opponent's skill. Defence skills get no answer.</summary>
    readonly Dictionary<(int, int), WeightCollection> weightCollectionRelation = new()
    {
        [(DAMAGE, SINGLE)] = new(new(3, Dodge), new(2, Defend), new(1, Attack)),
        [(DAMAGE, MULTIPLE)] = new(new(3, Defend), new(2, Dodge), new(1, Attack)),
        [(DAMAGE, RANGE)] = new(new(3, Defend), new(2, Attack), new(1, Dodge)),
        [(DAMAGE, MAGIC)] = new(new(3, Defend), new(2, Attack), new(1, Dodge)),
        [(DAMAGE, CONJURE)] = new(new BaseWeight(1, Attack)),
        [(ASSIST, SINGLE)] = new(new(3, Dodge), new(2, Defend), new(1, Attack)),
        [(ASSIST, MULTIPLE)] = new(new(3, Dodge), new(2, Defend), new(1, Attack)),
        [(ASSIST, MAGIC)] = new(new BaseWeight(3, Dodge)),
        [(ASSIST, CONJURE)] = new(new(1, Attack), new(2, Dodge)),
    };

    public WeightCollection? GetWeightCollection(int parentValue, int childValue) => weightCollectionRelation.GetValueOrDefault((parentValue, childValue));

    public float GetSumWeight() => responseWeight[Attack] + responseWeight[Defend] + responseWeight[Dodge];

    public float GetActiveAttackRate() => RateOf(activeAttackWeight);

    public float GetCastleAttackRate() => RateOf(castleWeight);

    /// <summary>One of the answers, by weight; null when none has any.</summary>
    public BaseWeight? Draw(IEnumerable<BaseWeight> answers) => NFAITool.DrawWeighted([.. answers], answer => responseWeight[answer.Type] * answer.Factor);

    float RateOf(float weight) => weight == 0 ? 0 : weight / (GetSumWeight() + weight);
}
