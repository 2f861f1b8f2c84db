/*
 * Evaluates two formulas through the tree and compares the results with the chosen operator.
 */
namespace Keepfall.Game;

/// <summary>Compares two numbers.</summary>
public sealed class NFCD_Float : NFCondition
{
    public enum MyOperation
    {
        大于,
        小于,
        等于,
        大于等于,
        小于等于,
        不等于,
    }

    [NFFormula(Needed = true)] public string floatVal1 = "", floatVal2 = "";
    [NFParam] public MyOperation opera;

    public override bool GetResult()
    {
        // Both formulas are evaluated on each check, before the operator is looked at. Equality is
        // exact, with no tolerance, so results that differ by a rounding error are unequal.
        var (one, two) = (nfActionTree.GetExpressionVal(floatVal1), nfActionTree.GetExpressionVal(floatVal2));
        return opera switch
        {
            MyOperation.大于 => one > two,
            MyOperation.小于 => one < two,
            MyOperation.等于 => one.Equals(two),
            MyOperation.大于等于 => one >= two,
            MyOperation.小于等于 => one <= two,
            MyOperation.不等于 => !one.Equals(two),
            _ => false,
        };
    }
}
