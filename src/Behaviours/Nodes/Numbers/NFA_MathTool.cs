namespace Keepfall.Game;

/// <summary>Functions that formulas lack.</summary>
public sealed class NFA_MathTool : NFInstantAction
{
    /// <summary>acos(a / b) in degrees; |a|; a to the power of b; a random number from the seed a; the remainder of a / b.</summary>
    public enum MathEnum { 余弦角, 绝对值, 开方, 随机数, 求余 }

    [NFFormula] public string? value1, value2;

    /// <summary>The bounds of the random number.</summary>
    [NFFormula] public string? inMinValue, inMaxValue;
    [NFParam] public MathEnum method;
    [NFWrites<float>(Needed = true)] public string? result;

    protected override void Run(object? arg)
    {
        var (a, b) = (Evaluate(value1), Evaluate(value2));
        Write(result, method switch
        {
            MathEnum.余弦角 => float.RadiansToDegrees(MathF.Acos(a / b)),
            MathEnum.绝对值 => MathF.Abs(a),
            MathEnum.开方 => MathF.Pow(a, b),
            MathEnum.随机数 => Draw(a == 0 ? FreshSeed() : (int)a),
            MathEnum.求余 => a % b,
            _ => 0,
        });
    }

    float Draw(int seed) => new Random(seed).Next(Thousandths.Of(Evaluate(inMinValue)), Thousandths.Of(Evaluate(inMaxValue)) - 1) / (float)Thousandths.One;
}
